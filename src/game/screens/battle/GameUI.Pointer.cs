/// <summary>What is told of the tile under the pointer, without a click.</summary>
public sealed partial class GameUI
{
    [Control("Canvas/pointerCard")] PointerCard pointerCard = null!;

    /// <param name="deed">What a click there would do.</param>
    /// <param name="from">Where the chosen unit would strike from, if it would.</param>
    internal void TellOf(BoardTileLogic? tile, TapDeed deed, BoardTileLogic? from)
    {
        var chosen = from == null ? null : mBoardLogic.CurSelectedTile?.Chosen;
        // Who has just clicked wants to know at once why nothing happened.
        pointerCard.Tell(tile == null ? "" : string.Join("\n", LinesOf(tile, deed, from)), tile, from, isAnswer: chosen != null && mBoardLogic.DeadlyBlow.IsAsked(chosen, tile!, from));
    }

    IEnumerable<string> LinesOf(BoardTileLogic tile, TapDeed deed, BoardTileLogic? from)
    {
        var (seen, chosen) = (SeenOn(tile), mBoardLogic.CurSelectedTile?.Chosen);
        return [.. seen == null ? [] : LinesOf(seen, tile, chosen, isTarget: from != null), .. LinesOfPlace(tile, seen, chosen, isTarget: from != null), .. LinesOfDeed(tile, deed, from, chosen)];
    }

    /// <summary>Who it is, how he is, and what he can do.</summary>
    /// <param name="isTarget">A click would strike him: how far he gets is of no interest now.</param>
    IEnumerable<string> LinesOf(PiecesLogic unit, BoardTileLogic tile, PiecesLogic? chosen, bool isTarget)
    {
        // Of a building the ground's line says what it is.
        var sort = unit.isBuildPiece() || unit.ShownName == unit.ConfigData.mName ? "" : unit.ConfigData.mName;
        yield return WordList.Parts(Parties.NameOf(unit), sort, Parties.LeaderOf(unit)) + StrengthOf(unit);
        if (mBoardLogic.Harms.Of(unit) is { } harm) yield return HarmCards.WordsOf(harm);
        foreach (var influence in LinesOfInfluences(unit)) yield return influence;
        if (!unit.IsAi() && unit.bufflogic.Danger(unit) is { } danger) yield return WordList.Parts(danger.Name, Msg.getMsgByKey("key_mayFallNext", unit.ShownName));
        if (chosen != null && chosen.AssistTiles.Contains(tile)) yield return SupportFrom(tile, chosen);
        if (unit.IsConstructing) yield return WorkOf(unit);
        // One half of the turn is left. Engines that never march have none to lose.
        if (unit.IsAttacked != unit.IsMoved && unit.getMoveDistance() > 0 && mBoardLogic.isContainsPieces(unit)) yield return Msg.getMsgByKey(unit.IsMoved ? "key_mayStillStrike" : "key_mayStillMarch");
        foreach (var about in WordsOfBuilding(unit, isTarget)) yield return about;
        if (tile.isInFog() && MustBeBeatenDown(unit)) yield return Msg.getMsgByKey("key_strikeInSight");
        if (tile.mPiecesLogic is [_, { Shoots: true } tower, ..] && tower != unit) yield return $"{tower.ShownName}: {BlowWords(tower)}";
        if (!isTarget && !unit.isBuildPiece() && unit.PieceCampId != mBoardLogic.getUserCamp())
            yield return WordList.Parts(Msg.getMsgByKey("key_enemyReach", $"{unit.getMoveDistance() / Global.mDefaultMoveCost}", $"{unit.getAttackDistance()}"), unit.StaysToShoot ? Msg.getMsgByKey("key_noShotAfterMarch") : "");
        if (chosen != null && !chosen.IsAi() && chosen.IsHelplessAgainst(unit)) yield return Msg.getMsgByKey("key_cannotStrikeShips", chosen.ShownName);
    }

    /// <summary>The ground, and what the battle wants there.</summary>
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

