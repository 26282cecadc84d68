namespace WordSort;

public static class HeadHelper
{
    /// <summary>The frame that everybody has.</summary>
    public const int DefaultHeadBgId = 102;

    public static void GetDefaultHeadFrame(out int type, out long id) => (type, id) = (0, DefaultHeadBgId);

    /// <summary>One of the players who live in the game's own tables.</summary>
    public static bool IsNpc(long userId) => userId <= UserMgr.NPCMaxUserId;
}
