/// <summary>
/// The names of all broadcasts. Upper and lower case count. Every name that is declared here is registered when the game starts,
/// so a new one needs only its own line.
/// </summary>
public static partial class ConstantData
{
    // This list must stand before the names, since each name adds itself to it.
    static readonly List<string> broadcasts = [];

    /// <summary>The names of all broadcasts.</summary>
    public static IReadOnlyList<string> Broadcasts => broadcasts;

    /// <summary>
    /// Gives the name back unchanged, so that one declaration both sets the field and enters the
    /// name in the list. It runs while the static fields of the class get their values. Nothing
    /// here looks for duplicates: a name declared twice would stand in the list twice.
    /// </summary>
    static string Broadcast(string name)
    {
        // C# runs static initializers in the order of the text only within one file. A name
        // declared in another part of this partial class could come here before the list exists,
        // and the failure on null would make the whole class unusable.
        broadcasts.Add(name);
        return name;
    }

    /// <summary>
    /// The names are static readonly because a const cannot call Broadcast and so would never reach
    /// the list. For the same reason they cannot serve as case labels or default arguments.
    /// </summary>
    [Outside] public static readonly string REFRESH_BIGMAP = Broadcast("refresh_bigmap");
    [Outside] public static readonly string SHOW_TOAST = Broadcast("show_toast");
    [Outside] public static readonly string LOGIN_SUCCESS = Broadcast("login_success");
    [Outside] public static readonly string ADD_SPECIAL_TROOP = Broadcast("add_specialTroop");
    /// <summary>
    /// The text, not the field's name, is what gets registered, and the two can differ: here the
    /// text has "refresh" only once.
    /// </summary>
    public static readonly string REFRESH_REFRESH_MONEY = Broadcast("refresh_money");
    public static readonly string BUY_SUCCESS = Broadcast("buy_success");
    public static readonly string REFRESH_REDDOT = Broadcast("refresh_reddot");
    public static readonly string REFRESH_ACTIVITY_REDDOT = Broadcast("refresh_activity_reddot");
    public static readonly string GAIN_WAR_PASS_GENERAL = Broadcast("gain_war_pass_general");
    public static readonly string REFRESH_GFITICON = Broadcast("refresh_gifticon");
    [Outside] public static readonly string TECH_HELP = Broadcast("tech_help");
    [Outside] public static readonly string Troop_Guide = Broadcast("troop_guide");
    [Outside] public static readonly string TroopBack_Guide = Broadcast("troopback_guide");
    public static readonly string REFRESH_ROULETTEREWARD = Broadcast("refresh_roulettereward");
    public static readonly string SHOWTIPS = Broadcast("showtips");
    [Outside] public static readonly string CLOSE_ROULETTE = Broadcast("close_roulette");
    public static readonly string CHANGE_PLAYERHEADICON = Broadcast("change_player_headIcon");
    public static readonly string REFRESH_FIRSTCHARGEDOT = Broadcast("refresh_firstchargedot");
    [Outside] public static readonly string SHOWTASKREDPOINT = Broadcast("showtaskredpoint");
    [Outside] public static readonly string HIDETASKREDPOINT = Broadcast("hide_taskredpoint");
    public static readonly string SCROLLTOTARGETPAGE = Broadcast("scrolltotargetpage");
    public static readonly string REFRESH_SKILLITEM = Broadcast("refresh_skillitem");
    public static readonly string REFRESH_PROMEDAL = Broadcast("refresh_promedal");
    public static readonly string REFRESH_KD = Broadcast("refresh_kd");
    public static readonly string UPDATE_GAMEMODE = Broadcast("update_gameMode");
    public static readonly string UPDATE_GENERALORTROOPDETAIL = Broadcast("update_generalOrTroopDetail");
    /// <summary>
    /// A different broadcast from REFRESH_BIGMAP above: the texts are "MSG_REFRESH_BIGMAP" and
    /// "refresh_bigmap", so the list holds both.
    /// </summary>
    public static readonly string MESSAGE_REFRESHBIGMAP = Broadcast("MSG_REFRESH_BIGMAP");
    public static readonly string RemoveGeneral = Broadcast("RemoveGeneral");
    public static readonly string DeployGeneral = Broadcast("DeployGeneral");
    public static readonly string RemoveTroop = Broadcast("RemoveTroop");
    public static readonly string DeployTroop = Broadcast("DeployTroop");
    public static readonly string CreateTroop = Broadcast("CreateTroop");
    public static readonly string NEW_DAY = Broadcast("new_day");
    /// <summary>
    /// The text ends in "Data" where the field ends in "TASK", so searching for one does not find
    /// the other.
    /// </summary>
    public static readonly string REFRESHNOVICEPLAYERTASK = Broadcast("RefreshNovicePlayerData");
}
