/*
 * One button for each key of the vibration table. The output level belongs to the pattern, so it
 * is set before each play; a device that can't vibrate says so.
 */
using Engine;

namespace WordSort;

/// <summary>Every pattern of vibrations.</summary>
sealed class GMPageHaptic : IGMPage
{
    public string PageName => "Vibration test";

    public IEnumerable<GMUIStyle> BuildStyles() => HapticDefine.hapticDic.Keys.Select(name => GMUIStyle.Button(name, () => Play(name)));

    static void Play(string name)
    {
        var haptics = World.Current.Haptics;
        haptics.OutputLevel = HapticDefine.GetAndroidOutputLevel(name);
        haptics.Play("Haptic/" + name);
        if (!haptics.Supported) GMUI.Tell("This computer can't vibrate");
    }
}
