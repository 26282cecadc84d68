using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>
/// New pieces fly from the reward to their places, where the clay breaks and the picture lights up behind it; the last one makes the
/// picture whole, and a copy of it flies to the album. Stopped at any moment it leaves the picture as it will be.
/// </summary>
public sealed class JigsawReveal : DotweenEffectBase
{
    const string Break = "Prefabs/UI/Lobby/DailyChallenge/PieceBreak";

    /// <summary>Seconds from one piece to the next when several come.</summary>
    const float Lag = 0.18f;

    const float Flight = 0.5f, Burst = 0.6f, Fall = 0.6f, BarGrows = 1.4f;
    const float Outward = 430, Upward = 250, Gravity = 1900;
    static readonly Vector2 copySize = new(0.1f);

    readonly SceneObject place;
    readonly DailyJigsaw jigsaw;
    readonly Image light, copy;
    readonly SceneObject confetti;
    readonly List<SceneObject> breaks = [];

    /// <summary>Called when the last cover has burst and its shards have fallen.</summary>
    public Action? onBroken;

    /// <param name="place">lies over the picture</param>
    public JigsawReveal(SceneObject place, DailyJigsaw jigsaw) : base(place)
    {
        (this.place, this.jigsaw) = (place, jigsaw);
        (light, copy, confetti) = (place.Find<Image>("Area/Light")!, place.Find<Image>("Copy")!, place.Find("Confetti")!);
    }

    CJigsawItem[] pieces = [];
    Vector3 start, album;

    /// <param name="start">where the reward stands</param>
    /// <param name="album">where the whole picture goes</param>
    public void SetWay(IEnumerable<int> pieces, Vector3 start, Vector3 album) =>
        (this.pieces, this.start, this.album) = ([.. pieces.Select(piece => jigsaw.Covers[piece])], start, album);

    public override void Play()
    {
        var show = Begin();
        place.ActiveSelf = true;
        foreach (var (index, piece) in pieces.Index()) Add(show, piece, index * Lag);
        var later = Math.Max(0, pieces.Length - 1) * Lag;
        show.InsertCallback(later + BarGrows, () => onBroken?.Invoke());
        if (pieces.Length > 0 && jigsaw.Covers.All(cover => cover.isGet || pieces.Contains(cover))) Complete(show, later);
    }

    void Add(Sequence show, CJigsawItem cover, float at)
    {
        var broken = ResourcesManager.Instance.LoadAndInstUI(Break, place)!;
        breaks.Add(broken);
        broken.Box.WorldPosition = cover.Box.WorldPosition;
        var (piece, crack, flash) = (broken.Find("Piece")!, broken.Find<Image>("Crack")!, broken.Find<Image>("Light")!);
        var shards = broken.Find("Shards")!;
        foreach (var part in (ReadOnlySpan<SceneObject>)[crack.Owner, flash.Owner, shards]) part.ActiveSelf = false;

        piece.Box.WorldPosition = start;
        var way = piece.Box.LocalPosition;
        // It swings out to the side, and comes down on its place.
        var side = new Vector3(way.X > 0 ? 260 : -260, 120, 0);
        show.Insert(at, TweenTargets.To(static () => 0, t => piece.Box.LocalPosition = Animations.BezierPoint(way, way / 2 + side, Vector3.Zero, t), 1, Flight).Ease(Ease.InQuad));
        show.Insert(at, piece.Box.ScaleTo(0.62f, Flight).Ease(Ease.InQuad)).Insert(at, piece.Box.RotateTo(new(0, 0, way.X > 0 ? 348 : -348), Flight).Ease(Ease.InQuad));

        foreach (var (step, name) in new[] { "cover-crack-1", "cover-crack-2", "cover-crack-light" }.Index()) show.InsertCallback(at + Flight - 0.05f + step * 0.05f, () =>
        {
            (crack.Owner.ActiveSelf, crack.Sprite) = (true, World.Current.Assets.Sprite("parts-daily-more/" + name));
        });
        show.InsertCallback(at + Flight, () =>
        {
            SoundManager.Instance.PlayTempSound("Sound/puzzlepiece_break");
            SoundManager.Instance.Vibrator(1, DButton.ClickHaptic);
        });
        show.InsertCallback(at + Burst, () =>
        {
            cover.UpdateInfo(collected: true);
            (piece.ActiveSelf, crack.Owner.ActiveSelf, flash.Owner.ActiveSelf, shards.ActiveSelf) = (false, false, true, true);
        });
        flash.Box.Scale = new(0.7f);
        show.Insert(at + Burst, flash.Box.ScaleTo(1.25f, 0.5f)).Insert(at + Burst, flash.FadeTo(0, 0.5f).Ease(Ease.InQuad));
        foreach (var shard in shards.Children) show.Insert(at + Burst, Throw(shard.Box));
        show.InsertCallback(at + Burst + Fall, () => shards.ActiveSelf = false);
    }

