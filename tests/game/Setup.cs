using System.Runtime.CompilerServices;

namespace Game.Tests;

static class Setup
{
    [ModuleInitializer]
    internal static void Register() => Entrance.Register();
}

/// <summary>The game has one running world at a time, so tests that open one run one after the other.</summary>
[CollectionDefinition(Name, DisableParallelization = true)]
public sealed class Worlds
{
    public const string Name = "worlds";
}
