using System.Globalization;

/// <summary>The card with the values of the chosen unit. It always shows the present values.</summary>
public sealed partial class GameUI
{
    [Control("Canvas/Panel/chosen/unitCard")] SceneObject unitCard = null!;

    /// <summary>The unit on the card, and all values on which the card depends. The card is filled anew when one of them changes.</summary>
    (PiecesLogic? Unit, float Strength, float Most, int Rank, int Morale, int Tile, int General, bool IsConstructing, int Attack, int Defence, int Range, int March) shown;

    void FollowSelection()
    {
        if (mBoardLogic.CurSelectedTile == null) m_terrain_buf.Active = false;
        if (isReportShown && (mBoardLogic.IsComputersTurn || mBoardLogic.IsOpening)) PutReportAway();
        TellOfOwnLosses();
        TellWhatIsAwaited();
        // Above the dark of a lesson, but below the panels. Without words it would only hide the lesson's hand.
        wordsLine.Get<Canvas>()!.OwnOrder = TeachManager.HasKeys && !IsPanelOpen && !Words.IsEmpty;
        if (dock.Active && (aims.Active, objectivesBeside.Active) != PlacesOfObjectives) ShowObjectives();
        // While the unit moves it stands on no tile. The card stays as it is.
        if (mBoardLogic.CurSelectedTile != null && shown.Unit is { State: pieces_state.move } && shown.Unit.Alive()) return;
        var unit = mBoardLogic.CurSelectedTile?.Chosen is { } chosen && chosen.isShow() && chosen.Alive() && !chosen.isMapData() ? chosen : null;
        var now = unit == null ? default
            : (unit, unit.getCurHp(), unit.getMaxHp(), unit.Rank, unit.getShiqi(), unit.getTileId(), unit.GeneralIdx, unit.IsConstructing,
                (int)PiecesExtendWarValueCalc.getActualCombatAtk(unit, null, Fight.None), (int)PiecesExtendWarValueCalc.getActualCombatDef(unit, null, Fight.None),
                unit.getAttackDistance(), unit.getMoveDistance());
        if (now == shown) return;
        shown = now;
        unitCard.Active = unit != null;
        if (unit != null) ShowCard(unit);
    }

    /// <summary>The uppermost unit that the player sees on this tile; null if there is none.</summary>
    static PiecesLogic? SeenOn(BoardTileLogic? tile) =>
        tile?.Seen is { } unit && unit.Alive() && !unit.isMapData() ? unit : null;

    void ShowCard(PiecesLogic unit)
    {
        unitCard.Get<Text>("txt_type").Content = unit.ShownName;
        var isBuilding = unit.isBuildPiece();
        UnitArt.Show(unitCard.Find("stage/img_unit")!, unit.ConfigData, unit.KnownCountry);
        // Show the sign that the unit has on the board: its side and its type.
        var sign = PieceState.SignOf(unit);
        unitCard.Find("sign")!.Active = sign != null;
        if (sign is { } pictures) (unitCard.Get<Image>("sign").Sprite, unitCard.Get<Image>("sign/type").Sprite) = pictures;
        unitCard.Get<HoverHint>("sign").m_words = unit.TrueKind.m_typeName;
        var (now, most) = (unit.getCurHp(), unit.getMaxHp());
        var hasStrength = most > 0 && unit.IsOwnerKnown;
        unitCard.Find("bar")!.Active = unitCard.Find("txt_hp")!.Active = hasStrength;
        unitCard.Get<Image>("bar/Fill").Sprite = StrengthColour(unit);
        unitCard.Find("bar/Fill")!.Place.LocalScale = new(hasStrength ? Math.Clamp(now / most, 0, 1) : 0, 1, 1);
        unitCard.Get<Text>("txt_hp").Content = $"{PiecesLogic.Shown(now)}/{PiecesLogic.Shown(most)}";
        unitCard.Get<HoverHint>("bar").m_words = $"{Msg.getMsgByKey("key_hp")} {Strength(now, most)}";
        // The morale bar, as the unit has it on the board.
        var morale = unitCard.Find("morale")!;
        morale.Active = hasStrength && !isBuilding;
        morale.Find("Fill")!.Place.LocalScale = new(Math.Clamp((float)unit.getShiqi() / Global.GetScatterParamWhole(ScatterParamType.max_morale_limit), 0, 1), 1, 1);
        morale.Get<HoverHint>()!.m_words = $"{Msg.getMsgByKey("key_morale")} {MoraleOf(unit)}";
        ShowBadge(unitCard.Find("rank")!, "Text", unit);
        // Towers show their attack, other buildings what they bring in.
        var (fights, gives) = (!isBuilding || unit.Shoots, isBuilding && !unit.Shoots && mBoardLogic.IsMoneyOfUse);
        Value("atk", shown.Attack, fights);
        Value("def", shown.Defence, !isBuilding);
        Value("range", shown.Range, fights);
        Value("move", shown.March, !isBuilding);
        foreach (var (name, key) in (ReadOnlySpan<(string, string)>)[("range", "key_AttackRange"), ("move", "key_move")])
            unitCard.Get<HoverHint>("values/" + name).m_words = unit.StaysToShoot ? WordList.Parts(Msg.getMsgByKey(key), Msg.getMsgByKey("key_noShotAfterMarch")) : "";
        Value("gold", unit.getProductedMaterial(materials.materials_qian), gives);
        Value("wood", unit.getProductedMaterial(materials.materials_wood), gives);
        Value("steel", unit.getProductedMaterial(materials.materials_steel), gives);

        void Value(string name, int value, bool isTold)
        {
            unitCard.Find("values/" + name)!.Active = isTold && (value != 0 || !isBuilding);
            unitCard.Get<Text>($"values/{name}/Text").Content = (gives ? "+" : "") + NumberText.Of(value);
        }
    }
}
