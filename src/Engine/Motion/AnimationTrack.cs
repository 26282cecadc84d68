/*
 * Parses one Track element into keys in order of time, and answers which value holds at a given
 * time. The constructor throws FormatException on bad input, which Animation reports, so a
 * finished track has at least one key. AnimationLayer calls At whenever it shows a time, and
 * matches Ids to carry values over from one animation to the next.
 */
using System.Numerics;

namespace Engine;

/// <summary>One value of one object over time.</summary>
sealed class AnimationTrack
{
    readonly record struct Key(float Time, AnimatedValue Value, Ease Ease);

    /// <summary>The same for all tracks that lead the same value.</summary>
    public readonly string Id;
    public readonly string Object, Place;
    public readonly ValueAccess Access;
    readonly Key[] keys;
    readonly Curve[]? curves;

    public AnimationTrack(Animation.Attributes attributes, string place)
    {
        Place = place;
        Object = attributes.Get("object") ?? "";
        var name = attributes.Get("value") ?? "";
        // Lower case, because ValueAccess.Find takes "Scale" and "scale" for the same entry.
        Id = $"{Object}:{name.ToLowerInvariant()}";
        Access = ValueAccess.Find(name);
        if (Object == "" && Access.SwitchesObject) throw new FormatException("an animation can't switch its own object, only those below");
        var ease = attributes.Get("ease", Ease.InOutSine);
        keys = [.. (attributes.Get("keys") ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries).Select(text => Read(text, ease))];
        if (keys.Length == 0) throw new FormatException("keys: write 'time value; time value; ...'");
        for (var i = 1; i < keys.Length; i++)
            if (keys[i].Time < keys[i - 1].Time) throw new FormatException($"keys: {keys[i].Time} comes after {keys[i - 1].Time}");
        if (!attributes.Get("smooth", false)) return;
        // One curve for each part of the vector; At then leaves the keys' eases unused.
        curves = [.. Enumerable.Range(0, 4).Select(part => Curve.Through([.. keys.Select(key => (key.Time, key.Value.Numbers[part]))]))];
    }

    public float Length => keys[^1].Time;

    Key Read(string text, Ease ease)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // In "0.15 1.08 OutQuad" the last part is the key's own ease; "0.1 true" has only two
        // parts, so "true" stays the value.
        if (parts.Length > 2 && char.IsLetter(parts[^1][0]) && Enum.TryParse<Ease>(parts[^1], ignoreCase: true, out var own)) (ease, parts) = (own, parts[..^1]);
        if (parts.Length < 2) throw new FormatException($"keys: '{text.Trim()}' should be a time and a value");
        return new(ValueReader.Numbers(parts[0], 1)[0], Access.Read(string.Join(' ', parts[1..])), ease);
    }

    public AnimatedValue At(float time)
    {
        // Stops at the first key later than time. Of two keys at one time the second wins, and the
        // division below never meets a zero span.
        var next = 0;
        while (next < keys.Length && keys[next].Time <= time) next++;
        if (next == 0) return keys[0].Value;
        var from = keys[next - 1];
        if (next == keys.Length) return from.Value;
        if (curves != null) return new(new(curves[0].At(time), curves[1].At(time), curves[2].At(time), curves[3].At(time)));
        var to = keys[next];
        return from.Value with { Numbers = Vector4.Lerp(from.Value.Numbers, to.Value.Numbers, to.Ease.At((time - from.Time) / (to.Time - from.Time))) };
    }
}
