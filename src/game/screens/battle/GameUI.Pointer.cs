/// <summary>The words about the tile under the pointer, in the line below the board.</summary>
public sealed partial class GameUI
{
    [Control("Canvas/Panel/boardWords")] SceneObject wordsLine = null!;

    internal BoardWords Words => field ??= new(wordsLine);

    internal override SceneObject? HintLine => Words.IsSeen && !IsPanelOpen ? wordsLine : null;

    /// <param name="deed">What a click on the tile would do.</param>
    /// <param name="blow">The attack that a click would begin; null if it would not attack.</param>
    internal void TellOf(BoardTileLogic? tile, TapDeed deed, Forecast? blow)
    {
        if (tile == null) Words.Tell(BoardLogic.GateWords, [], "");
        if (tile == null) return;
        var (seen, chosen) = (SeenOn(tile), mBoardLogic.CurSelectedTile?.Chosen);
        var (ground, bonus) = GroundWords(tile, seen, chosen);
        var (name, gate) = (seen == null ? ground : NameOf(seen), BoardLogic.GateWords);
        IEnumerable<string> about =
        [
            gate.Length > 0 ? name : "",
            .. DangersOn(tile, deed, seen, chosen, blow).Select(Warning),
            .. blow == null ? [] : LuckOf(blow.Blow),
            seen == null ? bonus : $"{ground}  {bonus}".Trim(),
            .. seen == null ? [] : LinesOf(seen, tile, chosen, isTarget: blow != null),
            .. LinesOfPlace(tile, seen, isTarget: blow != null),
        ];
        // Warnings, which have a colour, come first. What finds no room is left out from the end.
        var inOrder = about.OrderBy(static words => !words.StartsWith("<color", StringComparison.Ordinal));
        Words.Tell(gate.Length > 0 ? gate : name, inOrder, ClickWords(tile, deed, seen, chosen, blow), isOrder: deed is not (TapDeed.Select or TapDeed.Nothing), blow);
    }

    static string Warning(string words) => $"<color=#F4A08C>{words}</color>";

    /// <summary>The unit's name, sort, leader and strength. For a building, the line about the ground names its sort.</summary>
    static string NameOf(PiecesLogic unit) =>
        WordList.Parts(Parties.NameOf(unit), unit.isBuildPiece() || unit.ShownName == unit.ConfigData.mName ? "" : unit.ConfigData.mName, Parties.LeaderOf(unit)) + StrengthOf(unit);

    IEnumerable<string> DangersOn(BoardTileLogic tile, TapDeed deed, PiecesLogic? seen, PiecesLogic? chosen, Forecast? blow)
    {
        if (blow != null && RashBlow.WhatAnswerCosts(blow.Attacker, blow.Blow) is { } cost) yield return Msg.getMsgByKey(cost);
        if (blow != null && RashBlow.WhatLeavingRisks(blow.Attacker, blow.From, blow.Target) is { } risk) yield return Msg.getMsgByKey(risk);
        if (ui_deployTroop.PointsAtArrow) yield return Msg.getMsgByKey("key_comeThisWay");
        if (seen?.IsAi() == false && seen.bufflogic.Danger(seen) is { } danger) yield return WordList.Parts(danger.Name, Msg.getMsgByKey("key_mayFallNext", seen.ShownName));
        if (deed is not (TapDeed.Aim or TapDeed.Go or TapDeed.GoAndAttack)) yield break;
        if (TowersOver(blow?.From ?? tile) is { Length: > 0 } towers) yield return Msg.getMsgByKey("key_towersReach", towers);
        if (blow != null) yield break;
        if (PiecesExtendSeaLandChange.IsWillSeaLandChange(chosen!, tile)) yield return Msg.getMsgByKey(tile.IsSea() ? "key_goesAboard" : "key_lands");
        else if (chosen is { StaysToShoot: true, IsAttacked: false }) yield return Msg.getMsgByKey("key_noShotAfterMarch");
    }

