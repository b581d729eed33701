using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Game.Tests;

/// <summary>Static state outlives a world. What changes must be put back by its class's Reset, or one battle would leak into the next.</summary>
[Collection(Worlds.Name)]
public sealed class StaticStateTests
{
    /// <summary>Plays a battle and compares all static state with that of a new world. This finds a Reset that forgets a field.</summary>
    [Fact]
    public void A_battle_leaves_nothing_behind_for_the_next_world()
    {
        var before = Fresh();
        using (var game = new Headless(seed: 3))
        {
            Entrance.Open(game.World, new StartWish(Level: "Level_307", Player: "chapter3"));
            game.RunUntil(() => game.World.Find<ui_deployTroop>() != null);
            for (var press = 0; press < 6; press++)
            {
                game.Press(Key.Enter);
                game.Run(0.5f);
            }
        }
        Assert.Equal(before, Fresh());

        static string[] Fresh()
        {
            using var game = new Headless();
            return
            [
                .. from type in typeof(Entrance).Assembly.GetTypes()
                   where !type.IsDefined(typeof(CompilerGeneratedAttribute)) && !type.ContainsGenericParameters
                   from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                   where !field.IsLiteral && !field.IsDefined(typeof(ThreadStaticAttribute))
                   let value = field.GetValue(null) switch { null => "nothing", ICollection list => list.Count, IConvertible value => value, var other => other.GetType().Name }
                   select $"{type.Name}.{field.Name} = {value}",
            ];
        }
    }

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

    /// <summary>
    /// True when a static field can change. A collection that begins empty is there to be filled; one that begins with contents is a list
    /// of constants.
    /// </summary>
    static bool CanChange(FieldInfo field) =>
        !field.IsLiteral && !field.Name.StartsWith('<') && !field.IsDefined(typeof(ThreadStaticAttribute))
        && (!field.IsInitOnly || field.GetValue(null) is ICollection { Count: 0 } and not Array);
}
