/// <summary>The card at the pointer: it tells about the tile below it without a click.</summary>
public sealed partial class GameUI
{
    [Control("Canvas/pointerCard")] PointerCard pointerCard = null!;

    /// <param name="deed">What a click on the tile would do.</param>
    /// <param name="from">The tile from which the chosen unit would attack; null if a click would not attack.</param>
    internal void TellOf(BoardTileLogic? tile, TapDeed deed, BoardTileLogic? from)
    {
        var chosen = from == null ? null : mBoardLogic.CurSelectedTile?.Chosen;
        // After a click that did nothing the card at the pointer appears at once, because the player wants to know why.
        pointerCard.Tell(tile == null ? "" : string.Join("\n", LinesOf(tile, deed, from)), tile, from, isAnswer: chosen != null && mBoardLogic.RashBlow.IsAsked(chosen, tile!, from));
    }

    IEnumerable<string> LinesOf(BoardTileLogic tile, TapDeed deed, BoardTileLogic? from)
    {
        var (seen, chosen) = (SeenOn(tile), mBoardLogic.CurSelectedTile?.Chosen);
        return [.. seen == null ? [] : LinesOf(seen, tile, chosen, isTarget: from != null), .. LinesOfPlace(tile, seen, chosen, isTarget: from != null), .. LinesOfDeed(tile, deed, from, chosen)];
    }

    /// <summary>Tells about the unit on the tile: its name and strength, what acts on it, and what it can do.</summary>
    /// <param name="isTarget">True when a click would attack the unit. How far it can move is left out then.</param>
    IEnumerable<string> LinesOf(PiecesLogic unit, BoardTileLogic tile, PiecesLogic? chosen, bool isTarget)
    {
        // For a building, the line about the ground names its kind.
        var sort = unit.isBuildPiece() || unit.ShownName == unit.ConfigData.mName ? "" : unit.ConfigData.mName;
        yield return WordList.Parts(Parties.NameOf(unit), sort, Parties.LeaderOf(unit)) + StrengthOf(unit);
        if (mBoardLogic.Harms.Of(unit) is { } harm) yield return HarmCards.WordsOf(harm);
        foreach (var influence in LinesOfInfluences(unit)) yield return influence;
        if (!unit.IsAi() && unit.bufflogic.Danger(unit) is { } danger) yield return WordList.Parts(danger.Name, Msg.getMsgByKey("key_mayFallNext", unit.ShownName));
        if (chosen != null && chosen.AssistTiles.Contains(tile)) yield return SupportFrom(tile, chosen);
        if (unit.IsConstructing) yield return WorkOf(unit);
        // Say whether the unit can still move or still attack in this turn. Engines that never move are left out.
        var hasHalfATurn = unit.IsAttacked != unit.IsMoved && unit.getMoveDistance() > 0 && mBoardLogic.isContainsPieces(unit);
        if (hasHalfATurn) yield return Msg.getMsgByKey(unit.IsMoved ? "key_mayStillStrike" : "key_mayStillMarch");
        foreach (var about in WordsOfBuilding(unit, isTarget)) yield return about;
        if (tile.isInFog() && MustBeBeatenDown(unit)) yield return Msg.getMsgByKey("key_strikeInSight");
        if (tile.mPiecesLogic is [_, { Shoots: true } tower, ..] && tower != unit) yield return $"{tower.ShownName}: {BlowWords(tower)}";
        if (!isTarget && !unit.isBuildPiece() && unit.PieceCampId != mBoardLogic.getUserCamp())
        {
            var reach = Msg.getMsgByKey("key_enemyReach", $"{unit.getMoveDistance() / Global.mDefaultMoveCost}", $"{unit.getAttackDistance()}");
            yield return WordList.Parts(reach, unit.StaysToShoot ? Msg.getMsgByKey("key_noShotAfterMarch") : "");
        }
        if (chosen != null && !chosen.IsAi() && chosen.IsHelplessAgainst(unit)) yield return Msg.getMsgByKey("key_cannotStrikeShips", chosen.ShownName);
    }

