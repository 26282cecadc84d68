/*
 * Turns text from animation files and the values of live objects into one common form,
 * AnimatedValue, so that tracks can blend them without knowing their types. ValueAccess.Find picks
 * the access for a name: a fixed entry for the object itself, or one built for a component's
 * member. AnimationTrack uses Read for its keys; AnimationLayer calls Get for the value to start
 * from, and Setter once per target for the action it then calls with each new value.
 */
using System.Numerics;

namespace Engine;

/// <summary>Numbers, which run from key to key, or anything else, which changes at its key.</summary>
readonly record struct AnimatedValue(Vector4 Numbers, object? Thing = null);

/// <summary>How animations read and change one kind of value, such as "scale" or "Image.fillAmount".</summary>
sealed class ValueAccess
{
    /// <summary>
    /// Found without regard to case, and before a name is split at its dot. The entries x, y and
    /// rotation carry their number in X, and setting them leaves the rest of the box's vector as it
    /// is.
    /// </summary>
    static readonly Dictionary<string, ValueAccess> places = new(StringComparer.OrdinalIgnoreCase)
    {
        ["position"] = Place(2, static box => new(box.AnchoredPosition, 0, 0), static (box, to) => box.AnchoredPosition = new(to.X, to.Y)),
        ["x"] = Place(1, static box => new(box.AnchoredPosition.X), static (box, to) => box.AnchoredPosition = box.AnchoredPosition with { X = to.X }),
        ["y"] = Place(1, static box => new(box.AnchoredPosition.Y), static (box, to) => box.AnchoredPosition = box.AnchoredPosition with { Y = to.X }),
        ["size"] = Place(2, static box => new(box.SizeDelta, 0, 0), static (box, to) => box.SizeDelta = new(to.X, to.Y)),
        ["scale"] = Place(2, static box => new(box.Scale, 0), static (box, to) => box.Scale = new(to.X, to.Y, box.Scale.Z)),
        ["rotation"] = Place(1, static box => new(box.Rotation.Z), static (box, to) => box.Rotation = box.Rotation with { Z = to.X }),
        ["active"] = Thing(null, Member.Find(typeof(SceneObject), nameof(SceneObject.ActiveSelf))!),
    };

    /// <summary>Null where it belongs to the object itself.</summary>
    public Type? Component { get; private init; }

    /// <summary>
    /// Find hands out the table's own instance, so comparing references is enough.
    /// </summary>
    public bool SwitchesObject => this == places["active"];

    public required Func<string, AnimatedValue> Read { get; init; }
    /// <summary>
    /// Takes the SceneObject where Component is null, otherwise a component of that type; Setter
    /// expects the same.
    /// </summary>
    public required Func<object, AnimatedValue> Get { get; init; }

    /// <summary>Gives what sets the value of one object: without a look-up, and without boxes for properties.</summary>
    public required Func<object, Action<AnimatedValue>> Setter { get; init; }

    public static ValueAccess Find(string name)
    {
        if (places.TryGetValue(name, out var place)) return place;
        if (name.Split('.') is not [var component, var memberName])
            throw new FormatException($"value: '{name}' is neither Component.Member nor one of {string.Join(", ", places.Keys)}");
        var type = ComponentTypes.Find(component) ?? throw new FormatException($"there is no component {component}");
        var member = Member.Find(type, memberName) ?? throw new FormatException($"{component} has no public field or property {memberName}");
        if (member.Type == typeof(float)) return Numbers<float>(type, member, static value => new(value), static to => to.X);
        // Between keys the value moves in whole steps; a half goes to the even number, so 2.5
        // gives 2.
        if (member.Type == typeof(int)) return Numbers<int>(type, member, static value => new(value), static to => (int)MathF.Round(to.X));
        if (member.Type == typeof(Vector2)) return Numbers<Vector2>(type, member, static value => new(value, 0, 0), static to => new(to.X, to.Y));
        if (member.Type == typeof(Vector3)) return Numbers<Vector3>(type, member, static value => new(value, 0), static to => new(to.X, to.Y, to.Z));
        if (member.Type == typeof(Vector4)) return Numbers<Vector4>(type, member, static value => value, static to => to);
        if (member.Type == typeof(Color)) return Numbers<Color>(type, member, static value => new(value.R, value.G, value.B, value.A), static to => new(to.X, to.Y, to.Z, to.W));
        return Thing(type, member);
    }

    /// <summary>
    /// Where the text yields a single number, numbers[^1] is that same one, so "1.08" for scale
    /// sets both X and Y to 1.08.
    /// </summary>
    static ValueAccess Place(int count, Func<Box, Vector4> get, Action<Box, Vector4> set) => new()
    {
        Read = text => ValueReader.Numbers(text, count) is var numbers ? new(new(numbers[0], numbers[^1], 0, 0)) : default,
        Get = node => new(get(((SceneObject)node).Box)),
        Setter = node => to => set(((SceneObject)node).Box, to.Numbers),
    };

    static ValueAccess Numbers<T>(Type type, Member member, Func<T, Vector4> toNumbers, Func<Vector4, T> fromNumbers) => new()
    {
        Component = type,
        Read = text => new(toNumbers((T)ValueReader.Read(typeof(T), text)!)),
        Get = component => new(toNumbers((T)member.Get(component)!)),
        Setter = component =>
        {
            // A field has no property setter to bind, so each change goes through Member, which
            // takes the value as an object.
            if (type.GetProperty(member.Name)?.SetMethod is not { } setter) return to => member.Set(component, fromNumbers(to.Numbers));
            // The delegate is bound to this one component, so every target needs its own. T must
            // be the property's exact type, which Find has checked.
            var set = setter.CreateDelegate<Action<T>>(component);
            return to => set(fromNumbers(to.Numbers));
        },
    };

    static ValueAccess Thing(Type? type, Member member) => new()
    {
        Component = type,
        Read = text => new(default, ValueReader.Read(member.Type, text)),
        Get = target => new(default, member.Get(target)),
        Setter = target =>
        {
            var shown = member.Get(target);
            return to =>
            {
                // Compares references, not values: a key's Thing is read once, so the same object
                // comes back on every step and the member is set only when another key takes over.
                if (ReferenceEquals(shown, to.Thing)) return;
                member.Set(target, shown = to.Thing);
            };
        },
    };
}
