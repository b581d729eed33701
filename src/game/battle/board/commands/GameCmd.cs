/// <summary>A command that a unit offers in the command bar.</summary>
/// <param name="cmdTag">The name by which screens and lessons know the command.</param>
/// <param name="cmdName">The key of the text on its button.</param>
/// <param name="cmdIcon">The picture of its button.</param>
public sealed record GameCmd(string cmdTag, string cmdName, string cmdIcon)
{
    /// <summary>
    /// The values, not the constant names, are the keys of mDicCmd, and the two can differ:
    /// CMD_TAG_FANTANKE holds "FANTANK". Each value must be unique, and lookups are case-sensitive.
    /// </summary>
    public const string
        CMD_TAG_INFO = "INFO", CMD_TAG_CHAILEI = "CHAILEI", CMD_TAG_STANDBY = "STANDBY", CMD_TAG_ATTACK = "ATTACK", CMD_TAG_MOVE = "MOVE",
        CMD_TAG_GENERAL = "GENERAL", CMD_TAG_PRODUCT = "PRODUCT", CMD_TAG_FLYCHANGEMODE = "FLYCHANGEMODE", CMD_TAG_BUILD = "BUILD",
        CMD_TAG_KONGTOU = "KONGTOU", CMD_TAG_MICAIFU = "MICAIFU", CMD_TAG_FANTANKE = "FANTANK", CMD_TAG_SANSHE = "SANSHE", CMD_TAG_CURE = "CURE",
        CMD_TAG_GENERAL_SKILL = "GENERAL_SKILL", CMD_TAG_HELP_BUILD = "HELP_BUILD", CMD_TAG_LEGION_SKILL = "LEGION_SKILL";

    /// <summary>
    /// Finds a command by its cmdTag, and also keeps the commands in the order in which they were
    /// added. Only the reference is readonly; the entries could still be changed by any caller.
    /// This initializer runs before the body of the static constructor, which relies on the empty
    /// dictionary being there.
    /// </summary>
    public static readonly OrderedDictionary<string, GameCmd> mDicCmd = [];

    /// <summary>
    /// Runs once, before the first use of mDicCmd or the first new GameCmd. Reading a CMD_TAG
    /// constant does not start it, because constants are compiled into their callers.
    /// </summary>
    static GameCmd()
    {
        // The order of this list becomes the order of the dictionary: INFO gets index 0, MOVE 4
        // and LEGION_SKILL 16. The key is taken from the command itself, so both agree. Add throws
        // on a repeated tag, and the type then fails to initialize.
        foreach (var command in (GameCmd[])[
            new(CMD_TAG_INFO, "key_Info", "UI/common/mission_c/mission_info"),
            new(CMD_TAG_CHAILEI, "key_Defusemine", "UI/common/battle/battle_op_sweep"),
            new(CMD_TAG_STANDBY, "key_Standby", "UI/common/mission_c/mission_standby"),
            new(CMD_TAG_ATTACK, "key_Attack", "UI/common/battle/battle_op_3"),
            new(CMD_TAG_MOVE, "key_Move", "UI/common/battle/battle_op_6"),
            new(CMD_TAG_GENERAL, "key_Ganeral", "UI/common/mission_c/mission_general"),
            new(CMD_TAG_PRODUCT, "key_Produce", "UI/common/mission_c/mission_product"),
            new(CMD_TAG_FLYCHANGEMODE, "key_Swirling", "UI/common/battle/battle_op_16"),
            new(CMD_TAG_BUILD, "key_Build", "UI/common/mission_c/mission_building"),
            new(CMD_TAG_KONGTOU, "key_airdrop", "UI/common/battle/battle_op_airdrop"),
            new(CMD_TAG_MICAIFU, "key_Camouflage", "UI/common/battle/battle_op_15"),
            new(CMD_TAG_FANTANKE, "key_AntiVehicle", "UI/common/battle/battle_op_14"),
            new(CMD_TAG_SANSHE, "key_Scatter", "UI/common/battle/battle_op_24"),
            new(CMD_TAG_CURE, "key_cure", "UI/common/battle/battle_op_heal"),
            new(CMD_TAG_GENERAL_SKILL, "key_general_skill", "UI/common/battle/battle_op_skill"),
            new(CMD_TAG_HELP_BUILD, "key_help_build", "UI/common/battle/battle_op_building"),
            new(CMD_TAG_LEGION_SKILL, "key_legion_skill", "UI/common/mission_c/misssion_pause")]) mDicCmd.Add(command.cmdTag, command);
    }
}
