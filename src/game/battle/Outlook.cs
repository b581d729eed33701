/// <summary>
/// What the player may know of a battle before it begins: the armies of both sides, and the room for his ships. Units in ambush and those that come later are
/// left out.
/// </summary>
/// <param name="Ours">The units that the level gives to the player, those of his allies, and his own troops as far as they are known.</param>
/// <param name="Ground">The tiles where the player can place his own troops.</param>
sealed record Outlook(OutlookSide Ours, OutlookSide Enemies, SetupGround Ground)
{
    /// <summary>Below this <see cref="Balance"/> the enemies count as the stronger side.</summary>
    public const float Even = 0.9f;

    /// <summary>The most enemies that a star or an objective wants beaten; 0 if none counts them.</summary>
    public int Wanted { get; init; }

    /// <summary>True when the player will meet more enemies than the card counts: some lie in ambush, come later or will be recruited.</summary>
    public bool MoreCome { get; init; }

    /// <summary>The number of enemies that the player reads: those who are there, but never fewer than he is asked to beat.</summary>
    public int EnemiesNamed => Math.Max(Enemies.Units.Count, Wanted);

    /// <summary>True when the number of enemies is only a rough one.</summary>
    public bool IsRough => MoreCome || Wanted > Enemies.Units.Count;

    /// <summary>How many times as strong as the enemies our side is. Ground, walls, skills and whoever comes later are not in it.</summary>
    public float Balance => WorthOf(Ours) / Math.Max(WorthOf(Enemies), 1);

    /// <summary>True for a sea battle: more than half of the enemies are ships, and there is room for ships of the player.</summary>
    public bool IsAtSea => Ground.ShipPlaces > 0 && 2 * Enemies.Units.Count(static unit => unit.IsShip) > Enemies.Units.Count;

    /// <summary>What a side is worth in this battle.</summary>
    float WorthOf(OutlookSide side) => IsAtSea ? side.Units.Sum(static unit => unit.WorthAtSea) : side.Worth;

    /// <summary>The soldiers and ships that stand on the board when the battle begins, with their tiles. Those in ambush are left out, because the player must not know of them.</summary>
    static IEnumerable<(BoardTile Tile, PiecesData Unit)> Known(BoardData level) =>
        from tile in level.mTiles.Values from unit in tile.mPieces
        where unit.mPlayerId >= 0 && !unit.m_ishide && World.Current.Figures.OfTroop(unit.mPiecesIdx) != null
        select (tile, unit);

    /// <param name="battle">The battle, if its difficulty raises the levels of the units; null if nothing does.</param>
    public static Outlook Of(BoardData level, BattleStart? battle = null)
    {
        var side = level.getUserCampId();
        var armies = Known(level).ToLookup(known => known.Unit.mCampId == side, known => UnitOf(known.Unit, known.Tile));
        return new(new([.. armies[true]]), new([.. armies[false]]), SetupGround.Of(level))
        {
            Wanted = WantedIn(level, battle?.Row?.mTaskIds ?? []),
            MoreCome = Reinforcements.AreWithEnemies(level, battle?.Mode ?? GameMode.GAME_MODE_MISSION),
        };

        OutlookUnit UnitOf(PiecesData unit, BoardTile tile)
        {
            var (isUsers, isOurs, kind) = (unit.mPlayerId == level.m_UserPlayerId, unit.mCampId == side, GameConfigData.mPiecesConfig[unit.mPiecesIdx]);
            var raised = battle == null ? 0 : GlobalBuffManager.GetFixedLevel(battle, isOurs ? GlobalBuffManager.RanksOfFriends : GlobalBuffManager.RanksOfEnemies);
            // The player's research also makes the units stronger that the level lends him, and a general whom he owns has the higher of both levels.
            var (learnt, ownLevel) = isUsers ? (ScienceManager.getScienceLevelVal(kind.mType), GeneralManager.Instance.getGeneralById(unit.m_GeneralId)?.Level ?? 0) : default;
            var isInTransport = tile.IsSea && !OutlookUnit.Sails(kind);
            return new(kind, unit.countryIdx, unit.m_rank + raised + learnt)
            {
                Player = isUsers ? Global.invalid : unit.mPlayerId,
                General = (unit.m_GeneralId, Math.Max(unit.m_GeneralLevl, ownLevel)),
                IsInTransport = isInTransport,
                Part = (isOurs ? 1 : level.mEnemyHpPecent) * (isInTransport ? SetupGround.Afloat : 1),
            };
        }
    }

