using Engine;
using SkiaSharp;

namespace WordSort;

/// <summary>Packs small pictures from outside into a few large ones, row by row.</summary>
/// <param name="atlasSize">width and height of a page</param>
/// <param name="padding">left free beside each picture</param>
public sealed class DynamicAtlas(int atlasSize, int padding) : IDisposable
{
    readonly record struct SpritePos(SKSurface Page, SKRectI Rect);

    readonly List<SKSurface> _atlas = [];
    readonly Dictionary<string, SpritePos> _spritePosDic = [];
    int _xOffset, _yOffset, _maxHeight, _atlasMaxLimit = 4;

    public int PageCount => _atlas.Count;

    public void SetMaxLimit(int pages) => _atlasMaxLimit = pages;

    /// <summary>A name that is there already keeps its picture.</summary>
    public void AddSprite(string name, SKImage picture)
    {
        if (_spritePosDic.ContainsKey(name)) return;
        var (width, height) = (picture.Width, picture.Height);
        if (Math.Max(width, height) > atlasSize)
        {
            Debug.LogError("Sprite too big!!!");
            return;
        }
        if (_xOffset + width > atlasSize) (_xOffset, _yOffset, _maxHeight) = (0, _yOffset + _maxHeight + padding, 0);
        if (_atlas.Count == 0 || _yOffset + height > atlasSize) AddPage();
        var place = SKRectI.Create(_xOffset, _yOffset, width, height);
        _atlas[^1].Canvas.DrawImage(picture, place.Left, place.Top, SKSamplingOptions.Default);
        _spritePosDic[name] = new(_atlas[^1], place);
        _xOffset += width + padding;
        _maxHeight = Math.Max(_maxHeight, height);
    }

    /// <summary>Goes on to show the picture when the atlas was cleared.</summary>
    public Sprite? GetSprite(string name) =>
        _spritePosDic.TryGetValue(name, out var found) ? new ResCache(name, found.Page.Snapshot(found.Rect)).Sprite : null;

    public void ClearIfFull()
    {
        if (_atlas.Count >= _atlasMaxLimit) Clear();
    }

    public void Clear()
    {
        foreach (var page in _atlas) page.Dispose();
        _atlas.Clear();
        _spritePosDic.Clear();
        (_xOffset, _yOffset, _maxHeight) = (0, 0, 0);
    }

    /// <summary>For people at work on the game: each page as a picture.</summary>
    public void SavePages(string name)
    {
        foreach (var (index, page) in _atlas.Index())
        {
            using var picture = page.Snapshot();
            using var bytes = picture.Encode(SKEncodedImageFormat.Png, 100);
            SafeFile.Write($"{PathDefine.CarPhoto}{PathDefine.FileName(name)}_{index}.png", bytes.AsSpan());
        }
    }

    public void Dispose() => Clear();

    void AddPage()
    {
        _atlas.Add(SKSurface.Create(new SKImageInfo(atlasSize, atlasSize)));
        (_xOffset, _yOffset, _maxHeight) = (0, 0, 0);
    }
}
