using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>A tile that sinks while it is pressed and stands higher when it is chosen.</summary>
public class DemoTile : Component, IPointerDown, IPointerUp, IPointerClick
{
    static readonly Color ink = Color.Parse("#204857"), milk = Color.Parse("#fffbf5"), shade = Color.Parse("#12306f");

    bool chosen;

    /// <summary>Everything that lies on the tile.</summary>
    public Box Load = null!;
    public TileWord Word = null!;
    public Sprite? Normal, Pressed, ChosenPlate;

    public bool Chosen
    {
        get => chosen;
        set
        {
            chosen = value;
            if (ActiveAndEnabled) Show(chosen ? ChosenPlate : Normal);
        }
    }

    protected override void Created()
    {
        base.Created();
        Show(chosen ? ChosenPlate : Normal);
    }

    public void OnDown(PointerEvent pointer)
    {
        if (chosen) return;
        Show(Pressed);
        World.Current.Sound.Play("Sound/word_keytone02");
    }

    public void OnUp(PointerEvent pointer) => Show(chosen ? ChosenPlate : Normal);

    public void OnClick(PointerEvent pointer) => Owner.GetInParents<DemoBoard>()?.Toggle(this);

    void Show(Sprite? plate)
    {
        var raised = plate == ChosenPlate;
        Get<Image>()!.Sprite = plate;
        Load.AnchoredPosition = new Vector2(0, raised ? 6 : plate == Pressed ? -8 : 0);
        Word.Color = raised ? milk : ink;
        (Word.ShadowColor, Word.ShadowOffset) = (raised ? shade : Color.Clear, new Vector2(0, -3));
    }
}

/// <summary>Lets four tiles be chosen, with a lamp for each; a fifth makes the four hop.</summary>
public class DemoBoard : Component
{
    const int Most = 4;

    public SceneObject Lamps = null!;
    public Sprite? LampOn, LampOff;

    protected override void Started()
    {
        base.Started();
        ShowLamps();
    }

    public void Toggle(DemoTile tile)
    {
        var chosen = Chosen;
        if (!tile.Chosen && chosen.Count == Most)
        {
            foreach (var other in chosen) other.Box.PunchPosition(new Vector3(0, 10, 0), 0.2f, vibrato: 1);
            return;
        }
        tile.Chosen = !tile.Chosen;
        ShowLamps();
    }

    List<DemoTile> Chosen => Owner.GetInChildren<DemoTile>().FindAll(tile => tile.Chosen);

    void ShowLamps()
    {
        var lit = Chosen.Count;
        for (var i = 0; i < Lamps.Children.Count; i++) Lamps.Children[i].Get<Image>()!.Sprite = i < lit ? LampOn : LampOff;
    }
}
