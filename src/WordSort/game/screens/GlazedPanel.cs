using Engine;

namespace WordSort;

/// <summary>A panel in the glaze of a group, with its stamp, so that colour is never the only sign.</summary>
public abstract class GlazedPanel : StagePanel
{
    public Image panel = null!;
    public List<Image> stamps = [];
    public List<Text> texts = [];

    protected void Paint(int color)
    {
        color = Glaze.Valid(color);
        panel.Sprite = World.Current.Assets.Sprite($"Game/panelbg_{color}");
        foreach (var stamp in stamps) stamp.Sprite = World.Current.Assets.Sprite($"parts/stamp-{color}");
        foreach (var text in texts) text.Color = Glaze.Of(color).Text;
    }
}
