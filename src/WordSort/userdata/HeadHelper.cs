using Messages;

namespace WordSort;

public static partial class HeadHelper
{
    /// <summary>The frame that everybody has.</summary>
    public const int DefaultHeadBgId = 102;

    /// <summary>One of the players who live in the game's own tables.</summary>
    public static bool IsNpc(long userId) => userId <= UserMgr.NPCMaxUserId;

    /// <summary>
    /// What somebody else wears. The lobby tells nothing of the looks of its computer players: they follow from their number, so that each
    /// is dressed alike in every list and in his profile. Two in three have a frame that moves, one in five a badge, one in eight a plate.
    /// </summary>
    /// <param name="worn">what the lobby says</param>
    public static (long Frame, long NameFacade, long Badge) LooksOf(long userId, (long Frame, long NameFacade, long Badge) worn = default)
    {
        if (IsNpc(userId)) return worn with { Frame = DefaultHeadBgId };
        if (!PlayerNumbers.IsComputer(userId)) return worn;
        // Neighbours by number have nothing else in common.
        var dice = (ulong)userId * 0x9E3779B97F4A7C15 >> 20;
        var frames = HeadBgCfgLoader.Instance.GetConfig();
        var (names, badges) = (NameFacadeCfgLoader.Instance.GetConfig(), BadgeCfgLoader.Instance.GetConfig());
        return (Draw(3) == 0 ? DefaultHeadBgId : frames[Draw(frames.Count)].headFrameId,
            Draw(8) == 0 ? names[Draw(names.Count)].nameFacadeId : 1,
            Draw(5) == 0 ? badges[Draw(badges.Count)].badgeId : 0);

        int Draw(int count)
        {
            var drawn = (int)(dice % (ulong)count);
            dice /= (ulong)count;
            return drawn;
        }
    }
}
