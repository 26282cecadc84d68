using Engine;

namespace WordSort;

/// <summary>Gives what is pooled below its object back before that is destroyed, and whenever it is switched off.</summary>
public sealed class DestroyAutoRecycleChildren : Component
{
    protected override void Deactivated()
    {
        for (var i = Owner.Children.Count - 1; i >= 0; i--) ObjPoolMgr.Instance.Despawn(Owner.Children[i]);
        base.Deactivated();
    }
}