    /// <summary>Tells about the ground, and what the objectives ask for on this tile.</summary>
    IEnumerable<string> LinesOfPlace(BoardTileLogic tile, PiecesLogic? seen, PiecesLogic? chosen, bool isTarget)
    {
        var (kind, affects) = GroundOf(tile);
        if (mBoardLogic.ObjectiveSigns.HidingPlaces.Contains(tile)) yield return Msg.getMsgByKey("key_hidesHere");
        foreach (var (sought, round) in mBoardLogic.LastSeen.On(tile)) yield return Msg.getMsgByKey("key_lastSeenHere", Parties.NameOf(sought), round);
        if (!kind.mName.Equals(seen?.ShownName, StringComparison.Ordinal))
        {
            var isClosed = kind == tile.mTile.Ground && chosen != null && seen == null && IsClosedTo(chosen, kind);
            yield return NameOfGround(tile, kind) + (isClosed ? $"  {Msg.getMsgByKey("key_noWay", chosen!.ShownName)}" : Bonus(affects, seen ?? chosen));
        }
        if (!isTarget && PlaceBelow(tile) is { } place && place.ShownName != kind.mName && MustBeBeatenDown(place)) yield return WayToTake(place);
        if (mBoardLogic.MeantToReach(tile) is { Length: > 0 } travellers) yield return Msg.getMsgByKey("key_goalOf", travellers);
    }

    /// <summary>Tells what a click on the tile would do, and what that would cost.</summary>
    IEnumerable<string> LinesOfDeed(BoardTileLogic tile, TapDeed deed, BoardTileLogic? from, PiecesLogic? chosen)
    {
        if (deed is TapDeed.Aim or TapDeed.Go or TapDeed.GoAndAttack && TowersOver(from ?? tile) is { Length: > 0 } towers) yield return Msg.getMsgByKey("key_towersReach", towers);
        if (deed is TapDeed.Aim or TapDeed.Go && chosen != null)
        {
            // Boarding a ship or landing takes the whole turn, so the cost of the tile is of no interest.
            if (PiecesExtendSeaLandChange.IsWillSeaLandChange(chosen, tile)) yield return Msg.getMsgByKey(tile.IsSea() ? "key_goesAboard" : "key_lands");
            else if (chosen is { StaysToShoot: true, IsAttacked: false }) yield return Msg.getMsgByKey("key_noShotAfterMarch");
            else if (deed == TapDeed.Aim) yield return Msg.getMsgByKey("key_tileCost", $"{chosen.MovementTo(tile)}", $"{chosen.getMoveDistance()}");
        }
        if (tile == mBoardLogic.CurSelectedTile && tile.BuildingBelow is { } below && below != chosen) yield return Msg.getMsgByKey("key_clickAgain", below.ShownName);
        if (deed == TapDeed.Go) yield return Msg.getMsgByKey("key_clickGoes");
        else if (deed is TapDeed.GoAndAttack or TapDeed.Attack)
        {
            foreach (var luck in LuckOf(chosen!, tile, from)) yield return luck;
            if (WarningsOf(chosen!, tile, from) is { Length: > 0 } warnings) yield return warnings;
            if (mBoardLogic.RashBlow.IsAsked(chosen!, tile, from)) yield return Msg.getMsgByKey("key_clickStrikesAnyway");
            else if (!RashBlow.IsRash(chosen!, tile, from)) yield return Msg.getMsgByKey(deed == TapDeed.Attack ? "key_clickStrikes" : "key_clickGoesAndStrikes");
        }
    }

