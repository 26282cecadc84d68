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
    const float CopySize = 0.1f;

    /// <summary>Until the last sound has died away.</summary>
    const float Echo = 2.3f, EchoOfAll = 4.8f;

    readonly List<SoundVoice?> sounds = [];
    readonly SceneObject place;
    readonly DailyJigsaw jigsaw;
    readonly Image light;
    readonly SceneObject copy, confetti;
    readonly List<SceneObject> breaks = [];
    CJigsawItem[] pieces = [];
    Vector3 start, album;

    /// <summary>Called when the last cover has burst and its shards have fallen.</summary>
    public Action? onBroken;

    /// <summary>Called when the whole picture has reached the album.</summary>
    public Action? onHung;

    /// <param name="place">lies over the picture</param>
    public JigsawReveal(SceneObject place, DailyJigsaw jigsaw) : base(place)
    {
        (this.place, this.jigsaw) = (place, jigsaw);
        (light, copy, confetti) = (place.Find<Image>("Area/Light")!, place.Find("Copy")!, place.Find("Confetti")!);
    }

    /// <param name="start">where the reward stands</param>
    /// <param name="album">where the whole picture goes</param>
    public void SetWay(IEnumerable<int> pieces, Vector3 start, Vector3 album) =>
        (this.pieces, this.start, this.album) = ([.. pieces.Select(piece => jigsaw.Covers[piece])], start, album);

    /// <summary>No other cover is left.</summary>
    public bool CompletesPicture => pieces.Length > 0 && jigsaw.Covers.All(cover => cover.isGet || pieces.Contains(cover));

    public override void Play()
    {
        var show = Begin();
        place.ActiveSelf = true;
        foreach (var (index, piece) in pieces.Index()) Add(show, piece, index * Lag);
        var later = Math.Max(0, pieces.Length - 1) * Lag;
        show.InsertCallback(later + BarGrows, () => onBroken?.Invoke());
        show.Insert(0, new Sequence().AppendInterval(later + (CompletesPicture ? EchoOfAll : Echo)));
        if (CompletesPicture) MakeWhole(show, later);
    }

    void Add(Sequence show, CJigsawItem cover, float at)
    {
        var broken = ResourcesManager.Instance.LoadAndInstUI(Break, place)!;
        breaks.Add(broken);
        broken.Box.WorldPosition = cover.Box.WorldPosition;
        // Over one another: the cracks, what bursts out of them, and the piece that flies.
        var (piece, crack, burst) = (broken.Find("Piece")!, broken.Find<Image>("Crack")!, broken.Find("Burst")!);
        var flash = burst.Find<Group>("Light")!;
        crack.Owner.ActiveSelf = burst.ActiveSelf = false;

        piece.Box.WorldPosition = start;
        var way = piece.Box.LocalPosition;
        // It swings out to the side, and comes down on its place.
        var side = new Vector3(way.X > 0 ? 260 : -260, 120, 0);
        show.Insert(at, TweenTargets.To(static () => 0, t => piece.Box.LocalPosition = (1 - t) * (way + 2 * t * side), 1, Flight).Ease(Ease.InQuad));
        show.Insert(at, piece.Box.ScaleTo(0.8f, Flight).Ease(Ease.InQuad)).Insert(at, piece.Box.RotateTo(new(0, 0, way.X > 0 ? 348 : -348), Flight).Ease(Ease.InQuad));

        foreach (var (step, name) in new[] { "cover-crack-1", "cover-crack-2", "cover-crack-light" }.Index()) show.InsertCallback(at + Flight - 0.05f + step * 0.05f, () =>
        {
            (crack.Owner.ActiveSelf, crack.Sprite) = (true, World.Current.Assets.Sprite("parts-daily-more/" + name));
        });
        show.InsertCallback(at + Flight, () =>
        {
            Sound(SoundDefine.puzzlepiece_break);
            SoundManager.Instance.Vibrator(1, DButton.ClickHaptic);
        });
        show.InsertCallback(at + Burst, () =>
        {
            cover.UpdateInfo(collected: true);
            (piece.ActiveSelf, crack.Owner.ActiveSelf, burst.ActiveSelf) = (false, false, true);
        });
        flash.Box.Scale = new(0.8f);
        show.Insert(at + Burst, flash.Box.ScaleTo(1.25f, 0.5f)).Insert(at + Burst, flash.FadeTo(0, 0.5f).Ease(Ease.InQuad));
        var shards = burst.Find("Shards")!;
        foreach (var shard in shards.Children) show.Insert(at + Burst, Throw(shard.Box));
        show.InsertCallback(at + Burst + Fall, () => shards.ActiveSelf = false);
        // The clay is heavy: the frame feels it.
        show.Insert(at + Flight, jigsaw.Box.PunchPosition(new(0, -9, 0), 0.3f, vibrato: 4));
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
    void MakeWhole(Sequence show, float later)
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
            Sound(SoundDefine.wordtournament_success);
        });
        show.InsertCallback(later + 2.2f, () => (copy.ActiveSelf, copy.Find<Image>("Picture")!.Sprite) = (true, jigsaw.jigsawPicture.Sprite));
        show.Insert(later + 2.2f, copy.Box.MoveWorld(album, 0.6f).Ease(Ease.InQuad)).Insert(later + 2.2f, copy.Box.ScaleTo(CopySize, 0.6f));
        show.Insert(later + 2.2f, copy.Box.RotateTo(new(0, 0, 10), 0.6f));
        show.InsertCallback(later + 2.8f, () =>
        {
            copy.ActiveSelf = false;
            onHung?.Invoke();
        });
    }

    void Sound(string path) => sounds.Add(SoundManager.Instance.PlayTempSound(path));

    protected override void Cleanup()
    {
        foreach (var sound in sounds) sound?.Stop();
        sounds.Clear();
        foreach (var broken in breaks) broken.Destroy();
        breaks.Clear();
        if (!place.Alive()) return;
        foreach (var piece in pieces) piece.UpdateInfo(collected: true);
        jigsaw.Box.AnchoredPosition = default;
        jigsaw.ShowFrame();
        light.Owner.ActiveSelf = copy.ActiveSelf = confetti.ActiveSelf = place.ActiveSelf = false;
        (copy.Box.AnchoredPosition, copy.Box.Scale, copy.Box.Rotation) = (default, Vector3.One, default);
    }
}
