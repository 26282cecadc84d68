using Engine;
using SkiaSharp;

namespace WordSort;

/// <summary>Packs small pictures from outside into a few large ones, row by row.</summary>
/// <param name="atlasSize">width and height of a page</param>
/// <param name="padding">left free beside each picture</param>
public sealed class DynamicAtlas(int atlasSize, int padding) : IDisposable
{
    /// <summary>All sprites of a page draw from its one picture.</summary>
    sealed class Page(int size) : IDisposable
    {
        readonly SKSurface surface = SKSurface.Create(new SKImageInfo(size, size));
        SKImage? picture;

        public SKImage Picture => picture ??= surface.Snapshot();

        public void Draw(SKImage image, SKPoint at)
        {
            picture = null;
            surface.Canvas.DrawImage(image, at, SKSamplingOptions.Default);
        }

        public void Dispose() => surface.Dispose();
    }

    readonly record struct SpritePos(Page Page, SKRect Rect);

    readonly List<Page> _atlas = [];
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
        _atlas[^1].Draw(picture, new(_xOffset, _yOffset));
        _spritePosDic[name] = new(_atlas[^1], SKRect.Create(_xOffset, _yOffset, width, height));
        _xOffset += width + padding;
        _maxHeight = Math.Max(_maxHeight, height);
    }

    /// <summary>Goes on to show the picture when the atlas was cleared.</summary>
    public Sprite? GetSprite(string name)
    {
        if (!_spritePosDic.TryGetValue(name, out var found)) return null;
        using var recorder = new SKPictureRecorder();
        var area = SKRect.Create(found.Rect.Width, found.Rect.Height);
        recorder.BeginRecording(area).DrawImage(found.Page.Picture, found.Rect, area, new SKSamplingOptions(SKFilterMode.Linear));
        return new Sprite(name, area.Size, recorder.EndRecording());
    }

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
            using var bytes = page.Picture.Encode(SKEncodedImageFormat.Png, 100);
            SafeFile.Write($"{PathDefine.CarPhoto}{PathDefine.FileName(name)}_{index}.png", bytes.AsSpan());
        }
    }

    public void Dispose() => Clear();

    void AddPage()
    {
        _atlas.Add(new Page(atlasSize));
        (_xOffset, _yOffset, _maxHeight) = (0, 0, 0);
    }
}
