using Engine;
using wordmsg;

namespace WordSort;

/// <summary>A thousand players, each in a frame that moves.</summary>
public sealed class DemoPlayers : Component
{
    static readonly string[] names = ["Kenji", "Ida", "Luca", "Mei Lin", "Pavel", "ليلى", "Noor", "Zoe 🌊", "Emilia", "سامي", "Jonas", "Aylin", "Maximilian von Hohenstein"];

    public InfiniteListView list = null!;
    public int count = 1000;

    protected override void Created()
    {
        base.Created();
        var frames = HeadBgCfgLoader.Instance.GetConfig().FindAll(frame => !string.IsNullOrEmpty(frame.effectsPath));
        var looks = NameFacadeCfgLoader.Instance.GetConfig();
        var badges = BadgeCfgLoader.Instance.GetConfig();
        list.ItemCallback = (item, row) =>
        {
            item.Owner.Find<Text>("Rank")!.Content = $"{row + 1}";
            item.Owner.Find<UserInfoShowItem>("Player")!.OnShowInfo(new()
            {
                avatarId = $"{row % UserHead.BUILTIN_HEAD_COUNT}", avatarType = AvatarType.BUILT_IN, headFrameId = frames[row % frames.Count].headFrameId,
                nickStr = names[row % names.Length], nickId = row % 4 == 0 ? looks[row / 4 % looks.Count].nameFacadeId : 1,
                badgeId = row % 5 == 1 ? badges[row / 5 % badges.Count].badgeId : 0,
            });
        };
        list.RowCount = count;
    }
}
