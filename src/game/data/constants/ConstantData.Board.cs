/// <summary>Names for what the board shows: templates below "Prefabs/", clips of figures, and events within clips.</summary>
public static partial class ConstantData
{
    // Templates of marks on tiles and units.
    public const string m_attackFlag = "attackflag";
    public const string m_assistFlag = "assistflag";
    public const string m_buildFlag = "buildFlag";
    public const string m_moveFlag = "moveflag";
    public const string m_AloneMoveFlag = "alonemoveflag";
    public const string m_bujiFlag = "buji_flag";
    public const string m_shiqiEft = "shiqiFlag";
    public const string occupyflag = "occupyflag";
    public const string m_occupyEffect = "occupy_effect";
    public const string m_shiqiUpEffect = "shiqi_up";
    public const string m_shiqiDownEffect = "shiqi_down";
    public const string HPState = "ui_status_normal";

    // Templates of effects that pass quickly.
    public const string m_eft_wavemov = "sceneEffect/eft_wavemov";
    public const string m_eft_citysmoke = "hitEffect/eft_citysmoke";
    public const string m_spearEffect = "attackEffect/attack_spear";
    public const string m_atk_effectArrow = "attackEffect/attack_arrow";
    public const string m_atk_effectBallista = "attackEffect/attack_ballista";
    public const string m_atk_effectCatapult = "attackEffect/attack_catapult";
    public const string m_atk_effectCavalry = "attackEffect/attack_cavalry";
    public const string m_atk_effectSpear = "attackEffect/attack_spear";
    public const string m_atk_effectSpearthrowing = "attackEffect/attack_spearthrowing";
    public const string m_atk_effectSword = "attackEffect/attack_sword";
    public const string m_hurt_Arrow = "hitEffect/hit_arrow";
    public const string m_hurt_Ballista = "hitEffect/hit_ballista";
    public const string m_hurt_Catapult = "hitEffect/hit_catapult";
    public const string m_hurt_Spear = "hitEffect/hit_spear";
    public const string m_hurt_effectSpearthrowing = "hitEffect/hit_spearthrowing";
    public const string m_hurt_Sword = "hitEffect/hit_sword";
    public const string m_hurt_build_melee = "hitEffect/hit_build_melee";
    public const string mCollapseEffect = "hitEffect/collapse";

    // The name of the object inside a unit that marks it as an objective. It has no template of its own.
    public const string m_missiontarget = "missiontarget";

    // Names of figures' clips. While a unit captures a building, it shows the clip for waiting.
    public const string attackAnimation = "attack";
    public const string moveAnimation = "move";
    public const string dieAnimation = "died";
    public const string standbyAnimation = "standby";
    public const string captureAnimation = "standby";

    // Events within a clip: the damage appears, the attacker's effect starts, the defender's effect starts.
    public const string mShowDamageEventName = "damage";
    public const string mShowAtkEffectEventName = "atk_sfx";
    public const string mShowDefEffectEventName = "def_sfx";
}
