using Engine;
using SkiaSharp;

namespace WordSort;

/// <summary>What a picture from outside shows. Each kind has a folder of its name.</summary>
public enum ResourceEnum { Pic, Atlas, Banner, Activity, Head, GuildIcon }

/// <summary>A picture that came from an address.</summary>
public sealed partial class ResCache(string resUrl, SKImage texture)
{
    Sprite? sprite;

    /// <summary>The whole picture, for an <see cref="Image"/>.</summary>
    public Sprite Sprite => sprite ??= ToSprite();

    Sprite ToSprite()
    {
        using var recorder = new SKPictureRecorder();
        recorder.BeginRecording(SKRect.Create(texture.Width, texture.Height))
            .DrawImage(texture, 0, 0, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return new Sprite(resUrl, new SKSize(texture.Width, texture.Height), recorder.EndRecording());
    }
}
