using Engine;
using WinMultiple = ActivityInfo.WinningMultiplesConfigInfo;

namespace WordSort;

/// <summary>By how much a run of wins multiplies what an activity collects: its steps, and the one that the player has reached.</summary>
public sealed class ActivityStreakWinPanel : Component
{
    public List<UIText> multList = [];
    public Box rectSelect = null!;
    public UIText txtSelect = null!;

    /// <param name="steps">in their order</param>
    /// <param name="wins">in a row</param>
    public void ShowMultipliers(IReadOnlyList<WinMultiple> steps, int wins)
    {
        if (steps.Count == 0)
        {
            Debuger.LogError($"Activity: {Owner.Name} has no straight win multiplier configuration.");
            return;
        }
        foreach (var (index, text) in multList.Index()) text.Content = Times(steps[Math.Min(index, steps.Count - 1)].num);
        var reached = Math.Max(0, steps.ToList().FindLastIndex(step => step.index <= wins));
        txtSelect.Content = Times(steps[reached].num);
        rectSelect.AnchoredPosition = multList[Math.Min(reached, multList.Count - 1)].Box.AnchoredPosition;
    }

    internal static string Times(int number) => $"x{number}";
}

/// <summary>Beside a home button: the player has won once more, and the next step counts now.</summary>
public sealed class HomeBtnStreakWin : Component
{
    const float Grow = 0.2f, Look = 0.5f, Move = 0.25f, Rest = 0.5f;

    Sequence? _sequence;

    /// <summary>Three steps.</summary>
    public List<UIText> txtMult = [];
    public Box rectSelect = null!;
    public UIText txtSelect = null!;

    /// <param name="multiplierOf">what counts after so many wins</param>
    /// <returns>whether the last win has changed anything</returns>
    public bool Show(Func<int, int> multiplierOf, int wins)
    {
        var (before, now, next) = (multiplierOf(wins - 1), multiplierOf(wins), multiplierOf(wins + 1));
        if (before == now) return false;
        var isTop = now == next;
        int[] steps = isTop ? [multiplierOf(wins - 2), before, now] : [before, now, next];
        foreach (var (text, step) in txtMult.Zip(steps)) text.Content = ActivityStreakWinPanel.Times(step);
        var from = isTop ? 1 : 0;
        rectSelect.AnchoredPosition = rectSelect.AnchoredPosition with { X = txtMult[from].Box.AnchoredPosition.X };
        txtSelect.Content = ActivityStreakWinPanel.Times(before);
        Owner.ActiveSelf = true;
        Box.Scale = new(0, 1, 1);
        _sequence?.Kill();
        _sequence = new Sequence().TieTo(Owner)
            .Append(Box.ScaleTo(1, Grow).Ease(Ease.OutBack)).AppendInterval(Look)
            .Append(rectSelect.MoveAnchored(0, txtMult[from + 1].Box.AnchoredPosition.X, Move))
            .AppendCallback(() => txtSelect.Content = ActivityStreakWinPanel.Times(now)).AppendInterval(Rest)
            .Append(Box.ScaleTo(new System.Numerics.Vector3(0, 1, 1), Grow))
            .OnComplete(() => Owner.ActiveSelf = false);
        return true;
    }

    protected override void Deactivated()
    {
        _sequence?.Kill();
        Owner.ActiveSelf = false;
        base.Deactivated();
    }
}
