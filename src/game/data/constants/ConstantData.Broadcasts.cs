/// <summary>Names of the broadcasts. All of them are registered at the start, and upper and lower case count.</summary>
public static partial class ConstantData
{
    public const string REFRESH_BIGMAP = "refresh_bigmap";
    public const string SHOW_TOAST = "show_toast";
    public const string LOGIN_SUCCESS = "login_success";
    public const string ADD_SPECIAL_TROOP = "add_specialTroop";
    public const string REFRESH_REFRESH_MONEY = "refresh_money";
    public const string BUY_SUCCESS = "buy_success";
    public const string REFRESH_REDDOT = "refresh_reddot";
    public const string REFRESH_ACTIVITY_REDDOT = "refresh_activity_reddot";
    public const string GAIN_WAR_PASS_GENERAL = "gain_war_pass_general";
    public const string REFRESH_GFITICON = "refresh_gifticon";
    public const string TECH_HELP = "tech_help";
    public const string Troop_Guide = "troop_guide";
    public const string TroopBack_Guide = "troopback_guide";
    public const string REFRESH_ROULETTEREWARD = "refresh_roulettereward";
    public const string SHOWTIPS = "showtips";
    public const string CLOSE_ROULETTE = "close_roulette";
    public const string CHANGE_PLAYERHEADICON = "change_player_headIcon";
    public const string REFRESH_FIRSTCHARGEDOT = "refresh_firstchargedot";
    public const string SHOWTASKREDPOINT = "showtaskredpoint";
    public const string HIDETASKREDPOINT = "hide_taskredpoint";
    public const string SCROLLTOTARGETPAGE = "scrolltotargetpage";
    public const string REFRESH_SKILLITEM = "refresh_skillitem";
    public const string REFRESH_PROMEDAL = "refresh_promedal";
    public const string REFRESH_KD = "refresh_kd";
    public const string UPDATE_GAMEMODE = "update_gameMode";
    public const string UPDATE_GENERALORTROOPDETAIL = "update_generalOrTroopDetail";
    public const string MESSAGE_REFRESHBIGMAP = "MSG_REFRESH_BIGMAP";
    public const string RemoveGeneral = "RemoveGeneral";
    public const string DeployGeneral = "DeployGeneral";
    public const string RemoveTroop = "RemoveTroop";
    public const string DeployTroop = "DeployTroop";
    public const string CreateTroop = "CreateTroop";
    public const string REFRESHNOVICEPLAYERTASK = "RefreshNovicePlayerData";
}
