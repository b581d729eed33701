/*
 * Turns the condition configured for an effect into a number to which HeldSkills.Share adds 1
 * before multiplying the effect's value by it. The check goes through two switches: the first
 * holds conditions that can be met without a unit on the other side, the second those that compare
 * with or look at that unit, and a missing target ends the check between them. Strength, morale
 * and tile come from the Fight passed in, while generals, functions and turn data are read from
 * the units themselves.
 */
using static vorn.Common.SkillTrigger;

/// <summary>Checks the condition of an effect, and how many times the effect counts.</summary>
static class Situations
{
    /// <summary>
    /// Callers add 1, so -1 makes the effect worth 0. The cases that count units rely on this: a
    /// count of 0 minus 1 already means that the condition is not met.
    /// </summary>
    const int Not = -1;

    /// <param name="target">The unit on the other side of the event, if there is one.</param>
    /// <param name="fight">The attack for which the condition is checked. Both units are taken as they would be in it.</param>
    /// <returns>-1 if the condition is not met. Otherwise how often the effect counts beyond the first time, so 0 means once.</returns>
    public static int isSkillTriggerCmpt(SkillFramConfig frame, PiecesLogic user, PiecesLogic? target, int level, in Fight fight)
    {
        if (frame.hasTrigger(skillTrigger_none)) return 0;
        var own = fight.Of(user);
        switch ((SkillTrigger)frame.m_effectCondition)
        {
            case skillTrigger_targetTerrainType:
                return When(StandsOn(Types("terrain"), own));
            case skillTrigger_moraleHighThan:
                return When(own.Morale >= Scaled("moraleThreshold"));
            case skillTrigger_frientType:
                return When(Friends(user, fight) >= 1);
            case skillTrigger_surroundMorale:
                // The fight is copied because a lambda cannot capture an "in" parameter. Three
                // friends with enough morale give 2, so a value of 5 adds 15.
                var (least, sides) = (Scaled("moraleThreshold"), fight);
                return fight.FriendsAround(user, (int)Scaled("range")).Count(friend => sides.Of(friend).Morale >= least) - 1;
            case skillTrigger_surroundEnemyHaveFunction:
                return fight.EnemiesAround(user, (int)Scaled("range")).Count(enemy => enemy.hasFunction((Pfunction)Plain("functionID"))) - 1;
            case skillTrigger_NotAttackInTurn:
                return When(!user.IsAttacked || user.IsStandby);
            // A move of 4 tiles gives 3, so the effect counts four times. Math.Max keeps a moved
            // unit whose TilesMoved is 0 from getting -1, which would mean that the condition is
            // not met.
            case skillTrigger_moveDistanceInTurn:
                // The distance counts only in the unit's own turn, not when it is attacked later.
                return !own.HasMoved || !own.IsElsewhere && (user.PreTileId == Global.invalid || !HasTurn(user)) ? Not : Math.Max(own.TilesMoved - 1, 0);
            case skillTrigger_unMoveInTurn:
                // This is not the exact opposite of the case above: a unit whose PreTileId is its
                // present tile counts as unmoved, and whose turn it is plays no part.
                return When(!own.HasMoved || !own.IsElsewhere && (user.PreTileId == Global.invalid || user.PreTileId == user.getTileId()));
            case skillTrigger_selfIsAppointPieceId:
                return When(Types("unitID").Contains(user.PiecesIdx));
            case skillTrigger_InBuild:
                return When(IsBuiltOn(own.Tile));
            case skillTrigger_HPLessThenVal:
                // The comparison is strict here and in the next case, so a strength equal to the
                // threshold meets neither.
                return When(Share(own) < Scaled("hpThreshold"));
            case skillTrigger_HPHighThenVal:
                return When(Share(own) > Scaled("hpThreshold"));
            case skillTrigger_surrounMoreThanTwoPiece:
                return When(Friends(user, fight) >= 2);
            case skillTrigger_surroundTargetPiece:
                return Friends(user, fight) - 1;
            case skillTrigger_selfRangefriendHaveGeneral:
                return fight.FriendsAround(user, (int)Plain("range")).Count(static friend => friend.GeneralIdx >= 0) - 1;
            case skillTrigger_targetHasGeneral:
                // An effect aimed at the unit itself can be met by the user's own general, even
                // with no target. So this case must come before the null check.
                return When(target is { GeneralIdx: >= 0 } || frame.m_targetCamp == (int)SelectCamp.SelectCamp_self && user.GeneralIdx >= 0);
        }
        if (target == null) return Not;
        var other = fight.Of(target);
        switch ((SkillTrigger)frame.m_effectCondition)
        {
            case skillTrigger_tHaveAppointFunction or skillTrigger_targetHaveAppointFunction:
                return When(target.hasFunction((Pfunction)Plain("functionID")));
            case skillTrigger_moraleThanMe:
                // Without a "range" key the distance does not matter.
                return When(other.Morale < own.Morale && (frame.m_conditionValue?.ContainsKey("range") != true || fight.Distance(user, target) <= Scaled("range")));
            case skillTrigger_targetOverBuilding:
                return When(IsBuiltOn(other.Tile));
            case skillTrigger_HPMoreThenTaregt:
                return When(other.Strength < own.Strength);
            case skillTrigger_HPLessThenTaregt:
                return When(own.Strength < other.Strength);
            case skillTrigger_surrounEnemyPiece:
                return fight.FriendsAround(target, 1).Count - 1;
            case skillTrigger_calcuWithDis:
                // A target 3 tiles away gives 2, so the effect counts three times. A distance of 0
                // still counts once.
                return Math.Max(fight.Distance(user, target) - 1, 0);
            case skillTrigger_targetMoreLessThenVal:
                return When(other.Morale < Scaled("moraleThreshold"));
            case skillTrigger_targetIsAppointPieceId:
                return When(Types("unitID").Contains(target.PiecesIdx));
            case skillTrigger_enemyHpPecentLessThenVal:
                return When(Percent(other) < Scaled("hpThreshold"));
            case skillTrigger_selfHpPercentHOvertopValue:
                return When(Percent(own) > Percent(other));
            case skillTrigger_selfAndTargetHpPercentLessthanValue:
                // Comparing the larger percentage is enough to make sure that both units are at or
                // below the threshold.
                return When(Math.Max(Percent(own), Percent(other)) <= Scaled("hpThreshold"));
            case skillTrigger_selfNearWithTarget:
                return When(fight.Distance(user, target) == 1);
            default:
                World.Current.Log.Warning($"筛选条件 {frame.m_effectCondition}");
                return Not;
        }

        float Plain(string key) => frame.m_conditionValue?.TryGetValue(key, out var value) == true ? value.Float : 0;

        // Levels start at 0, so the first level gets the plain value. A base of 50 with a step of
        // 10 gives 70 at level 2.
        float Scaled(string key) => Plain(key) + (frame.m_conditionValueUp?.TryGetValue(key, out var step) == true ? step.Float * level : 0);

        IReadOnlyList<int> Types(string key) => frame.m_conditionValue?.TryGetValue(key, out var value) == true ? value.Ints : [];

        // The fight is passed in because a local function cannot capture the outer "in" parameter.
        int Friends(PiecesLogic unit, in Fight at)
        {
            var types = Types("friendType");
            return at.FriendsAround(unit, 1).Count(friend => SkillTargets.IsOneOf(types, friend));
        }

        // With "valueType" 0 the condition compares the strength itself, with 1 its percentage of the full strength.
        float Share(in Fighter fighter) => Plain("valueType") == 0 ? fighter.Strength : Percent(fighter);
    }