    /// <summary>What a click would do, and what it would cost.</summary>
    IEnumerable<string> LinesOfDeed(BoardTileLogic tile, TapDeed deed, BoardTileLogic? from, PiecesLogic? chosen)
    {
        if (deed is TapDeed.Aim or TapDeed.Go or TapDeed.GoAndAttack && TowersOver(from ?? tile) is { Length: > 0 } towers) yield return Msg.getMsgByKey("key_towersReach", towers);
        if (deed is TapDeed.Aim or TapDeed.Go && chosen != null)
        {
            // That costs the whole turn anyway.
            if (PiecesExtendSeaLandChange.IsWillSeaLandChange(chosen, tile)) yield return Msg.getMsgByKey(tile.IsSea() ? "key_goesAboard" : "key_lands");
            else if (chosen is { StaysToShoot: true, IsAttacked: false }) yield return Msg.getMsgByKey("key_noShotAfterMarch");
            else if (deed == TapDeed.Aim) yield return Msg.getMsgByKey("key_tileCost", $"{chosen.MovementTo(tile)}", $"{chosen.getMoveDistance()}");
        }
        if (tile == mBoardLogic.CurSelectedTile && tile.BuildingBelow is { } below && below != chosen) yield return Msg.getMsgByKey("key_clickAgain", below.ShownName);
        if (deed == TapDeed.Go) yield return Msg.getMsgByKey("key_clickGoes");
        else if (deed is TapDeed.GoAndAttack or TapDeed.Attack)
        {
            var isFatal = DeadlyBlow.IsFatal(chosen!, tile, from);
            foreach (var luck in LuckOf(chosen!, tile, from)) yield return luck;
            if (WarningsOf(chosen!, tile, from, isFatal) is { Length: > 0 } warnings) yield return warnings;
            if (mBoardLogic.DeadlyBlow.IsAsked(chosen!, tile, from)) yield return Msg.getMsgByKey("key_clickStrikesAnyway");
            else if (!isFatal && !DeadlyBlow.IsBold(chosen!, from)) yield return Msg.getMsgByKey(deed == TapDeed.Attack ? "key_clickStrikes" : "key_clickGoesAndStrikes");
        }
    }

    /// <summary>What the green frame round a friend means: he adds so much to the chosen unit's blow.</summary>
    static string SupportFrom(BoardTileLogic friend, PiecesLogic attacker) => Msg.getMsgByKey("key_supports", string.Join(", ", attacker.HelpFrom(friend).Select(static isPincer => isPincer
        ? Msg.getMsgByKey("key_doesCritical", PercentText.Signed(Global.GetScatterParamWhole(ScatterParamType.pincer_factor_critical)))
        : Msg.getMsgByKey("key_doesDamage", PercentText.Signed(Global.Whole(Global.GetScatterParamValue(ScatterParamType.keydata_flank_factor) * 100))))));

    /// <summary>What a builder or a building site is busy with, and for how long.</summary>
    static string WorkOf(PiecesLogic unit) => WordList.Parts(
        unit.isBuildPiece() ? Msg.getMsgByKey("key_beingBuilt") : Msg.getMsgByKey("key_builds", unit.Site?.ShownName ?? ""), Msg.getMsgByKey("key_turnsLeft", NumberText.Of(unit.TurnsOfWorkLeft)));

    /// <summary>What the percentages over both mean: a line for each blow that luck can change.</summary>
    static IEnumerable<string> LuckOf(PiecesLogic unit, BoardTileLogic tile, BoardTileLogic? from)
    {
        if (tile.getAttackAblePieces(unit) is not { } target) return [];
        var blow = unit.previewAttack(target, from);
        return new[] { Words("key_luckOfBlow", blow.Luck), Words("key_luckOfAnswer", blow.AnswerLuck) }.Where(static words => words.Length > 0);

        static string Words(string key, Luck luck) =>
            WordList.Parts(Chance("key_chanceCritical", luck.CriticalChance), Chance("key_chanceMiss", luck.MissChance), Chance("key_chanceSecond", luck.SecondChance)) is { Length: > 0 } chances ? Msg.getMsgByKey(key, chances) : "";

        static string Chance(string key, int percent) => percent > 0 ? Msg.getMsgByKey(key, PercentText.Of(percent)) : "";
    }

    /// <summary>What the numbers over both do not say.</summary>
    static string WarningsOf(PiecesLogic unit, BoardTileLogic tile, BoardTileLogic? from, bool isFatal)
    {
        if (tile.getAttackAblePieces(unit) is not { } target) return "";
        var blow = unit.previewAttack(target, from);
        var pincer = blow.IsPincer ? Msg.getMsgByKey("key_inPincer") : "";
        // A loss that is only larger than foreseen can be borne.
        var end = isFatal ? Msg.getMsgByKey("key_answerKills") : blow.AnswerLuck.CriticalDamage >= unit.getCurHp() ? Msg.getMsgByKey("key_answerMayKill") : "";
        var loss = DeadlyBlow.IsBold(unit, from) ? Msg.getMsgByKey("key_lostWithUnit") : "";
        return string.Join("  ", new[] { pincer, end, loss }.Where(static words => words.Length > 0));
    }

    /// <summary>The towers of others that would shoot at whoever stands there.</summary>
    string TowersOver(BoardTileLogic place) => string.Join(", ", PieceManager.mInstance!.getEnemy(mBoardLogic.getUserPlayerId())
        .Where(tower => tower.Shoots && tower.mBoardTileLogic is { } own && mBoardLogic.getDistanceByTile(own.mTile, place.mTile) <= tower.getAttackDistance())
        .GroupBy(static tower => tower.ShownName).Select(static same => same.Count() > 1 ? $"{same.Key} {NumberText.Times(same.Count())}" : same.Key));

