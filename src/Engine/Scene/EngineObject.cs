using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>What can be destroyed: scene objects and their components. A reference to a destroyed one stays readable but is gone.</summary>
public abstract class EngineObject
{
    static int lastId;

    /// <summary>Unique for the whole run.</summary>
    public int Id { get; } = Interlocked.Increment(ref lastId);

    internal bool Gone { get; set; }

    /// <summary>Takes it out of the scene at once; its destruction hooks run at the end of the frame.</summary>
    public abstract void Destroy();

    /// <summary>As <see cref="Destroy"/>, with the destruction hooks inside this call.</summary>
    public abstract void DestroyNow();
}

public static class Existence
{
    public static bool Alive([NotNullWhen(true)] this EngineObject? thing) => thing is { Gone: false };

    /// <summary>The thing, or null when it was destroyed: so that ?. and ?? work.</summary>
    public static T? OrNull<T>(this T? thing) where T : EngineObject => thing is { Gone: false } ? thing : null;
}