    static Tween Throw(Box shard)
    {
        var from = shard.AnchoredPosition;
        var speed = Vector2.Normalize(from) * Outward + new Vector2(0, Upward);
        var spin = speed.X * -0.7f;
        return TweenTargets.To(static () => 0, time =>
        {
            shard.AnchoredPosition = from + speed * time - new Vector2(0, Gravity / 2 * time * time);
            shard.Rotation = new(0, 0, spin * time);
        }, Fall, Fall).Ease(Ease.Linear);
    }

    /// <summary>The seams close, a light runs over the picture and leaves its frame golden.</summary>
    void Complete(Sequence show, float later)
    {
        var (width, frame) = (light.Owner.Parent!.Box.Width, jigsaw.goldFrame);
        var reach = (width + light.Box.Width) / 2;
        show.Insert(later + 1, jigsaw.seams.FadeTo(0, 0.4f));
        show.InsertCallback(later + 1.25f, () => light.Owner.ActiveSelf = true);
        light.Box.AnchoredPosition = new(-reach, 0);
        show.Insert(later + 1.25f, light.Box.MoveAnchored(0, reach, 0.7f).Ease(Ease.InOutSine));
        show.Insert(later + 1.25f, frame.FillTo(1, 0.7f).Ease(Ease.InOutSine));
        show.InsertCallback(later + 1.6f, () =>
        {
            confetti.ActiveSelf = true;
            SoundManager.Instance.PlayTempSound("Sound/wordtournament_success");
        });
        show.InsertCallback(later + 2.2f, () => (copy.Owner.ActiveSelf, copy.Sprite) = (true, jigsaw.jigsawPicture.Sprite));
        show.Insert(later + 2.2f, copy.Box.MoveWorld(album, 0.6f).Ease(Ease.InQuad)).Insert(later + 2.2f, copy.Box.ScaleTo(copySize.X, 0.6f).Ease(Ease.InQuad));
        show.Insert(later + 2.2f, copy.Box.RotateTo(new(0, 0, 10), 0.6f));
        show.InsertCallback(later + 2.8f, () => copy.Owner.ActiveSelf = false);
        // What was thrown up still sails down.
        show.Insert(0, new Sequence().AppendInterval(later + 4.4f));
    }

    protected override void Cleanup()
    {
        foreach (var broken in breaks) broken.Destroy();
        breaks.Clear();
        if (!place.Alive()) return;
        foreach (var piece in pieces) piece.UpdateInfo(collected: true);
        (jigsaw.seams.Alpha, jigsaw.goldFrame.FillAmount) = jigsaw.IsWhole ? (0, 1) : (1, 0);
        light.Owner.ActiveSelf = copy.Owner.ActiveSelf = confetti.ActiveSelf = place.ActiveSelf = false;
        (copy.Box.AnchoredPosition, copy.Box.Scale, copy.Box.Rotation) = (default, Vector3.One, default);
    }
}
