using System.Numerics;

namespace Engine;

/// <summary>Leads a value from what it is at the start to another one.</summary>
public sealed class ValueTween<T>(Func<T> get, Action<T> set, T to, float seconds, Func<T, T, float, T> blend) : Tween
{
    T from = default!;

    public override double Length => seconds;

    protected override void Begin() => from = get();

    protected override void Update(double time, double length) => set(blend(from, to, Eased(length > 0 ? (float)(time / length) : 1)));
}

/// <summary>Moves a value around where it stands, and leaves it there.</summary>
sealed class OffsetTween(Func<Vector3> get, Action<Vector3> set, float seconds, Func<float, Vector3> offset) : Tween
{
    Vector3 rest;

    public override double Length => seconds;

    private protected override Ease DefaultEase => Engine.Ease.Linear;

    protected override void Begin() => rest = get();

    protected override void Update(double time, double length) => set(time >= length ? rest : rest + offset((float)(time / length)));
}
