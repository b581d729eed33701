/// <summary>An army as it was saved: enough to recognise it by.</summary>
/// <param name="Leader">The picture of the general whose face the player wears.</param>
/// <param name="Troops">One of each kind, the best first.</param>
/// <param name="Content">All that the player has, without what changes by itself or stays with a computer: the time played, habits, what he was taught.</param>
public sealed record SavedArmy(int Level, int Stars, double PlayTime, string Leader, IReadOnlyList<PiecesConfig> Troops, (int Silver, int Gold) Purse, DateTime Saved, byte[] Content)
{
    const int Shown = 5;

    /// <summary>The army that stands here, as it is now.</summary>
    public static SavedArmy Here => Of(File.Exists(PlayerData.SavePath) ? File.GetLastWriteTime(PlayerData.SavePath) : World.Current.Clock.Now);

    /// <summary>The army in a file that was checked.</summary>
    public static SavedArmy In(byte[] save, DateTime saved) => PlayerData.LookInto(save, () => Of(saved));

    static SavedArmy Of(DateTime saved) => new(PlayerData.getPlayerLevel(), PlayerData.getStarNum(), PlayerData.m_playTime, GameConfigData.mGeneralDatas[PlayerData.mPlayerHeadIconId].m_icon,
        [.. SpecialTroopManager.Instance.getAllTroopList().OrderByDescending(static troop => troop.getLevel()).Select(static troop => troop.Row).Where(static row => TroopCell.ClassOf(row) != pieces_type.pieces_type_navy).DistinctBy(static row => row.mIdx).Take(Shown)], (PlayerData.Money, PlayerData.Medal), saved, ContentNow());

    static byte[] ContentNow()
    {
        var (played, habits, taught) = (PlayerData.m_playTime, PlayerData.HabitsInFile, PlayerData.teachedPoint.ToArray());
        (PlayerData.m_playTime, PlayerData.HabitsInFile) = (0, default);
        PlayerData.teachedPoint.Clear();
        var content = PlayerData.ToImage();
        (PlayerData.m_playTime, PlayerData.HabitsInFile) = (played, habits);
        PlayerData.teachedPoint.AddRange(taught);
        return content;
    }
}
