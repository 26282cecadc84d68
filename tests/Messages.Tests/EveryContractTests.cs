/*
 * Finds all exported message types by reflection and tests them in loops, so a new contract is
 * covered without a change here. Fill and Value call each other to build a message with something
 * in each member, down through nested messages, lists and maps. The filled message then goes
 * through the wire format and through JSON, and must come back the same from both.
 */
using System.Collections;
using System.Reflection;
using ProtoBuf;

namespace Messages.Tests;

/// <summary>What holds for each of the several hundred contracts, checked on all of them at once.</summary>
public class EveryContractTests
{
    static readonly Type[] Contracts =
        [.. typeof(MessageBytes).Assembly.GetExportedTypes().Where(type => type.IsAssignableTo(typeof(IExtensible)))];

    [Fact]
    public void ANewMessageIsEmptyOnTheWireAndHasNoNullTextOrList()
    {
        // If the search found nothing, the loops would pass without having tested anything.
        Assert.True(Contracts.Length > 800);
        foreach (var type in Contracts)
        {
            var message = Create(type);
            Assert.True(MessageBytes.Write(message).Length == 0, $"{type} writes a default");
            foreach (var property in type.GetProperties())
                if (property.PropertyType == typeof(string) || IsList(property.PropertyType))
                    Assert.True(property.GetValue(message) != null, $"{type}.{property.Name} starts as null");
        }
    }

    [Fact]
    public void FieldNumbersAreUnique()
    {
        foreach (var type in Contracts)
        {
            // Each public property must carry a ProtoMember attribute; one without it ends the
            // test with a null reference.
            var numbers = type.GetProperties().Select(property => property.GetCustomAttribute<ProtoMemberAttribute>()!.Tag).ToList();
            Assert.True(numbers.Distinct().Count() == numbers.Count, $"{type} uses a number twice");
        }
    }

    [Fact]
    public void AFilledMessageSurvivesWireAndDevice()
    {
        // The type is known only at run time, so the generic method is closed for each type below.
        // Finding it by name alone needs Read to have a single overload.
        var read = typeof(MessageBytes).GetMethod(nameof(MessageBytes.Read))!;
        foreach (var type in Contracts)
        {
            var message = Fill(type, seed: 1);
            var bytes = MessageBytes.Write(message);
            var text = MessageJson.Write<object>(message);

            var fromWire = read.MakeGenericMethod(type).Invoke(null, [new ReadOnlyMemory<byte>(bytes)])!;
            // Compares the JSON of both messages, which covers nested ones too.
            Assert.Equal(text, MessageJson.Write(fromWire));

            var fromDevice = (IExtensible)System.Text.Json.JsonSerializer.Deserialize(text, type, MessageJson.Options)!;
            // The bytes include the undeclared field, so JSON has to carry that along as well.
            Assert.Equal(bytes, MessageBytes.Write(fromDevice));
        }
    }

    static IExtensible Create(Type type) => (IExtensible)Activator.CreateInstance(type)!;

    /// <summary>
    /// Byte arrays and strings can be enumerated too, but each is a single value on the wire.
    /// </summary>
    static bool IsList(Type type) => type != typeof(byte[]) && type != typeof(string) && type.IsAssignableTo(typeof(IEnumerable));

    /// <summary>A message with a value of its own in each member, and one field that no contract declares.</summary>
    static IExtensible Fill(Type type, int seed)
    {
        var message = Create(type);
        foreach (var property in type.GetProperties())
            property.SetValue(message, Value(property.PropertyType, seed++));
        // No contract may declare number 999, or this would no longer be an unknown field.
        Extensible.AppendValue(message, 999, seed);
        return message;
    }

    /// <summary>
    /// Picks values that a careless format would lose: negative numbers, the ends of the 64-bit
    /// range, fractions and a zero byte.
    /// </summary>
    static object Value(Type type, int seed)
    {
        if (type == typeof(string)) return $"text {seed}";
        if (type == typeof(bool)) return true;
        if (type == typeof(int)) return -seed;
        if (type == typeof(long)) return long.MinValue + seed;
        if (type == typeof(ulong)) return ulong.MaxValue - (ulong)seed;
        if (type == typeof(float)) return seed + 0.1f;
        if (type == typeof(double)) return seed + 0.1;
        if (type == typeof(byte[])) return new byte[] { 0, (byte)seed };
        // GetValues sorts by the unsigned value, so negative ones come last: of -1, 0 and 1 it is
        // -1.
        if (type.IsEnum) return Enum.GetValues(type).Cast<object>().Last(); // a negative number where there is one
        // What is left is a nested message. This relies on no contract containing itself, for that
        // would recurse without end.
        if (!IsList(type)) return Fill(type, seed);

        var items = Activator.CreateInstance(type)!;
        var parts = type.GetGenericArguments();
        // A map gets one entry and a list two different ones, so that a lost or reordered item
        // shows.
        if (items is IDictionary map)
            map.Add(Value(parts[0], seed), Value(parts[1], seed));
        else
            for (var i = 0; i < 2; i++)
                ((IList)items).Add(Value(parts[0], seed + i));
        return items;
    }
}
