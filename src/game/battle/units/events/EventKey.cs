/// <summary>The names of the values that come with a <see cref="PEvent"/>. Senders and listeners take them from here, so that a misspelt one does not compile.</summary>
public static class EventKey
{
    /// <summary>The unit to which the event happens.</summary>
    public const string Unit = "pieces";

    /// <summary>The unit that begins a move. Only this event writes its name with a capital.</summary>
    public const string MovingUnit = "Pieces";

    /// <summary>The tile where a move shall end.</summary>
    public const string Destination = "destination";

    /// <summary>The id of the tile from which a unit has come.</summary>
    public const string TileLeft = "PreTileId";

    /// <summary>The id of the tile on which the event happens.</summary>
    public const string Tile = "tileId";

    /// <summary>The unit that attacks, also when it is struck back.</summary>
    public const string Attacker = "attacker";

    /// <summary>The unit or building that is attacked or built.</summary>
    public const string Target = "target";

    /// <summary>True when a skill began the attack, not a command. Also the value of <see cref="Reason"/> for damage by a skill.</summary>
    public const string BySkill = "isskill";

    /// <summary>True when the attacker has moved in this turn.</summary>
    public const string HasMoved = "hasMove";

    /// <summary>The strength that a unit loses.</summary>
    public const string Damage = "damage";

    /// <summary>What did the damage: <see cref="BySkill"/> or <see cref="ByAttack"/>. Missing for anything else.</summary>
    public const string Reason = "reason";

    /// <summary>The value of <see cref="Reason"/> for damage by an attack.</summary>
    public const string ByAttack = "attack";

    /// <summary>The whole attack, an <see cref="atkInfo"/>.</summary>
    public const string Attack = "info";

    /// <summary>The unit that has died.</summary>
    public const string Dead = "die";

    /// <summary>The unit that has killed another. Missing when the dead unit was carried.</summary>
    public const string Killer = "killer";

    /// <summary>Seconds until the object of a dead unit is gone.</summary>
    public const string SecondsToStay = "destorydelay";

    /// <summary>The unit that captures a building.</summary>
    public const string Occupier = "occupier";

    /// <summary>The captured building.</summary>
    public const string Occupied = "occupied";

    /// <summary>The country, player and side that owned a captured building before.</summary>
    public const string OldCountry = "oldcountry", OldPlayer = "oldplayer", OldSide = "oldcamp";

    /// <summary>The unit that carries another.</summary>
    public const string Carrier = "loader";

    /// <summary>The value that has changed: the <see cref="FormulaType"/> that stands for it.</summary>
    public const string Attribute = "attribute";

    /// <summary>True when this turn brings income and repairs.</summary>
    public const string BringsIncome = "canAddRes";

    /// <summary>The old and the new unit when a troop boards a ship or lands. Each change creates a new unit.</summary>
    public const string UnitBefore = "piecesOld", UnitAfter = "piecesNew";
}
