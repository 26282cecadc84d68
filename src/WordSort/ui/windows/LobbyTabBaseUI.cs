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

    /// <summary>Makes what its first showing needs, while the player looks at another page.</summary>
    public virtual void MakeReady() { }

    /// <summary>The player goes to another page.</summary>
    public virtual void OnNavOut() => Hiding();

    /// <summary>Its lives and gold; null for a page without.</summary>
    public virtual HomeTop? Counters => null;

    /// <summary>Where a prop flies that the player gets here, in the world; zero where nothing is seen to arrive.</summary>
    public Vector3 GetPropTargetPos(long propId) => (PropId)propId switch
    {
        PropId.GOLD when Counters != null => Counters.GetGoldPos(),
        PropId.LIFE when Counters != null => Counters.GetLifePos(),
        _ => OtherPropsPos,
    };

    /// <summary>For all that has no counter.</summary>
    protected virtual Vector3 OtherPropsPos => default;

    /// <summary>A level that was begun on this page is over.</summary>
    public virtual void HandleOnWordBackToLobby(LevelCompleteData result) { }
}
