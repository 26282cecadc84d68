using System.Numerics;
using Engine;

namespace WordSort.Tests;

public sealed partial class SValueTests
{
    [Fact]
    public void Plain_objects_become_values_by_their_type()
    {
        Assert.Equal(SValue.eType.Int32, SValueUtility.ToSValue((short)5).Type);
        Assert.Equal(3, SValueUtility.ToSValue(3.9, doubleAsInt: true).GetInt());
        Assert.Equal(SValue.eType.Nil, SValueUtility.FromBoxed(game).Type);
        Assert.Same(game, SValueUtility.ToSValue(game).ToObject());
        Assert.Equal(5L, SValueUtility.ToValue<long>(5L));
        Assert.Throws<InvalidCastException>(() => SValueUtility.ToValue<long>(5));
    }
}
