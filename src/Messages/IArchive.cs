namespace wordmsg.game
{
    /// <summary>A part of what the player owns, kept by the device and by the lobby. The copy with the higher version counts.</summary>
    public interface IArchive
    {
        long version { get; set; }
        bool IsEmpty { get; }
    }

    partial class GameLevelArchive : IArchive
    {
        bool IArchive.IsEmpty => data == null;
    }

    partial class DailyLevelArchive : IArchive
    {
        bool IArchive.IsEmpty => data == null;
    }

    partial class PropArchive : IArchive
    {
        bool IArchive.IsEmpty => data.Count == 0;
    }
}

namespace wordmsg.user
{
    partial class DailyADArchive : game.IArchive
    {
        bool game.IArchive.IsEmpty => false;
    }
}
