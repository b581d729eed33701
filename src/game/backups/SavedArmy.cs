/// <summary>An army as it was saved: enough to recognise it by.</summary>
/// <param name="Leader">The picture of the general whose face the player wears.</param>
/// <param name="Troops">One of each kind, the best first.</param>
/// <param name="Saved">When it last changed by play.</param>
/// <param name="Past">Where it comes from.</param>
public sealed record SavedArmy(int Level, int Stars, double PlayTime, string Leader, IReadOnlyList<PiecesConfig> Troops, (int Silver, int Gold) Purse, DateTime Saved, ArmyPast Past)
{
    const int Shown = 5;

    /// <summary>The small picture for an army that cannot be read.</summary>
    public const string NoFace = "general/0.head";

    /// <summary>The small picture of the general whose face the player wears now.</summary>
    public static string Face => $"general/{PlayerData.mPlayerHeadIconId}.head";

    /// <summary>The army that stands here, as it is now.</summary>
    public static SavedArmy Here => Of(World.Current.Clock.Now);

    /// <summary>The army in a file that was checked.</summary>
    /// <param name="saved">When it was backed up or kept. Files of older games tell no other time.</param>
    public static SavedArmy In(byte[] save, DateTime saved) => PlayerData.LookInto(save, () => Of(saved));

    static SavedArmy Of(DateTime saved) => new(
        PlayerData.getPlayerLevel(),
        PlayerData.getStarNum(),
        PlayerData.m_playTime,
        GameConfigData.mGeneralDatas[PlayerData.mPlayerHeadIconId].m_icon,
        [.. BestKinds().Take(Shown)],
        (PlayerData.Money, PlayerData.Medal),
        ArmyMarks.Changed?.LocalDateTime ?? saved,
        ArmyMarks.Present);

    /// <summary>The kinds of the troops that march by land, the best first.</summary>
    static IEnumerable<PiecesConfig> BestKinds() =>
        from troop in SpecialTroopManager.Instance.getAllTroopList().OrderByDescending(static troop => troop.getLevel()).DistinctBy(static troop => troop.Row.mIdx)
        where TroopCell.ClassOf(troop.Row) != pieces_type.pieces_type_navy
        select troop.Row;
}