    /// <summary>What the green frame around a friend means: how much he adds to the attack of the chosen unit.</summary>
    static string SupportFrom(BoardTileLogic friend, PiecesLogic attacker) => Msg.getMsgByKey("key_supports", string.Join(", ", attacker.HelpFrom(friend).Select(static isPincer => isPincer
        ? Msg.getMsgByKey("key_doesCritical", PercentText.Signed(Global.GetScatterParamWhole(ScatterParamType.pincer_factor_critical)))
        : Msg.getMsgByKey("key_doesDamage", PercentText.Signed(Global.Whole(Global.GetScatterParamValue(ScatterParamType.keydata_flank_factor) * 100))))));

    /// <summary>What a unit builds, or that a building is not finished, and for how many turns.</summary>
    static string WorkOf(PiecesLogic unit) => WordList.Parts(
        unit.isBuildPiece() ? Msg.getMsgByKey("key_beingBuilt") : Msg.getMsgByKey("key_builds", unit.Site?.ShownName ?? ""), Msg.getMsgByKey("key_turnsLeft", NumberText.Of(unit.TurnsOfWorkLeft)));

    /// <summary>Explains the percentages above attacker and target: one line for each blow that luck can change.</summary>
    static IEnumerable<string> LuckOf(PiecesLogic unit, BoardTileLogic tile, BoardTileLogic? from)
    {
        if (tile.getAttackAblePieces(unit) is not { } target) return [];
        var blow = unit.previewAttack(target, from);
        return new[] { Words("key_luckOfBlow", blow.Luck, 0), Words("key_luckOfAnswer", blow.AnswerLuck, blow.AfterMiss.Chance) }.Where(static words => words.Length > 0);

        static string Words(string key, Luck luck, int afterMiss)
        {
            var (critical, miss, second) = (Chance("key_chanceCritical", luck.CriticalChance), Chance("key_chanceMiss", luck.MissChance), Chance("key_chanceSecond", luck.SecondChance));
            var chances = WordList.Parts(critical, Chance("key_chanceAfterMiss", afterMiss), miss, second);
            return chances.Length > 0 ? Msg.getMsgByKey(key, chances) : "";
        }

        static string Chance(string key, int percent) => percent > 0 ? Msg.getMsgByKey(key, PercentText.Of(percent)) : "";
    }

    /// <summary>Dangers of an attack that the numbers above both units do not show.</summary>
    static string WarningsOf(PiecesLogic unit, BoardTileLogic tile, BoardTileLogic? from)
    {
        if (tile.getAttackAblePieces(unit) is not { } target) return "";
        var blow = unit.previewAttack(target, from);
        var warnings = new[] { blow.IsPincer ? "key_inPincer" : null, RashBlow.WhatAnswerCosts(unit, blow), RashBlow.WhatLeavingRisks(unit, from) };
        return string.Join("  ", warnings.OfType<string>().Select(Msg.getMsgByKey));
    }

    /// <summary>The enemy towers that can shoot at a unit on this tile.</summary>
    string TowersOver(BoardTileLogic place) => string.Join(", ", PieceManager.mInstance!.getEnemy(mBoardLogic.getUserPlayerId())
        .Where(tower => tower.Shoots && tower.mBoardTileLogic is { } own && mBoardLogic.getDistanceByTile(own.mTile, place.mTile) <= tower.getAttackDistance())
        .GroupBy(static tower => tower.ShownName).Select(static same => same.Count() > 1 ? $"{same.Key} {NumberText.Times(same.Count())}" : same.Key));

    static string BlowWords(PiecesLogic tower) =>
        $"{Msg.getMsgByKey("key_attack")} {(int)PiecesExtendWarValueCalc.getActualCombatAtk(tower, null, Fight.None)}  {Msg.getMsgByKey("key_AttackRange")} {tower.getAttackDistance()}";

