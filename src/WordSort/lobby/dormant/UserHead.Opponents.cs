using Engine;
using wordmsg;

namespace WordSort;

/// <param name="avatarId">the number of a portrait of the game</param>
public readonly record struct PkHeadData(string avatarId, string nickname);

public partial class UserHead
{
    /// <summary>Somebody to play against, with one of the game's portraits and a name that fits.</summary>
    public static PkHeadData GetPkHeadData()
    {
        var dice = World.Current.Dice;
        return new($"{dice.Range(0, BUILTIN_HEAD_COUNT)}", LangMgr.Instance.GetRandomNickname(dice.Range(0, int.MaxValue)));
    }

    public void RefreshPKHead(PkHeadData opponent)
    {
        RefreshHead(opponent.avatarId, AvatarType.BUILT_IN);
        RefreshHeadBg(0);
    }

    public void RefreshRandomHead() => RefreshPKHead(GetPkHeadData());

    public void SetColor(Color color) => headIcon.Color = headFrame.Color = color;
}