    /// <summary>Tells what a click on the tile would do, or why it does nothing.</summary>
    string ClickWords(BoardTileLogic tile, TapDeed deed, PiecesLogic? seen, PiecesLogic? chosen, Forecast? blow)
    {
        if (blow != null && mBoardLogic.RashBlow.IsAsked(chosen!, tile, blow.From)) return Msg.getMsgByKey("key_clickStrikesAnyway");
        if (blow != null && RashBlow.WhyRash(chosen!, tile, blow.From) != null) return Msg.getMsgByKey("key_clickTwiceStrikes");
        if (blow != null) return Msg.getMsgByKey(deed == TapDeed.Attack ? "key_clickStrikes" : "key_clickGoesAndStrikes");
        if (deed == TapDeed.Go) return Msg.getMsgByKey("key_clickGoes");
        // Boarding a ship or landing takes the whole turn, so the cost of the tile is of no interest.
        if (deed == TapDeed.Aim && PiecesExtendSeaLandChange.IsWillSeaLandChange(chosen!, tile)) return "";
        if (deed == TapDeed.Aim) return Msg.getMsgByKey("key_tileCost", $"{chosen!.MovementTo(tile)}", $"{chosen.getMoveDistance()}");
        if (tile == mBoardLogic.CurSelectedTile) return tile.BuildingBelow is { } below && below != chosen ? Msg.getMsgByKey("key_clickAgain", below.ShownName) : "";
        if (deed != TapDeed.Select || chosen == null) return "";
        if (chosen.WhyNoBlow(tile) is not { } reason) return "";
        return WordList.Parts(Warning(reason), mBoardLogic.RashBlow.IsAsked(chosen, tile, null) ? Msg.getMsgByKey("key_clickChooses") : "");
    }

    /// <summary>Tells about the unit on the tile: what acts on it, and what it can do.</summary>
    /// <param name="isTarget">True when a click would attack the unit. How far it can move is left out then.</param>
    IEnumerable<string> LinesOf(PiecesLogic unit, BoardTileLogic tile, PiecesLogic? chosen, bool isTarget)
    {
        if (mBoardLogic.Harms.Of(unit) is { } harm) yield return HarmCards.WordsOf(harm);
        foreach (var influence in LinesOfInfluences(unit)) yield return influence;
        if (chosen != null && chosen.AssistTiles.Contains(tile)) yield return SupportFrom(tile, chosen);
        if (unit.IsConstructing) yield return WorkOf(unit);
        // Say whether the unit can still move or still attack in this turn. Engines that never move are left out. Before an open gate nobody may strike, though he has not fought.
        var hasHalfATurn = unit.IsAttacked != unit.IsMoved && unit.getMoveDistance() > 0 && mBoardLogic.isContainsPieces(unit) && BoardLogic.GateWords.Length == 0;
        if (hasHalfATurn) yield return Msg.getMsgByKey(unit.IsMoved ? "key_mayStillStrike" : "key_mayStillMarch");
        foreach (var about in WordsOfBuilding(unit, isTarget)) yield return about;
        if (tile.isInFog() && MustBeBeatenDown(unit)) yield return Msg.getMsgByKey("key_strikeInSight");
        if (tile.mPiecesLogic is [_, { Shoots: true } tower, ..] && tower != unit) yield return $"{tower.ShownName}: {BlowWords(tower)}";
        if (!isTarget && !unit.isBuildPiece() && unit.PieceCampId != mBoardLogic.getUserCamp())
        {
            var reach = Msg.getMsgByKey("key_enemyReach", $"{unit.getMoveDistance() / Global.mDefaultMoveCost}", $"{unit.getAttackDistance()}");
            yield return WordList.Parts(reach, unit.StaysToShoot ? Msg.getMsgByKey("key_noShotAfterMarch") : "");
        }
    }

    /// <summary>The ground, and what it means for the unit there, or for the chosen one. Both are empty if the unit is a building that has the same name.</summary>
    static (string Ground, string Bonus) GroundWords(BoardTileLogic tile, PiecesLogic? seen, PiecesLogic? chosen)
    {
        var (kind, affects) = GroundOf(tile);
        if (kind.mName.Equals(seen?.ShownName, StringComparison.Ordinal)) return ("", "");
        var isClosed = kind == tile.mTile.Ground && chosen != null && seen == null && IsClosedTo(chosen, kind);
        return (NameOfGround(tile, kind), isClosed ? Msg.getMsgByKey("key_noWay", chosen!.ShownName) : Bonus(affects, seen ?? chosen));
    }

