using Engine;

namespace WordSort;

/// <summary>In a template, on what only people at work on the game get: players' builds have it no longer than it takes to read it.</summary>
public sealed class DevelopersOnly : Component
{
    protected override void Created()
    {
        base.Created();
        if (!GameDefine.LogEnabled) Owner.Destroy();
    }
}
