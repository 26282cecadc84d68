/*
 * Animates the scale of a box and the numbers shown in texts. The counting methods end in Count,
 * which runs one float tween and hands its value to a callback. Whole-number overloads get there
 * through CountToCallback, which rounds, while the float overloads write the value as it comes.
 */
using System.Globalization;
using Engine;

namespace WordSort;

public static partial class EngineExtensions
{
    /// <summary>Grows and comes back.</summary>
    public static Sequence ScalePulse(this Box box, float normal, float big, float seconds, Action? done) => new Sequence().TieTo(box.Owner)
        .Append(box.ScaleTo(big, seconds)).Append(box.ScaleTo(normal, seconds)).OnComplete(done);

    /// <summary>Shows every whole number on the way.</summary>
    public static Tween CountTo(this Text text, int from, int to, float seconds, Action? done) => text.CountToWithAffixes(from, to, seconds, "", "", done);

    /// <summary>
    /// Chosen as soon as one of the numbers is a float, and then fractions show: halfway from 0 to
    /// 5f the text is "2.5".
    /// </summary>
    public static Tween CountTo(this Text text, float from, float to, float seconds, Action? done) =>
        Count(text, from, to, seconds, value => text.Content = value.ToString(CultureInfo.InvariantCulture), done);

    /// <summary>"3/10".</summary>
    public static Tween CountToOfMax(this Text text, int from, int to, int max, float seconds, Action? done) => text.CountToWithAffixes(from, to, seconds, "", $"/{max}", done);

    public static Tween CountToOfMax(this Text text, float from, float to, float max, float seconds, Action? done) =>
        Count(text, from, to, seconds, value => text.Content = string.Create(CultureInfo.InvariantCulture, $"{value}/{max}"), done);

    public static Tween CountToWithAffixes(this Text text, int from, int to, float seconds, string before, string after, Action? done) =>
        text.CountToCallback(from, to, seconds, value => text.Content = $"{before}{value}{after}", done);

    /// <summary>
    /// MathF.Round takes halves to the even neighbour, so 2.5 gives 2 and 3.5 gives 4.
    /// </summary>
    public static Tween CountToCallback(this Component owner, int from, int to, float seconds, Action<int> step, Action? done) =>
        Count(owner, from, to, seconds, value => step((int)MathF.Round(value)), done);

    /// <summary>
    /// The getter returns from, so a count starts there whatever the text shows at that moment.
    /// </summary>
    static Tween Count(Component owner, float from, float to, float seconds, Action<float> show, Action? done) =>
        TweenTargets.To(() => from, show, to, seconds).TieTo(owner).OnComplete(done);
}
