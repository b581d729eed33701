namespace Game.Tests.Battle;

/// <summary>The button "Place all" sets up an army as a good officer would. "lab place" tries it on every board.</summary>
[Collection(Worlds.Name)]
public sealed class FormationTests
{
    [Fact]
    public void Ships_go_to_water_and_others_ashore_nobody_stands_alone_and_foot_and_horse_face_the_enemy() => Assert.Empty(Lab.PlacedArmy.Try(every: 8));
}
