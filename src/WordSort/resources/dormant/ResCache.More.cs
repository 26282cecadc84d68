/*
 * Lets callers read an entry's address and picture, not replace them.
 */
using SkiaSharp;

namespace WordSort;

public sealed partial class ResCache
{
    public string ResUrl => resUrl;
    public SKImage Texture => texture;
}
