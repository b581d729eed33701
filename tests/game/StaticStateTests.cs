using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Game.Tests;

/// <summary>Static state outlives a world. What changes must be put back by its class's Reset, or one battle would leak into the next.</summary>
public sealed class StaticStateTests
{
    [Fact]
    public void Every_class_with_state_has_a_reset()
    {
        var without = from type in typeof(Entrance).Assembly.GetTypes()
                      where !type.IsDefined(typeof(CompilerGeneratedAttribute)) && !type.ContainsGenericParameters
                      where type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly).Any(CanChange)
                      where type.GetMethod("Reset", BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly, []) == null
                      select type.FullName;
        Assert.Empty(without);
    }

    /// <summary>A collection that begins empty is there to be filled; one that begins with contents is a list of constants.</summary>
    static bool CanChange(FieldInfo field) =>
        !field.IsLiteral && !field.Name.StartsWith('<') && !field.IsDefined(typeof(ThreadStaticAttribute))
        && (!field.IsInitOnly || field.GetValue(null) is ICollection { Count: 0 } and not Array);
}