    /// <summary>Tells what the objectives ask for on this tile.</summary>
    IEnumerable<string> LinesOfPlace(BoardTileLogic tile, PiecesLogic? seen, bool isTarget)
    {
        var kind = GroundOf(tile).Kind;
        if (mBoardLogic.ObjectiveSigns.HidingPlaces.Contains(tile)) yield return Msg.getMsgByKey("key_hidesHere");
        foreach (var (sought, round) in mBoardLogic.LastSeen.On(tile)) yield return Msg.getMsgByKey("key_lastSeenHere", Parties.NameOf(sought), round);
        if (!isTarget && PlaceBelow(tile) is { } place && place.ShownName != kind.mName && MustBeBeatenDown(place)) yield return WayToTake(place);
        if (WordList.Names(mBoardLogic.MeantToReach(tile).Select(Parties.NameOf)) is { Length: > 0 } travellers) yield return Msg.getMsgByKey("key_goalOf", travellers);
    }

    /// <summary>What the green frame around a friend means: how much he adds to the attack of the chosen unit.</summary>
    static string SupportFrom(BoardTileLogic friend, PiecesLogic attacker) => Msg.getMsgByKey("key_supports", string.Join(", ", attacker.HelpFrom(friend).Select(static isPincer => isPincer
        ? Msg.getMsgByKey("key_doesCritical", PercentText.Signed(Global.GetScatterParamWhole(ScatterParamType.pincer_factor_critical)))
        : Msg.getMsgByKey("key_doesDamage", PercentText.Signed(Global.Whole(Global.GetScatterParamValue(ScatterParamType.keydata_flank_factor) * 100))))));

    /// <summary>What a unit builds, or that a building is not finished, and for how many turns.</summary>
    static string WorkOf(PiecesLogic unit) => WordList.Parts(
        unit.isBuildPiece() ? Msg.getMsgByKey("key_beingBuilt") : Msg.getMsgByKey("key_builds", unit.Site?.ShownName ?? ""), Msg.getMsgByKey("key_turnsLeft", NumberText.Of(unit.TurnsOfWorkLeft)));

    /// <summary>What luck can change in an attack: one part for each blow.</summary>
    static IEnumerable<string> LuckOf(BlowPreview blow)
    {
        return [blow.IsPincer ? Msg.getMsgByKey("key_inPincer") : "", Words("key_luckOfBlow", blow.Luck, 0), Words("key_luckOfAnswer", blow.AnswerLuck, blow.AfterMiss.Chance)];

        static string Words(string key, Luck luck, int afterMiss)
        {
            var (critical, miss, second) = (Chance("key_chanceCritical", luck.CriticalChance), Chance("key_chanceMiss", luck.MissChance), Chance("key_chanceSecond", luck.SecondChance));
            var chances = WordList.Parts(critical, Chance("key_chanceAfterMiss", afterMiss), miss, second);
            return chances.Length > 0 ? Msg.getMsgByKey(key, chances) : "";
        }

        static string Chance(string key, int percent) => percent > 0 ? Msg.getMsgByKey(key, PercentText.Of(percent)) : "";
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
        var unable = mBoardLogic.CurSelectedTile?.Chosen is { TakesPlaces: false } chosen && !chosen.IsAi() && !chosen.isBuildPiece() ? chosen : null;
        // Whoever only has to get there would read that as "in vain".
        if (unable != null && mBoardLogic.MeantToReach(building.mBoardTileLogic!).Contains(unable)) yield break;
        yield return Msg.getMsgByKey("key_takenBy");
        if (unable != null) yield return Warning(Msg.getMsgByKey("key_takenNotBy", unable.ShownName));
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
        if (unit == null || unit.isBuildPiece() || unit.isMapData() || affects?.GetValueOrDefault(Global.getMainPieceType(unit.getPieceType())) is not { } values) return "";
        return BonusWords(values[0], values[1]);
    }
}
