/// <summary>The player's own soldiers in a picture: one of each of his best kinds, all looking to its middle.</summary>
static class ArmyScene
{
    const string Soldier = "Prefabs/account/soldier", Gap = "Prefabs/account/gap";

    /// <summary>Who stands there before the player has an army.</summary>
    static readonly int[] recruits = [1001, 1501, 3001, 1002, 2001];

    /// <summary>Who is drawn small in a picture of people.</summary>
    static bool IsLarge(PiecesConfig row) => TroopCell.ClassOf(row) == pieces_type.pieces_type_navy;

    /// <summary>One of each kind, the most experienced first.</summary>
    public static IEnumerable<PiecesConfig> Best(int count) => SpecialTroopManager.Instance.getAllTroopList()
        .OrderByDescending(static troop => troop.getLevel()).Select(static troop => troop.Row)
        .Concat(recruits.Select(static unit => GameConfigData.mPiecesConfig[unit]))
        .Where(static row => !IsLarge(row)).DistinctBy(static row => row.mIdx).Take(count);

    /// <param name="people">A row; what the picture is about is seen between both halves.</param>
    /// <param name="gap">How wide the middle stays free.</param>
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
