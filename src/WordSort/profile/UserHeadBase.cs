using Engine;
using wordmsg;

namespace WordSort;

/// <summary>Puts a player's portrait into an image: one of the game's own, or that of his outside account as soon as it is there.</summary>
public partial class UserHeadBase : Component
{
    /// <summary>Grows with each portrait that is asked for. An answer to an older one is no longer wanted.</summary>
    int asked;

    /// <param name="id">the number of a portrait of the game, or a picture's address</param>
    public void LoadHead(Image target, string id, AvatarType type)
    {
        asked++;
        var known = type switch
        {
            AvatarType.BUILT_IN => UserMgr.Instance.GetBuiltInHeadSprite(id),
            AvatarType.FB when id != "" => UserMgr.Instance.GetUrlHeadSprite(id),
            _ => null,
        };
        target.Sprite = known ?? UserMgr.Instance.DefaultHeadSprite;
        if (known != null || type != AvatarType.FB || id == "") return;
        var mine = asked;
        UserMgr.Instance.DownloadHeadSprite(id, sprite =>
        {
            if (sprite != null && mine == asked && target.Alive()) target.Sprite = sprite;
        });
    }

    /// <summary>The portrait of the one who plays here.</summary>
    public void ShowSelfHead(Image target)
    {
        UserMgr.Instance.GetLocalHead(out var id, out var type);
        LoadHead(target, id, type);
        if (type == AvatarType.FB && id == "") AwaitAddress(target, asked).Forget("showing the outside account's picture");
    }

    async Task AwaitAddress(Image target, int mine)
    {
        await UserMgr.Instance.FetchFbHeadUrl();
        if (mine != asked || !target.Alive()) return;
        UserMgr.Instance.GetLocalHead(out var id, out var type);
        if (id != "") LoadHead(target, id, type);
    }
}
