using wordmsg.game;

namespace WordSort;

/// <summary>Asks players to update the game, and hears what support answers them.</summary>
public sealed class SupportMgr : Singleton<SupportMgr>
{
    const int ForcedUpdate = 3;

    /// <summary>Answers that the player hasn't read.</summary>
    public int feedBackRed;

    /// <summary>What the lobby says about newer versions.</summary>
    public List<VersionInfo> versionInfos = [];

    /// <summary>What was said about them last time.</summary>
    public void LoadCache() { }

    public void RequestVersionConfig() => Unavailable.Note("newer versions");

    /// <summary>Goes on when nothing is to be said about an update, else after the player has read it; never while the update is a must.</summary>
    public void CheckModuleUpdate(Module module, Action? continuation)
    {
        var newer = versionInfos.Find(info => info.module == module && GameDefine.GetIntVersion(info.version) > GameDefine.IntVersion);
        // A level that nobody knows is no notice: 0 is what the lobby sends by default, and every button waits for this answer.
        if (newer is { tipLevel: >= 1 and <= ForcedUpdate })
        {
            Unavailable.Note("update notice");
            if (newer.tipLevel == ForcedUpdate) return;
        }
        continuation?.Invoke();
    }
}
