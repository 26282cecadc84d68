using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Names the group that a hint has found, until the player goes on.</summary>
public sealed class CategoryPanel : GlazedPanel
{
    float shown = 1;

    public Text tipText = null!;
    public Button closeTipBtn = null!;

    /// <summary>Behind the cross.</summary>
    public Image disc = null!;

    /// <summary>Hides what the brush has not painted yet.</summary>
    public Clip maskImage = null!;

    /// <summary>How much of it is painted, from 0 to 1, from the side where reading begins.</summary>
    public float Painted
    {
        get => shown;
        set
        {
            shown = value;
            var bare = (1 - value) * maskImage.Box.Size.X;
            maskImage.Enabled = value < 1;
            maskImage.Padding = LangMgr.Instance.IsArabic() ? new Vector4(bare, 0, 0, 0) : new Vector4(0, 0, bare, 0);
            World.Current.Redraw();
        }
    }

    protected override void Created()
    {
        base.Created();
        closeTipBtn.Clicked += Leave;
    }

    public void Show(string nameType, int color)
    {
        Paint(color);
        disc.Color = Glaze.Of(color).Dark;
        tipText.Content = WordsConfigMgr.GetEnglishText(nameType);
        Painted = 1;
        Appear();
    }

    public void Pop()
    {
        moving?.Kill();
        moving = new Sequence().Append(Box.ScaleTo(1.2f, 0.3f)).Append(Box.ScaleTo(1, 0.2f)).TieTo(Owner);
    }
}
