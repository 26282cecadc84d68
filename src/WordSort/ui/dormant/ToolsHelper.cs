using System.Numerics;
using Engine;

namespace WordSort;

public static class ToolsHelper
{
    const string Backgrounds = "Bg/Language/";

    /// <summary>Different numbers.</summary>
    /// <param name="max">no longer one of them</param>
    public static List<int> RandomDistinct(int count, int min, int max)
    {
        var left = Enumerable.Range(min, Math.Max(0, max - min)).ToArray();
        World.Current.Dice.Shuffle(left);
        return [.. left.Take(count)];
    }

    /// <summary>In its own size.</summary>
    public static void SetImageFromResources(Image image, string path)
    {
        if (World.Current.Assets.Sprite(path) is not { } sprite)
        {
            Debug.LogError(path + "  不存在");
            return;
        }
        image.Sprite = sprite;
        image.SetNativeSize();
    }

    /// <summary>A background with words in it: there is one for each direction of reading.</summary>
    public static Sprite? LoadLanguageBg(string name)
    {
        var sprite = World.Current.Assets.Sprite($"{Backgrounds}{(LangMgr.Instance.IsArabic() ? "Arabic" : "English")}/{name}");
        if (sprite == null) Debug.LogError(name + "不存在");
        return sprite;
    }

    /// <summary>What was given as "key=value" when the game was started.</summary>
    public static Dictionary<string, string> ParseCommandLine() => ParseCommandLine(Environment.GetCommandLineArgs());

    public static Dictionary<string, string> ParseCommandLine(IEnumerable<string> arguments)
    {
        var known = new Dictionary<string, string>();
        foreach (var argument in arguments)
            if (argument.Split('=') is [var key, var value]) known[key] = value;
        return known;
    }

    /// <param name="dim">the mask that stays is dark</param>
    public static void HideMainUI(bool dim)
    {
        if (dim) UIMaskManager.GetInstance()?.SetMaskAlpha(UIMaskManager.HelpMaskAlpha);
        HomeMgr.Instance.HideMainScreen();
    }
}

public sealed partial class EffectsRectClip
{
    public void OnShowAnim() { }

    /// <summary>Turns the lights that run over the frame.</summary>
    public void SetRotation(float degrees)
    {
        foreach (var light in Owner.GetInChildren<Particles>()) light.Angle = new(degrees);
    }

    /// <summary>Shows only what lies in a box around the frame, such as the view of a list.</summary>
    public void SetClip(Box mask)
    {
        var (own, other) = (Box.Rect, mask.Rect);
        var (from, to) = (Seen(other.X, other.Y), Seen(other.X + other.Width, other.Top));
        Owner.GetOrAdd<Clip>().Padding = new(from.X - own.X, from.Y - own.Y, own.X + own.Width - to.X, own.Top - to.Y);

        Vector3 Seen(float x, float y) => Box.PointFromWorld(mask.PointToWorld(new(x, y, 0)));
    }
}
