using Engine;

namespace WordSort;

/// <summary>What the tools do to the kept data as the game ends. Done earlier, managers would save over it what they still know.</summary>
static class LastThing
{
    public static void ClearData() => Do(GameDefine.ClearLocalData);

    /// <summary>The next start finds neither a first day nor its proof, and so a new device.</summary>
    public static void BecomeDevice(string deviceId) => Do(() =>
    {
        GameDefine.ClearLocalData();
        Utils.EnsureDirectory(PathDefine.NoDelete);
        Utils.WriteEncryptedFile(PathDefine.NoDelete, PathDefine.DeviceId, deviceId);
        Utils.DeleteFile(PathDefine.NoDelete + PathDefine.RegTime);
        Utils.DeleteFile(PathDefine.NoDelete + PathDefine.Seed);
    });

    static void Do(Action last)
    {
        World.Current.Quitting += last;
        World.Current.AskToQuit();
    }
}
