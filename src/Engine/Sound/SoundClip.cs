using Engine.Synthesis;

namespace Engine;

/// <summary>A sound that can be played. Its length is known at once; its samples are made on another thread when first needed.</summary>
public sealed class SoundClip
{
    readonly Lazy<Task<short[][]>> takes;
    int next;

    internal SoundClip(string path, SoundRecipe recipe)
    {
        Path = path;
        Length = recipe.Length();
        takes = new(() => Task.Run(() => Make(recipe)));
    }

    public string Path { get; }

    /// <summary>Seconds at normal pitch.</summary>
    public double Length { get; }

    short[][] Make(SoundRecipe recipe)
    {
        try
        {
            return SoundRenderer.Render(recipe);
        }
        catch (Exception failure)
        {
            Log.Exception(failure, $"Making the sound '{Path}'");
            return [GC.AllocateArray<short>(2, pinned: true)];
        }
    }

    internal Task Render() => takes.Value;

    /// <summary>The samples of one playing, or null while they are being made. Takes follow one another, so none is heard twice in a row.</summary>
    internal short[]? NextTake() => takes.Value is { IsCompletedSuccessfully: true, Result: var made } ? made[next++ % made.Length] : null;
}
