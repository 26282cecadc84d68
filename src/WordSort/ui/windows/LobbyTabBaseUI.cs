using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>A page of the lobby. <see cref="MainNavBar"/> shows one at a time; the others are inactive.</summary>
public abstract class LobbyTabBaseUI : BaseUI
{
    /// <summary>How far pages lower what they show on adapted screens.</summary>
    public static float OffsetAdaptive = 25;

    protected Box? Content;
    protected Vector2 originalSize;

    public static bool IsAdaptive() => false;

    /// <summary>Gives the page's content back the room that it was drawn with.</summary>
    public virtual void Adaptive()
    {
        if (Content == null)
        {
            if (Owner.Find("Panel/TabBG/Content") is not { } content) return;
            Content = content.Box;
            originalSize = Content.OffsetMin;
        }
        Content.OffsetMin = originalSize;
    }

    /// <summary>The player goes to another page.</summary>
    public virtual void OnNavOut() => Hiding();

    /// <summary>A level that was begun on this page is over.</summary>
    public virtual void HandleOnWordBackToLobby(LevelCompleteData result) { }
}