    static string BlowWords(PiecesLogic tower) =>
        $"{Msg.getMsgByKey("key_attack")} {(int)PiecesExtendWarValueCalc.getActualCombatAtk(tower, null, Fight.None)}  {Msg.getMsgByKey("key_AttackRange")} {tower.getAttackDistance()}";

    /// <summary>What it does, who may pass it, or how it is taken.</summary>
    /// <param name="isTarget">A click would strike it.</param>
    IEnumerable<string> WordsOfBuilding(PiecesLogic building, bool isTarget)
    {
        if (!building.isBuildPiece()) yield break;
        var isOurs = building.PieceCampId == mBoardLogic.getUserCamp();
        if (building.Shoots) yield return BlowWords(building);
        if (mBoardLogic.IsMoneyOfUse)
            foreach (var (_, material, name) in TopBar.gathered)
                if (building.getProductedMaterial(material) is > 0 and var income) yield return TopBar.IncomeWords(name, income);
        if (isOurs && building.hasFunction(Pfunction.Pfunction_cure)) yield return Msg.getMsgByKey("key_healsBeside", NumberText.Of((int)Global.GetScatterParamValue(ScatterParamType.city_supply_hp_value)));
        if (!isOurs && building is { IsTown: false } && building.getMaxHp() > 1 && building.getCurHp() <= 1 && mBoardLogic.Harms.Of(building) == null)
            yield return WordList.Parts(mBoardLogic.Gates.IsDeserted(building) ? Msg.getMsgByKey("key_undefended") : "", Msg.getMsgByKey("key_firstBlow"));
        var isBarrier = !building.Shoots && building.ConfigData.mCostMove >= PiecesConfig.Impassable;
        if (isBarrier) yield return Msg.getMsgByKey(isOurs ? "key_wallOwn" : "key_wallOthers");
        // A barricade is in the way, and nothing to be taken, unless the battle is about it.
        if (isOurs || !building.CanBeCaptured() || isBarrier && mBoardLogic.ObjectiveSigns.Of(building) == ObjectiveSign.None) yield break;
        if (MustBeBeatenDown(building))
        {
            // One thing after the other: a click that strikes takes nothing yet.
            if (building.IsTown && mBoardLogic.Gates.WillOpen(building)) yield return Msg.getMsgByKey("key_gatesWillOpen");
            else if (!isTarget || !building.IsTown) yield return WayToTake(building);
            if (!building.IsTown) yield break;
        }
        yield return Msg.getMsgByKey("key_takenBy");
        if (mBoardLogic.CurSelectedTile?.Chosen is { } chosen && !chosen.IsAi() && !chosen.isBuildPiece() && !chosen.TakesPlaces) yield return Msg.getMsgByKey("key_takenNotBy", chosen.ShownName);
    }

    bool MustBeBeatenDown(PiecesLogic building) => building.PieceCampId != mBoardLogic.getUserCamp() && building.CanBeCaptured() && building.getMaxHp() > 0 && building.CanBeAttacked();

    /// <summary>A town that is beaten down still stands. Of a camp nothing is left that one could move into.</summary>
    static string WayToTake(PiecesLogic building) => Msg.getMsgByKey(building.IsTown ? "key_takeAfterFight" : "key_takenByFight");

    /// <summary>A building that the battle is about keeps its name while somebody stands in it, and each its strength.</summary>
    static string NameOfGround(BoardTileLogic tile, PiecesConfig kind) =>
        PlaceBelow(tile) is { } place && place.ConfigData == kind ? (place.ShownName == kind.mName ? kind.mName : WordList.Parts(place.ShownName, kind.mName)) + StrengthOf(place) : kind.mName;

    static string StrengthOf(PiecesLogic unit) => unit.getMaxHp() > 0 && unit.IsOwnerKnown ? $"  {Strength(unit.getCurHp(), unit.getMaxHp())}" : "";

    /// <summary>The building of which somebody else is told, or the mist tells nothing.</summary>
    static PiecesLogic? PlaceBelow(BoardTileLogic tile) => tile.mPiecesLogic is [.., var place] && place.isBuildPiece() && place != SeenOn(tile) ? place : null;

    /// <summary>What the ground does to whoever stands there, or to whoever would go there.</summary>
    static string Bonus(Table<pieces_type, int[]>? affects, PiecesLogic? unit)
    {
        if (unit == null || unit.isBuildPiece() || unit.isMapData() || affects?.GetValueOrDefault(Global.getMainPieceType(unit.getPieceType())) is not { } values || values is [0, 0]) return "";
        return "  " + BonusWords(values[0], values[1]);
    }
}
