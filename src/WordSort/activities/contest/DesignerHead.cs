using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>
/// A player on the stairs of the design contest: a portrait on a foot, the own one larger and in its frame. The object stands at the
/// portrait's middle.
/// </summary>
public sealed partial class DesignerHead : UserHeadBase
{
    /// <summary>The portrait's size in the template.</summary>
    const float Drawn = 124;

    /// <summary>From the middle to the ground.</summary>
    const float Ground = 76;

    const float FallFrom = 174, Leap = 160;

    float size;

    public Image imgHead = null!, imgHeadBg = null!, foot = null!;

    /// <summary>Cuts off who sinks behind the edge of his landing.</summary>
    public Clip edge = null!;

    /// <summary>All of it, standing on the ground.</summary>
    public Box traHead = null!;

    /// <summary>What makes it pale, with a cracked pot.</summary>
    public Group dissolve = null!;

    /// <summary>Dust where it lands.</summary>
    public SceneObject dust = null!;

    /// <summary>The height of its place: who stands lower is drawn later.</summary>
    public float Depth { get; private set; }

    public bool isSelf { get; private set; }

    public void RefreshHead(string id, wordmsg.AvatarType type)
    {
        Wear(self: false);
        LoadHead(imgHead, id, type);
    }

    public void RefreshSelf()
    {
        Wear(self: true);
        ShowSelfHead(imgHead);
        UserMgr.Instance.GetLocalHeadFrame(out var id, out var type);
        UserMgr.Instance.ShowHeadFrame(imgHeadBg, type, id);
    }

    void Wear(bool self)
    {
        isSelf = self;
        imgHead.Box.SizeDelta = new(self ? 126 : 110);
        imgHeadBg.Box.SizeDelta = new(self ? 238 : Drawn);
        dissolve.Box.SizeDelta = new(self ? 166 : Drawn);
        foot.Box.AnchoredPosition = new(0, self ? 4 : 14);
        imgHeadBg.Sprite = World.Current.Assets.Sprite("parts-activities/portrait-rim");
        foot.Sprite = World.Current.Assets.Sprite(self ? "parts-activities/portrait-foot-own" : "parts-activities/portrait-foot");
    }

    /// <param name="portrait">how large it is there</param>
    public void SetPos(Vector2 place, float portrait)
    {
        size = portrait / Drawn;
        Depth = place.Y;
        (Box.AnchoredPosition, Box.Scale) = (place, new(size));
        (traHead.Scale, traHead.Rotation, traHead.AnchoredPosition) = (Vector3.One, Vector3.Zero, new(0, -Ground));
        (edge.Enabled, dissolve.Alpha) = (false, 0);
        (Owner.ActiveSelf, dust.ActiveSelf) = (true, false);
    }

    // --- Motion. Each starts from where the head stands.

    /// <summary>Drops onto its place and gives way a little.</summary>
    public Tween BirthAni(float delay, float seconds)
    {
        var place = Box.AnchoredPosition;
        Owner.ActiveSelf = false;
        return new Sequence()
            .InsertCallback(delay, () =>
            {
                Box.AnchoredPosition = place + new Vector2(0, FallFrom);
                Owner.ActiveSelf = true;
            })
            .Insert(delay, Box.MoveAnchored(1, place.Y, seconds).Ease(Ease.OutQuad))
            .InsertCallback(delay + seconds, () => dust.ActiveSelf = true)
            .Insert(delay + seconds, Land());
    }

    /// <summary>Ducks, leaps and lands on another place.</summary>
    /// <param name="onLeap">its place in the order changes</param>
    public Tween PromotedAni(Vector2 place, float portrait, float delay, Action onLeap, Action? onDone = null)
    {
        const float Duck = 0.25f, Up = 0.15f, Down = 0.28f;
        return new Sequence()
            .Insert(delay, traHead.ScaleTo(new Vector3(1.1f, 0.84f, 1), 0.16f).Ease(Ease.OutQuad))
            .Insert(delay + Duck, traHead.ScaleTo(new Vector3(0.94f, 1.08f, 1), 0.08f).Ease(Ease.OutQuad))
            .Insert(delay + Duck, Box.MoveAnchored(1, place.Y + Leap * portrait / Drawn, Up).Ease(Ease.OutQuad))
            .Insert(delay + Duck, Box.MoveAnchored(0, place.X, Up + Down - 0.01f).Ease(Ease.OutSine))
            .Insert(delay + Duck, Box.ScaleTo(portrait / Drawn, 0.18f))
            .InsertCallback(delay + Duck + Up, () =>
            {
                Depth = place.Y;
                onLeap();
            })
            .Insert(delay + Duck + Up, Box.MoveAnchored(1, place.Y, Down).Ease(Ease.InQuad))
            .InsertCallback(delay + Duck + Up + Down, () =>
            {
                size = portrait / Drawn;
                dust.ActiveSelf = true;
                onDone?.Invoke();
            })
            .Insert(delay + Duck + Up + Down, Land());
    }

    Sequence Land() => new Sequence()
        .Append(traHead.ScaleTo(new Vector3(1.08f, 0.9f, 1), 0.06f).Ease(Ease.OutQuad))
        .Append(traHead.ScaleTo(1, 0.14f).Ease(Ease.OutBack));

    /// <summary>Turns pale, tilts and sinks behind the edge of its landing.</summary>
    /// <param name="ground">the height of that edge</param>
    public Tween FailAni(float delay, float ground)
    {
        var below = (Box.AnchoredPosition.Y - ground) / size;
        return new Sequence()
            .InsertCallback(delay, () =>
            {
                edge.Padding = new(0, edge.Box.Height / 2 - below, 0, 0);
                edge.Enabled = true;
            })
            .Insert(delay, dissolve.FadeTo(1, 0.25f))
            .Insert(delay + 0.4f, traHead.RotateTo(new Vector3(0, 0, Box.AnchoredPosition.X > 540 ? -15 : 15), 0.35f).Ease(Ease.OutBack))
            .Insert(delay + 0.6f, traHead.MoveAnchored(1, -Ground - below - 2 * Ground, 0.9f).Ease(Ease.InQuad))
            .InsertCallback(delay + 1.5f, () => Owner.ActiveSelf = false);
    }
}
