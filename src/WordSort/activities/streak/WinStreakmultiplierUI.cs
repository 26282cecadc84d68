using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>The steps by which the week's wins in a row multiply the gold, and the one that the player has reached.</summary>
public sealed class WinStreakmultiplierUI : PopupUIBase
{
    const float Rise = 0.3f, Between = 0.06f, Hop = 0.09f, Height = 34;

    /// <summary>The marker lies over the upper end of its step, and beyond it.</summary>
    const float Above = 8;

    static readonly (Color Edge, Color Ink) ahead = (Color.Parse("#12306f"), Color.Parse("#fffbf5")), behind = (Color.Parse("#7a3400"), Color.Parse("#5a2a00"));

    Sequence? rising;

    public UIText winStreakCount = null!, sliderText = null!, sliderWins = null!;

    /// <summary>Names the next step.</summary>
    public UIText next = null!;

    /// <summary>From the lowest, each with the texts "Text" and "maxNum".</summary>
    public List<SceneObject> steps = [];
    public Sprite step = null!, reachedStep = null!;

    /// <summary>Marks the reached step.</summary>
    public SceneObject silder = null!, flame = null!;
    public Button playBtn = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(playBtn, OnCloseBtnDown);
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        var wins = UserAssetHub.LevelAsset.WeekWinCount;
        winStreakCount.Content = $"{wins}";
        var reached = ShowGears(ConfigHub.GetWiningStreakConfigLoader().GetConfig()?.winGear ?? [], wins);
        if (!m_isPreload) PlayRise(reached);
    }

    /// <returns>the number of the reached step; 0 for none</returns>
    int ShowGears(float[][] gears, int wins)
    {
        var reached = 0;
        next.Content = "";
        foreach (var (place, gear) in steps.Zip(gears))
        {
            var (needed, multiplier, isReached) = (gear[1], LangMgr.Instance.GetMultiplier(gear[2]), gear[1] <= wins);
            var (text, condition) = (place.Find<UIText>("Text")!, place.Find<UIText>("maxNum")!);
            text.Content = multiplier;
            place.Find<TextLocalize>("maxNum")!.SetArgs(needed);
            place.Get<Image>()!.Sprite = isReached ? reachedStep : step;
            (text.OutlineColor, condition.Color) = isReached ? behind : ahead;
            if (isReached) reached++;
            else if (next.Content == "") next.Content = LangMgr.Instance.GetUIText("win_streak_next", needed, multiplier);
        }
        silder.ActiveSelf = reached > 0;
        // On the last step there is the cup.
        flame.ActiveSelf = reached < steps.Count;
        return reached;
    }

    /// <summary>One step after the other, and up them the marker.</summary>
    void PlayRise(int reached)
    {
        rising?.Kill();
        rising = new Sequence().TieTo(Owner);
        foreach (var (index, place) in steps.Index())
        {
            place.Box.Scale = new(1, 0, 1);
            rising.Insert(0.15f + index * Between, place.Box.ScaleTo(1, Rise).Ease(Ease.OutBack));
        }
        if (reached == 0) return;
        var marker = silder.Box;
        Stand(0);
        marker.LocalPosition = Top(0);
        marker.Scale = default;
        rising.Insert(0.15f + Rise, marker.ScaleTo(1, 0.2f).Ease(Ease.OutBack));
        for (var number = 1; number < reached; number++)
        {
            var (from, to) = (Top(number - 1), Top(number));
            rising.Append(marker.MoveLocal(1, to.Y + Height, Hop).Ease(Ease.OutQuad)).Join(marker.MoveLocal(0, (from.X + to.X) / 2, Hop))
                .Append(marker.MoveLocal(1, to.Y, Hop).Ease(Ease.InQuad)).Join(marker.MoveLocal(0, to.X, Hop));
            var step = number;
            rising.AppendCallback(() => Stand(step));
        }

        // What the marker says belongs to the step below it.
        void Stand(int number) =>
            (sliderText.Content, sliderWins.Content) = (steps[number].Find<UIText>("Text")!.Content, steps[number].Find<UIText>("maxNum")!.Content);

        Vector3 Top(int number) => steps[number].Box.LocalPosition + new Vector3(0, steps[number].Box.Size.Y + Above, 0);
    }
}
