using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>The reward for a place, more to the middle of the screen.</summary>
public sealed class RankPreviewTip(SceneObject parent) : PreviewTipCtrBase(parent)
{
    const float Offset = 182, Along = 0.84f;

    protected override Vector2 GetOffset(bool above) => new(0, above ? Offset : -Offset);
    protected override float GetBelowPivot() => LangMgr.Instance.IsArabic() ? 1 - Along : Along;
}
