using Engine;

namespace WordSort;

/// <summary>Marks of a level that others look at, and the plate behind its popups.</summary>
public static partial class LevelHelper
{
    sealed class Marks
    {
        public bool DuringGame, EnteringGame;
    }

    static readonly PerWorld<Marks> marks = new(() => new());

    /// <summary>A level was played; whoever reports the time in the game clears it.</summary>
    public static bool duringGame { get => marks.Value.DuringGame; set => marks.Value.DuringGame = value; }

    /// <summary>A level was entered and the lobby is not back yet.</summary>
    public static bool enteringGame { get => marks.Value.EnteringGame; set => marks.Value.EnteringGame = value; }

    public static void BackToLobby() => enteringGame = false;

    /// <summary>The same for every color.</summary>
    public static Sprite? GetLevelPopBg(int color) => ResourcesManager.Instance.LoadAltasSprite("WordCommon", "LevelPop_bg");
}
