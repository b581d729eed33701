using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle;

/// <summary>When the first click on an enemy only asks whether the player means it.</summary>
[Collection(Worlds.Name)]
public sealed class RashBlowTests : IDisposable
{
    const int Own = 4002, Beside = 4003, Away = 4004;

    readonly Battlefield field = new();

    public void Dispose() => field.Dispose();

    /// <summary>The enemy answers with about 30. That is half of what hurt archers have left, but only a deadly answer concerns hand-to-hand fighters.</summary>
    [Theory]
    [InlineData(Archer, 100, null)]
    [InlineData(Archer, 50, "key_answerHalves")]
    [InlineData(Archer, 10, "key_answerKills")]
    [InlineData(Sword, 50, null)]
    [InlineData(Sword, 10, "key_answerKills")]
    public void An_answer_that_costs_too_much(int kind, int strength, string? warning)
    {
        var unit = field.Place(kind, User, Own);
        field.Place(Sword, Enemy, Beside);
        unit.setHp(strength);
        Assert.Equal(warning, RashBlow.WhyRash(unit, field[Beside], field[Own]));
    }

    /// <summary>A garrison would have to leave its village to strike.</summary>
    [Theory]
    [InlineData(GameMianTask.GameMianTask_protectedTargetsAll, BranchTask.BranchTask_none, true)]
    [InlineData(GameMianTask.GameMianTask_protectedTargets, BranchTask.BranchTask_none, true)]
    [InlineData(GameMianTask.GameMianTask_clearEnemy, BranchTask.BranchTask_SaveAllBuildInTurn, true)]
    [InlineData(GameMianTask.GameMianTask_occupyTargets, BranchTask.BranchTask_Occupy, false)]
    public void A_garrison_that_would_leave_its_post(GameMianTask aim, BranchTask sideTask, bool asks)
    {
        const int rounds = 8;
        var (place, unit) = (field.Place(Village, User, Own), field.Place(Sword, User, Own));
        field.Place(Sword, Enemy, Away);
        var data = field.Board.mBoardData;
        (data.m_GameTask, data.mBranchTask) = ([new() { m_taskType = aim, m_TurnNum = rounds, m_objList = [place] }], [new() { m_taskType = sideTask, m_TurnNum = rounds, m_objList = [place] }]);
        unit.FindRangeFrom(field[Own]);
        var from = unit.PlaceToStrike(field[Away]);
        Assert.Equal((asks, null), (RashBlow.WhyRash(unit, field[Away], from) != null, RashBlow.WhyRash(unit, field[Away], field[Own])));

        // Whoever has clicked the place himself is not asked, nor is anybody when the time to hold it is over.
        unit.mDecisionMoveTarget = from;
        Assert.Null(RashBlow.WhyRash(unit, field[Away], from));
        unit.mDecisionMoveTarget = null;
        data.m_trunData.m_RoundCount = rounds + 2;
        Assert.Null(RashBlow.WhyRash(unit, field[Away], from));
    }

    /// <summary>Four units are named. As soon as no more are left than have to survive, none may leave its tile unasked.</summary>
    [Theory]
    [InlineData(GameMianTask.GameMianTask_ReachToTargetPoint, 4, false)]
    [InlineData(GameMianTask.GameMianTask_ReachToTargetPoint, 3, true)]
    [InlineData(GameMianTask.GameMianTask_protectedTargets, 2, false)]
    [InlineData(GameMianTask.GameMianTask_protectedTargets, 1, true)]
    [InlineData(GameMianTask.GameMianTask_movetToDestination, 4, true)]
    public void Who_is_indispensable(GameMianTask aim, int left, bool asks)
    {
        PiecesLogic[] units = [.. Enumerable.Range(0, 4).Select(place => field.Place(Sword, User, 2002 + place))];
        var task = new GameTaskData { m_taskType = aim };
        // Three tiles for four units: the repeated one says that one unit may stay away.
        task.Name([.. units.Select(static unit => unit.m_guid)], [6001, 6002, 6003, 6003]);
        task.m_objList = [.. units];
        field.Board.mBoardData.m_GameTask = [task];
        foreach (var unit in units[left..]) unit.piecesDie(null);
        Assert.Equal(asks ? "key_lostWithUnit" : null, RashBlow.WhatLeavingRisks(units[0], field[Away]));
        task.m_TurnNum = GameTaskData.MetInTime;
        Assert.Null(RashBlow.WhatLeavingRisks(units[0], field[Away]));
    }

    /// <summary>Whoever is sure to beat the last enemy wins with that, so nothing can happen to the unit any more.</summary>
    [Theory]
    [InlineData(1, false, null)]
    [InlineData(1, true, "key_lostWithUnit")]
    [InlineData(100, false, "key_lostWithUnit")]
    public void The_last_blow_of_an_indispensable_unit(int strength, bool hasFriend, string? warning)
    {
        var (unit, enemy) = (field.Place(Sword, User, Own), field.Place(Sword, Enemy, Away));
        if (hasFriend) field.Place(Sword, Enemy, 2002);
        field.Board.mBoardData.m_GameTask =
            [new() { m_taskType = GameMianTask.GameMianTask_clearEnemy }, new() { m_taskType = GameMianTask.GameMianTask_protectedTargets, m_isFailCondition = true, m_objList = [unit] }];
        enemy.setHp(strength);
        unit.FindRangeFrom(field[Own]);
        Assert.Equal(warning, RashBlow.WhyRash(unit, field[Away], unit.PlaceToStrike(field[Away])));
    }

    /// <summary>What weapons reach in the fog is not in sight. The answer is the same for an empty tile, a hidden enemy and a building, so it reveals nobody.</summary>
    [Theory]
    [InlineData(Archer, 2, "key_notInSight")]
    [InlineData(Archer, 3, "key_outOfReach")]
    [InlineData(Sword, 2, "key_outOfReach")]
    [InlineData(Tower, 2, "key_notInSight")]
    [InlineData(Tower, 3, null)]
    public void A_place_in_the_fog(int kind, int distance, string? answer)
    {
        var (unit, place) = (field.Place(kind, User, Own), field[Own + distance]);
        place.mTile.MiWuCount = 0;
        foreach (var hidden in (ReadOnlySpan<int>)[0, Sword, Tower, Village])
        {
            var there = hidden > 0 ? field.Place(hidden, Enemy, Own + distance) : null;
            place.openMiWu();
            if (there?.isBuildPiece() == false) there.hide();
            Assert.Equal(answer == null ? null : Msg.getMsgByKey(answer), unit.WhyNoBlow(place));
            there?.removeWithoutDie("");
        }
        unit.IsMoved = unit.IsAttacked = true;
        Assert.Null(unit.WhyNoBlow(place));
    }

    /// <summary>All that is out of reach gets the same answer, so that a town in the fog does not betray its owner. The player's own places are chosen at once.</summary>
    [Theory]
    [InlineData(0, 0, false, true)]
    [InlineData(Village, Enemy, false, true)]
    [InlineData(Village, User, false, false)]
    [InlineData(Town, Enemy, true, true)]
    public void A_place_out_of_reach(int kind, int owner, bool isInFog, bool isRefused)
    {
        const int far = 4008;
        var unit = field.Place(Sword, User, Own);
        if (kind > 0) field.Place(kind, owner, far);
        if (isInFog) field[far].mTile.MiWuCount = 0;
        unit.FindRangeFrom(field[Own]);
        Assert.Equal(isRefused, unit.WhyNoBlow(field[far]) != null);
        unit.IsMoved = true;
        Assert.Null(unit.WhyNoBlow(field[far]));
    }
}