    /// <summary>The most enemies that one of these stars, a side objective or an objective wants beaten.</summary>
    static int WantedIn(BoardData level, IEnumerable<int> stars) => new[]
    {
        from id in stars let star = GameConfigData.mLevelTasks[id] where star.mType == level_task.level_task_killed select star.mValue[0],
        from task in level.mBranchTask where task.m_taskType == BranchTask.BranchTask_KillNumInTurn select task.mTargetNum,
        from task in level.m_GameTask where task.m_taskType is GameMianTask.GameMianTask_KillEnemyReachToNum or GameMianTask.GameMianTask_KillReachToNum select task.KillEnemyValue,
    }.SelectMany(static wanted => wanted).DefaultIfEmpty().Max();

    /// <summary>The same battle with those of the player's own troops that find a place on the field.</summary>
    /// <param name="strength">Tells the strength that a troop has left, from 0 to 1.</param>
    public Outlook With(IEnumerable<SpecialTroop> troops, Func<SpecialTroop, float> strength) => With(Ground.Fill(troops, strength));

    /// <summary>The same battle with the player's own troops at these places.</summary>
    public Outlook With(IEnumerable<SetupGround.Post> posts)
    {
        return this with { Ours = new([.. Ours.Units, .. posts.Select(UnitOf)]) };

        OutlookUnit UnitOf(SetupGround.Post post)
        {
            var unit = new OutlookUnit(post.Troop.Row, (int)post.Troop.m_countryId, post.Troop.getLevel()) { Part = post.Part, IsInTransport = post.IsInTransport };
            // A general who already leads a unit of the level counts only there.
            return GeneralManager.Instance.getGeneralById(LegionManager.Instance.GetGeneralIdByTroopId(post.Troop.m_idx)) is { } general && Ours.Units.All(lent => lent.General.Id != general.m_idx)
                ? unit with { General = (general.m_idx, general.Level) } : unit;
        }
    }
}

/// <summary>The army of one side before a battle.</summary>
sealed record OutlookSide(IReadOnlyList<OutlookUnit> Units)
{
    /// <summary>What all units together are worth in a fight.</summary>
    public float Worth { get; } = Units.Sum(static unit => unit.Worth);

    /// <summary>The level of the unit in the middle when all stand in the order of their levels. A few veterans do not make an army strong.</summary>
    public int Level => Units.Select(static unit => unit.Level).Order().ElementAtOrDefault(Units.Count / 2);

    /// <summary>A unit of the most common kind; null if there are none.</summary>
    public OutlookUnit? Usual => Units.GroupBy(static unit => unit.Kind).MaxBy(static kind => kind.Count())?.First();

    /// <summary>Picks some units that represent the army, the most common kinds first.</summary>
    public IEnumerable<OutlookUnit> Pick(int count)
    {
        OutlookUnit[] order = [.. Units.GroupBy(static unit => unit.Kind).OrderByDescending(static kind => kind.Count()).SelectMany(static kind => kind)];
        count = Math.Min(count, order.Length);
        for (var i = 0; i < count; i++) yield return order[(2 * i + 1) * order.Length / (2 * count)];
    }
}

/// <summary>Somebody who stands on the field when the battle begins.</summary>
/// <param name="Rank">The unit's level, counted from 0.</param>
sealed record OutlookUnit(PiecesConfig Kind, int Country, int Rank)
{
    /// <summary>The part of its value that a unit which cannot strike ships has in a sea battle, as trial fights have shown.</summary>
    const float Ashore = 0.5f;

    /// <summary>The number of the computer player who has the unit; -1 if the user has it.</summary>
    public int Player { get; init; } = Global.invalid;

    /// <summary>The id of the general who leads the unit, or -1, and his level.</summary>
    public (int Id, int Level) General { get; init; } = (Global.invalid, 0);

    /// <summary>The part of its full value with which the unit begins: less if it is wounded or in a transport ship.</summary>
    public float Part { get; init; } = 1;

    /// <summary>True when the unit begins in a transport ship, from which any soldiers can strike ships.</summary>
    public bool IsInTransport { get; init; }

    /// <summary>The level as the player reads it.</summary>
    public int Level => Rank + 1;

    /// <summary>What the unit is worth in a fight, with its level, its general and its player's sciences.</summary>
    public float Worth => SpecialTroop.WorthOf(Kind, Rank, Player) * (1 + Talent) * Part;

    /// <summary>What the unit is worth in a sea battle, where foot and horse ashore can strike only few of the enemies.</summary>
    public float WorthAtSea => Worth * (IsInTransport || Global.haveBit((int)Pfunction.Pfunction_atkNavy, Kind.mFunction) ? 1 : Ashore);

    /// <summary>What the general adds to attack and defence, as a part of them.</summary>
    float Talent => GameConfigData.mGeneralDatas.TryGetValue(General.Id, out var general) ? Math.Min(general.getCoeByPieceType(Kind.mType, General.Level) / 100, 1) : 0;

    public bool IsShip => Sails(Kind);

    internal static bool Sails(PiecesConfig kind) => GameConfigData.isPieceTypeOf(pieces_type.pieces_type_navy, kind);
}
