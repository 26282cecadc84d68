namespace Engine;

/// <summary>Tweens, pauses and calls in one order. More may be added while it plays: what would lie in the past begins now.</summary>
public sealed class Sequence : Tween
{
    sealed class Item(double at, Tween? tween, Action? callback)
    {
        public readonly double At = at;
        public readonly Tween? Tween = tween;
        public readonly Action? Callback = callback;
        public bool Called;
    }

    readonly List<Item> items = [];
    double length, lastAppended, position = -1;

    public override double Length => length;

    private protected override Ease DefaultEase => Engine.Ease.Linear;

    /// <summary>Adds a tween behind all that is there.</summary>
    public Sequence Append(Tween tween)
    {
        lastAppended = Math.Max(length, position);
        return Add(lastAppended, tween);
    }

    /// <summary>Adds a tween that begins together with the last appended one.</summary>
    public Sequence Join(Tween tween) => Add(lastAppended, tween);

    public Sequence Insert(float at, Tween tween) => Add(at, tween);

    public Sequence AppendInterval(float seconds)
    {
        lastAppended = Math.Max(length, position);
        length = lastAppended + seconds;
        return this;
    }

    public Sequence AppendCallback(Action callback) => InsertCallback((float)(lastAppended = Math.Max(length, position)), callback);

    public Sequence InsertCallback(float at, Action callback)
    {
        Place(new Item(Math.Max(at, position), null, callback));
        length = Math.Max(length, at);
        return this;
    }

    Sequence Add(double at, Tween tween)
    {
        if (tween.Parent != null || tween == this) throw new InvalidOperationException("A tween belongs to one sequence");
        tween.Parent = this;
        at = Math.Max(at, position);
        Place(new Item(at, tween, null));
        length = Math.Max(length, at + tween.Span);
        return this;
    }

    void Place(Item item)
    {
        var index = items.Count;
        while (index > 0 && items[index - 1].At > item.At) index--;
        items.Insert(index, item);
    }

    protected override void Begin() { }

    protected override void Update(double time, double length)
    {
        if (length > 0 && (Easing != null || EasingCurve != null)) time = Math.Clamp(Eased((float)(time / length)), 0, 1) * length;
        if (time < position) Backward(time);
        else Forward(time);
    }

    /// <summary>Goes from one begin or end to the next, so that all is called in its order however long the frame was.</summary>
    void Forward(double time)
    {
        do
        {
            var next = time;
            foreach (var item in items)
            {
                if (item.At > position && item.At < next) next = item.At;
                var end = item.At + (item.Tween?.Span ?? 0);
                if (end > position && end < next) next = end;
            }
            StepTo(next);
        }
        while (position < time && !Killed);
    }

    void StepTo(double time)
    {
        position = time;
        // By index: a call may add items, which come behind the one that calls.
        for (var i = 0; i < items.Count && !Killed; i++)
        {
            var item = items[i];
            if (item.At > time) break;
            if (item.Tween != null) item.Tween.Goto((time - item.At) * item.Tween.Speed);
            else if (!item.Called)
            {
                item.Called = true;
                Call(item.Callback);
            }
        }
    }

    void Backward(double time, bool silent = false)
    {
        position = time;
        for (var i = items.Count - 1; i >= 0 && !Killed; i--)
        {
            var item = items[i];
            if (item.Tween != null && time < item.At + item.Tween.Span) item.Tween.GoBack(Math.Max(0, time - item.At) * item.Tween.Speed);
            else if (item.Called && time <= item.At)
            {
                item.Called = false;
                if (!silent) Call(item.Callback);
            }
        }
    }

    private protected override void Rewind()
    {
        Backward(0, silent: true);
        position = -1;
    }
}
