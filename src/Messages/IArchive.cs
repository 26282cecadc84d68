namespace wordmsg.game
{
    /// <summary>A part of what the player owns, kept by the device and by the lobby. The copy with the higher version counts.</summary>
    public interface IArchive
    {
        long version { get; set; }
        bool IsEmpty { get; }

        /// <summary>No level and no count is below 0.</summary>
        bool IsPossible { get; }
    }

    partial class GameLevelArchive : IArchive
    {
        bool IArchive.IsEmpty => data == null;
        bool IArchive.IsPossible => data is null or
        { level: >= 0, straight_win_count: >= 0, max_streak: >= 0, straight_fail_count: >= 0, week_win_count: >= 0, failure_count: >= 0 };
    }

    partial class DailyLevelArchive : IArchive
    {
        bool IArchive.IsEmpty => data == null;
        bool IArchive.IsPossible => data is null or { level: >= 0 };
    }

    partial class PropArchive : IArchive
    {
        bool IArchive.IsEmpty => data.Count == 0;
        bool IArchive.IsPossible => data.TrueForAll(static prop => prop.count >= 0);
    }
}

namespace wordmsg.user
{
    partial class DailyADArchive : game.IArchive
    {
        bool game.IArchive.IsEmpty => false;
        bool game.IArchive.IsPossible => true;
    }
}