    /// <summary>What a building does, and how it can be captured.</summary>
    /// <param name="isTarget">True when a click would attack the building.</param>
    IEnumerable<string> WordsOfBuilding(PiecesLogic building, bool isTarget)
    {
        if (!building.isBuildPiece()) yield break;
        var isOurs = building.PieceCampId == mBoardLogic.getUserCamp();
        if (building.Shoots) yield return BlowWords(building);
        if (mBoardLogic.IsMoneyOfUse)
            foreach (var (_, material, name) in TopBar.gathered)
                if (building.getProductedMaterial(material) is > 0 and var income) yield return TopBar.IncomeWords(name, income);
        if (isOurs && building.hasFunction(Pfunction.Pfunction_cure))
            yield return Msg.getMsgByKey("key_healsBeside", NumberText.Of((int)Global.GetScatterParamValue(ScatterParamType.city_supply_hp_value)));
        if (!isOurs && building is { IsTown: false } && building.getMaxHp() > 1 && building.getCurHp() <= 1 && mBoardLogic.Harms.Of(building) == null)
            yield return WordList.Parts(mBoardLogic.Gates.IsDeserted(building) ? Msg.getMsgByKey("key_undefended") : "", Msg.getMsgByKey("key_firstBlow"));
        var isBarrier = !building.Shoots && building.ConfigData.mCostMove >= PiecesConfig.Impassable;
        if (isBarrier) yield return Msg.getMsgByKey(isOurs ? "key_wallOwn" : "key_wallOthers");
        // A barricade only blocks the way and is not worth capturing, unless it is an objective.
        if (isOurs || !building.CanBeCaptured() || isBarrier && mBoardLogic.ObjectiveSigns.Of(building) == ObjectiveSign.None) yield break;
        if (MustBeBeatenDown(building))
        {
            // Do not explain how to capture a town while a click would attack it: that comes later.
            if (building.IsTown && mBoardLogic.Gates.WillOpen(building)) yield return Msg.getMsgByKey("key_gatesWillOpen");
            else if (!isTarget || !building.IsTown) yield return WayToTake(building);
            if (!building.IsTown) yield break;
        }
        yield return Msg.getMsgByKey("key_takenBy");
        if (mBoardLogic.CurSelectedTile?.Chosen is { } chosen && !chosen.IsAi() && !chosen.isBuildPiece() && !chosen.TakesPlaces) yield return Msg.getMsgByKey("key_takenNotBy", chosen.ShownName);
    }

    bool MustBeBeatenDown(PiecesLogic building) => building.PieceCampId != mBoardLogic.getUserCamp() && building.CanBeCaptured() && building.getMaxHp() > 0 && building.CanBeAttacked();

    /// <summary>How to capture a building that must be beaten first. A town is then still there and can be entered; a camp is destroyed.</summary>
    static string WayToTake(PiecesLogic building) => Msg.getMsgByKey(building.IsTown ? "key_takeAfterFight" : "key_takenByFight");

    /// <summary>The name of the ground. If the battle is about a building here, its own name and strength are named, too, even while a unit stands in it.</summary>
    static string NameOfGround(BoardTileLogic tile, PiecesConfig kind) =>
        PlaceBelow(tile) is { } place && place.ConfigData == kind ? (place.ShownName == kind.mName ? kind.mName : WordList.Parts(place.ShownName, kind.mName)) + StrengthOf(place) : kind.mName;

    static string StrengthOf(PiecesLogic unit) => unit.getMaxHp() > 0 && unit.IsOwnerKnown ? $"  {Strength(unit.getCurHp(), unit.getMaxHp())}" : "";

    /// <summary>The building on this tile when the player sees something else there: a unit that stands in it, or fog.</summary>
    static PiecesLogic? PlaceBelow(BoardTileLogic tile) => tile.mPiecesLogic is [.., var place] && place.isBuildPiece() && place != SeenOn(tile) ? place : null;

    /// <summary>The bonus or penalty that the ground gives a unit on this tile.</summary>
    static string Bonus(Table<pieces_type, int[]>? affects, PiecesLogic? unit)
    {
        if (unit == null || unit.isBuildPiece() || unit.isMapData() || affects?.GetValueOrDefault(Global.getMainPieceType(unit.getPieceType())) is not { } values || values is [0, 0]) return "";
        return "  " + BonusWords(values[0], values[1]);
    }
}
