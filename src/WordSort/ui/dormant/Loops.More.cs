using System.Numerics;

namespace WordSort;

public sealed partial class ImageSequence
{
    /// <summary>One for each picture; none = all as the template says.</summary>
    public Vector2[] scales = [];

    protected override void LateFrame()
    {
        base.LateFrame();
        if (scales.Length > 0) Box.Scale = new(scales[currIndex % scales.Length], 1);
    }
}

public sealed partial class LightWipeAnim
{
    /// <summary>Lets the light run once more, without its clock.</summary>
    public void ResumeWipe(WipeType type) => StartWipe(type);
}
