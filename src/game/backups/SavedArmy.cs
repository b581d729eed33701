/// <summary>A short description of a saved army, by which the player recognises it.</summary>
/// <param name="Chapter">The furthest chapter that is open, counted from 1.</param>
/// <param name="Leader">The path of the portrait that stands for the player.</param>
/// <param name="Head">The path of the same portrait for small places.</param>
/// <param name="Troops">The best kinds of troops in the army, the best first.</param>
/// <param name="Saved">When the army was last changed by playing.</param>
/// <param name="Past">The past of the army, which tells how it is related to others.</param>
public sealed record SavedArmy(
    int Level, int Stars, int Chapter, double PlayTime, string Leader, string Head, IReadOnlyList<PiecesConfig> Troops, (int Silver, int Gold) Purse, DateTime Saved, ArmyPast Past)
{
    const int Shown = 5;

    /// <summary>The small picture for an army that cannot be read.</summary>
    public const string NoFace = "general/0.head";

    /// <summary>The small portrait that stands for the player now.</summary>
    public static string Face => $"general/{PlayerData.mPlayerHeadIconId}.head";

    /// <summary>The player's present army. A turn in its saved battle counts as playing, too.</summary>
    public static SavedArmy Here => Of(World.Current.Clock.Now, PendingBattle.Files().Select(File.GetLastWriteTime).DefaultIfEmpty().Max());

    /// <summary>The chapter as the map names it, with its number, such as "IV The Road to Sunrise".</summary>
    public string ChapterName => $"{NumberText.Roman(Chapter)} {GameConfigData.mChapterData[Chapter].mName}";

    /// <summary>The army in a file. The file must have been checked.</summary>
    /// <param name="saved">When the army was backed up or kept. It counts for files of older versions, which do not say when the army was last changed.</param>
    public static SavedArmy In(byte[] save, DateTime saved) => PlayerData.LookInto(save, () => Of(saved));

    static SavedArmy Of(DateTime saved, DateTime fought = default) => new(
        PlayerData.getPlayerLevel(),
        PlayerData.getStarNum(),
        PlayerData.getLastChapterIdx(),
        PlayerData.m_playTime,
        GameConfigData.mGeneralDatas[PlayerData.mPlayerHeadIconId].m_icon,
        Face,
        [.. BestKinds().Take(Shown)],
        (PlayerData.Money, PlayerData.Medal),
        (ArmyMarks.Changed?.LocalDateTime ?? saved) is var changed && fought > changed ? fought : changed,
        ArmyMarks.Present);

    /// <summary>The kinds of the army's troops, the best first. Ships are left out.</summary>
    static IEnumerable<PiecesConfig> BestKinds() =>
        from troop in SpecialTroopManager.Instance.getAllTroopList().OrderByDescending(static troop => troop.getLevel()).DistinctBy(static troop => troop.Row.mIdx)
        where TroopCell.ClassOf(troop.Row) != pieces_type.pieces_type_navy
        select troop.Row;
}
