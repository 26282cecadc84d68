using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Gifts upon each other. Taken ones leave from the top, and the bow goes to the next; when all are gone the cat has the last box.</summary>
public sealed class GiftTower : Component
{
    /// <summary>From a box's foot to where its bow sits.</summary>
    const float BowHeight = 134;

    Sequence? running;

    /// <summary>The one that stands open.</summary>
    SceneObject? opened;

    /// <summary>From the top to the foot of the tower.</summary>
    public List<SceneObject> boxes = [];

    public SceneObject bow = null!, foot = null!, cat = null!;

    /// <param name="left">also more than there are boxes</param>
    /// <param name="free">of them, those that need no advert</param>
    public void Show(int left, int free)
    {
        Settle();
        opened = null;
        var first = boxes.Count - Math.Clamp(left, 0, boxes.Count);
        foreach (var (index, box) in boxes.Index())
        {
            box.ActiveSelf = index >= first;
            Close(box);
            box.Find("Mark")!.ActiveSelf = index >= first + free;
        }
        foot.ActiveSelf = bow.ActiveSelf = left > 0;
        cat.ActiveSelf = left <= 0;
        bow.Get<Group>()!.Alpha = 1;
        (bow.Box.Scale, bow.Box.Rotation) = (Vector3.One, default);
        if (left > 0) bow.Box.AnchoredPosition = PlaceOnTop(boxes[first]);
    }

    static Vector2 PlaceOnTop(SceneObject box) => box.Box.AnchoredPosition + new Vector2(0, BowHeight);

    static void Close(SceneObject box)
    {
        (box.Box.Scale, box.Box.Rotation, box.Get<Group>()!.Alpha) = (Vector3.One, default, 1);
        var lid = box.Find("Lid")!;
        (lid.Box.AnchoredPosition, lid.Box.Rotation, lid.Get<Group>()!.Alpha) = (new(0, 98), default, 1);
        box.Find("Light")!.Get<Group>()!.Alpha = 0;
    }

    /// <summary>Brings what still moves to its end, and what follows it: a quick hand doesn't wait.</summary>
    void Settle()
    {
        while (running is { IsActive: true }) running.Complete();
    }

    /// <summary>The box on top takes a breath, and lid and bow fly up.</summary>
    public void Open(Action onOpen)
    {
        Settle();
        opened = boxes.Find(static box => box.ActiveSelf);
        if (opened == null)
        {
            onOpen();
            return;
        }
        var (box, lid, light) = (opened.Box, opened.Find("Lid")!, opened.Find("Light")!);
        SoundManager.Instance.PlayTempSound(SoundDefine.treasureBoxOpen);
        running = new Sequence().TieTo(Owner)
            .Append(box.ScaleTo(new Vector3(1.06f, 0.88f, 1), 0.1f)).Join(bow.Box.MoveAnchored(1, PlaceOnTop(opened).Y - 17, 0.1f))
            .Append(box.ScaleTo(1, 0.1f))
            .Join(lid.Box.MoveAnchored(new(110, 330), 0.25f)).Join(lid.Box.RotateTo(new(0, 0, -18), 0.25f))
            .Join(bow.Box.MoveAnchored(PlaceOnTop(opened) + new Vector2(-120, 250), 0.25f)).Join(bow.Box.RotateTo(new(0, 0, 22), 0.25f))
            .Join(light.Get<Group>()!.FadeTo(1, 0.2f))
            .Append(lid.Get<Group>()!.FadeTo(0, 0.1f)).Join(bow.Get<Group>()!.FadeTo(0, 0.1f))
            .OnComplete(onOpen);
    }

    /// <summary>The open box leaves, and the bow comes down on the next.</summary>
    public void TakeAway(int left, int free)
    {
        if (opened is not { } taken)
        {
            Show(left, free);
            return;
        }
        opened = null;
        taken.Find("Light")!.Get<Group>()!.Alpha = 0;
        running = new Sequence().TieTo(Owner)
            .AppendInterval(0.2f)
            .Append(taken.Box.MoveAnchored(taken.Box.AnchoredPosition + new Vector2(240, 60), 0.25f)).Join(taken.Box.RotateTo(new(0, 0, -26), 0.25f))
            .Join(taken.Get<Group>()!.FadeTo(0, 0.25f))
            .OnComplete(() =>
            {
                taken.Box.AnchoredPosition -= new Vector2(240, 60);
                Show(left, free);
                if (left > 0) LandBow();
            });
    }

    void LandBow()
    {
        var place = bow.Box.AnchoredPosition;
        bow.Box.AnchoredPosition = place + new Vector2(0, 130);
        (bow.Box.Rotation, bow.Get<Group>()!.Alpha) = (new(0, 0, 14), 0);
        running = new Sequence().TieTo(Owner)
            .Append(bow.Box.MoveAnchored(place, 0.2f).Ease(Ease.InQuad)).Join(bow.Box.RotateTo(default, 0.2f)).Join(bow.Get<Group>()!.FadeTo(1, 0.1f))
            .Append(bow.Box.ScaleTo(new Vector3(1.12f, 0.86f, 1), 0.06f)).Append(bow.Box.ScaleTo(1, 0.12f));
    }
}
