/// <summary>Draws the player's own soldiers into a picture: one of each of his best kinds, all looking to the middle.</summary>
static class ArmyScene
{
    const string Soldier = "Prefabs/account/soldier", Gap = "Prefabs/account/gap";

    /// <summary>The units that are shown while the player has too few troops of his own.</summary>
    static readonly int[] recruits = [1001, 1501, 3001, 1002, 2001];

    /// <summary>True for ships. They would be drawn too small in a picture of soldiers.</summary>
    static bool IsLarge(PiecesConfig row) => TroopCell.ClassOf(row) == pieces_type.pieces_type_navy;

    /// <summary>One of each kind of the player's troops, the most experienced first.</summary>
    public static IEnumerable<PiecesConfig> Best(int count) => SpecialTroopManager.Instance.getAllTroopList()
        .OrderByDescending(static troop => troop.getLevel()).Select(static troop => troop.Row)
        .Concat(recruits.Select(static unit => GameConfigData.mPiecesConfig[unit]))
        .Where(static row => !IsLarge(row)).DistinctBy(static row => row.mIdx).Take(count);

    /// <param name="people">The row of soldiers. The subject of the picture stands between its two halves.</param>
    /// <param name="gap">The width that stays free in the middle.</param>
    public static void Fill(SceneObject people, int count, float gap = 0)
    {
        foreach (var (place, row) in Best(count).Index())
        {
            if (place == (count + 1) / 2 && gap > 0) World.Current.Create(Gap, people)!.Box!.Width = gap;
            var soldier = World.Current.Create(Soldier, people)!;
            soldier.Get<FigureGraphic>()!.Mirror = place >= (count + 1) / 2;
            soldier.Get<LargeTroop>()!.Show(row);
        }
    }
}