    static int When(bool isSo) => isSo ? 0 : Not;

    /// <summary>
    /// The result is on a scale of 100, as thresholds compared with it must be: 30 of 40 gives 75.
    /// </summary>
    static float Percent(in Fighter fighter) => fighter.Strength * 100 / fighter.Unit.getMaxHp();

    static bool HasTurn(PiecesLogic unit) => unit.mBoardLogic.CurRoundPlayerId == unit.PlayerId;

    static bool IsBuiltOn(BoardTileLogic? tile) => tile?.mPiecesLogic.Exists(static unit => unit.isBuildPiece()) == true;

    static bool StandsOn(IReadOnlyList<int> ground, in Fighter fighter)
    {
        // The last entry of the tile's pieces is taken as the ground. Without a tile or pieces, no
        // ground fits.
        if (fighter.Tile?.mTile.mPieces is not [.., var bottom]) return false;
        var type = GameConfigData.mPiecesConfig[bottom.mPiecesIdx].mType;
        // If the last piece is not a map piece, a list that starts with -1 accepts it. Otherwise
        // it must be the fighter itself, which then counts as standing on land.
        if (!GameConfigData.isPieceTypeOf(type, pieces_type.pieces_type_map)) return ground is [-1, ..] || bottom == fighter.Unit.mPiecesData && ground.Contains((int)pieces_type.piece_type_land);
        foreach (var kind in ground)
            if (GameConfigData.isPieceTypeOf(type, (pieces_type)kind)) return true;
        return false;
    }
}
