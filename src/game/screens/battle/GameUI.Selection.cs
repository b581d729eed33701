using System.Globalization;

/// <summary>The chosen unit at a glance, always as it is now.</summary>
public sealed partial class GameUI
{
    const float ChosenEdge = 16, SheetGap = 10, TileReach = 45, BelowObjectives = 108;

    [Control("Canvas/Panel/chosen/unitCard")] SceneObject unitCard = null!;

    /// <summary>What the card shows, and what its values depend on.</summary>
    (PiecesLogic? Unit, float Strength, int Rank, int Morale, int Tile, bool IsConstructing) shown;

    Vector3 viewBefore;

    void FollowSelection()
    {
        if (mBoardLogic.CurSelectedTile == null) m_terrain_buf.Active = false;
        // While it walks it stands on no chosen tile.
        if (mBoardLogic.CurSelectedTile != null && shown.Unit is { State: pieces_state.move } && shown.Unit.Alive()) return;
        var unit = SeenOn(mBoardLogic.CurSelectedTile);
        var now = unit == null ? default : (unit, unit.getCurHp(), unit.Rank, unit.getShiqi(), unit.getTileId(), unit.IsConstructing);
        if (now == shown) return;
        shown = now;
        unitCard.Active = unit != null;
        if (unit != null) ShowCard(unit);
    }

    /// <summary>The sheets about the chosen tile stand in the lower corner, or below the objectives where they would cover it.</summary>
    void KeepChosenFree()
    {
        if (mBoardLogic.IsDecided || mBoardLogic.CurSelectedTile is not { } tile || World.Current.MainCamera is not { } camera) return;
        // Where a moving map comes to rest decides.
        var (before, now) = (viewBefore, camera.Place.Position);
        viewBefore = now;
        if (before != now) return;
        var (point, sheets) = (camera.ToScreen(tile.Place.Position), HeightOf(m_terrain_buf) + HeightOf(unitCard));
        var isCovered = point is { X: > -TileReach, Y: > -TileReach } && point.X < chosen.Box!.Width + ChosenEdge + TileReach && point.Y < sheets + ChosenEdge + TileReach;
        var above = World.Current.Screen.Height - BelowObjectives - sheets;
        // Where the upper place would cover it as well, they stand at the tile's other side.
        var isCoveredAbove = isCovered && (m_missionPanelOpen || point.Y > above - TileReach);
        chosen.Box!.Position = isCoveredAbove ? new(point.X + TileReach + ChosenEdge, above) : new(ChosenEdge, isCovered ? above : ChosenEdge);

        static float HeightOf(SceneObject sheet) => sheet.Active ? sheet.Box!.Height + SheetGap : 0;
    }

    /// <summary>The top unit of the tile, if the player sees it.</summary>
    static PiecesLogic? SeenOn(BoardTileLogic? tile) =>
        tile?.SeenTop is { } unit && unit.Alive() && !unit.isMapData() ? unit : null;

    void ShowCard(PiecesLogic unit)
    {
        unitCard.Get<Text>("txt_type").Content = unit.ConfigData.mName;
        var isBuilding = unit.isBuildPiece();
        UnitArt.Show(unitCard.Find("img_unit")!, unit.ConfigData, unit.KnownCountry);
        // The same sign as on the board: whose it is, and which type.
        var sign = PieceState.SignOf(unit);
        unitCard.Find("sign")!.Active = sign != null;
        if (sign is { } pictures) (unitCard.Get<Image>("sign").Sprite, unitCard.Get<Image>("sign/type").Sprite) = pictures;
        unitCard.Get<HoverHint>("sign").m_words = unit.ConfigData.m_typeName;
        var (now, most) = (unit.getCurHp(), unit.getMaxHp());
        var hasStrength = most > 0 && unit.IsOwnerKnown;
        unitCard.Find("bar")!.Active = unitCard.Find("txt_hp")!.Active = hasStrength;
        unitCard.Get<Image>("bar/Fill").Sprite = StrengthColour(unit);
        unitCard.Find("bar/Fill")!.Place.LocalScale = new(hasStrength ? Math.Clamp(now / most, 0, 1) : 0, 1, 1);
        unitCard.Get<Text>("txt_hp").Content = string.Create(CultureInfo.InvariantCulture, $"{MathF.Ceiling(now)}/{MathF.Ceiling(most)}");
        // The two bars that it carries on the board.
        unitCard.Get<HoverHint>("bar").m_words = $"{Msg.getMsgByKey("key_hp")} {Strength(now, most)}" + (isBuilding ? "" : $"   {Msg.getMsgByKey("key_morale")} {MoraleOf(unit)}");
        unitCard.Find("values")!.Active = !isBuilding;
        ShowBadge(unitCard.Find("rank")!, "Text", unit);
        Value("atk", (int)PiecesExtendWarValueCalc.getActualCombatAtk(unit, null, Fight.None));
        Value("def", (int)PiecesExtendWarValueCalc.getActualCombatDef(unit, null, Fight.None));
        Value("range", unit.getAttackDistance());
        Value("move", unit.getMoveDistance());

        void Value(string name, int value) => unitCard.Get<Text>($"values/{name}/Text").Content = NumberText.Of(value);
    }
}
