/// <summary>
/// The display around a unit: strength, morale, flag, legion badge, general, level and class, and a lock while it is held. The objects are set in
/// the template.
/// </summary>
public sealed partial class PieceState : Component
{
    /// <summary>
    /// The distance of the display below the middle of the tile. It is shorter for buildings, so that their display does not reach into the next
    /// tile.
    /// </summary>
    const float BeforeUnit = 0.55f, BeforeBuilding = 0.3f;

    PiecesLogic? mPl;

    /// <summary>True while the display is being set up for another unit. Its values then appear without animation.</summary>
    bool isFresh;

    /// <summary>The filled parts of the bars. Their parent objects are the whole bars.</summary>
    public SceneObject? m_HpPecent, m_HpLoss, mMoralFirst, mMoralSecond;

    public SpriteView? m_flagSprite, mTroopBadge;
    public SceneObject? m_lowOilFlag, m_lowBulletFlag, m_qualityFlag, m_qualityBgFlag, m_generalFlag, m_levelFlag, mActionBanFlag, mAimFlag;

    /// <summary>Takes a display for the unit from the pool; null if there is no template.</summary>
    public static PieceState? getState(PiecesLogic unit)
    {
        if (GameobjectPool.getIntance().getObject(ConstantData.HPState) is not { } made) return null;
        if (made.Get<PieceState>() is not { } display) return null;
        made.Active = true;
        made.Place.Position = unit.Place.Position - new Vector3(0, 0, unit.isBuildPiece() ? BeforeBuilding : BeforeUnit);
        made.SetParent(unit.Object);
        made.Place.LocalTurn = Vector3.Zero;
        display.FitView();
        display.init(unit);
        return display;
    }

    /// <summary>Adjusts the size of all displays after the player has zoomed.</summary>
    internal static void FitViews()
    {
        foreach (var display in World.Current.FindAll<PieceState>()) display.FitView();
    }

    /// <summary>Enlarges the display when the camera is far away, so that it can still be read.</summary>
    void FitView()
    {
        const float most = 1.3f;
        if (World.Current.MainCamera is not { } camera) return;
        var away = MathF.Tan(camera.FieldOfView / 2 * MathF.PI / 180) / MathF.Tan(ConstantData.Camera_FieldSize / 2 * MathF.PI / 180);
        Place.LocalScale = new(Math.Clamp(away, 1, most));
    }

    public void init(PiecesLogic unit)
    {
        mPl = unit;
        isFresh = true;
        Foretell(null);
        flush();
        isFresh = false;
    }

    /// <summary>Returns the display to the pool.</summary>
    public void recovery()
    {
        Show(m_lowOilFlag, false);
        Show(m_lowBulletFlag, false);
        mPl = null;
        if (this.Alive()) GameobjectPool.getIntance().recleObject(ConstantData.HPState, Object);
    }

    public void flush()
    {
        if (mPl is not { } unit) return;
        var general = GameConfigData.mGeneralDatas.GetValueOrDefault(unit.GeneralIdx);
        Show(m_generalFlag, general != null);
        Show(m_generalFlag?.Parent, general != null);
        updateGeneralFlag(general);
        updateFlag();
        updateLegionFlag();
        flushBanState();
        ShowObjectiveSign();
        setLevelFlagVisiable(unit.WearsLevel);
        updateHpPecent();
        updateMoralPecent();
        updataHPColor();
        setQualityRankFlagVisiable();
        ShowEdge();
    }

    /// <summary>Shows a light edge around the bars of the chosen unit. In a crowd, the bars of other units hide most of the rim of its tile.</summary>
    internal void ShowEdge()
    {
        foreach (var filled in (ReadOnlySpan<SceneObject?>)[m_HpPecent, mMoralFirst])
            if (filled.Alive()) Show(filled.Parent!.Find("edge"), mPl is { } unit && unit.mBoardLogic.Marked == unit);
    }

    /// <summary>Shows a lock while the unit is kept from moving or attacking.</summary>
    public void flushBanState() => Show(mActionBanFlag, mPl?.IsHeld == true);

    /// <summary>
    /// Shows a sign if an objective of the battle is about this unit. It is on the right of units but on the left of buildings, where it covers
    /// neither the unit inside nor the bars of those behind.
    /// </summary>
    internal void ShowObjectiveSign()
    {
        const float beside = 0.56f, above = 0.05f, lower = 0.25f, aboveFlag = 0.14f;
        if (mPl is not { } unit || !mAimFlag.Alive()) return;
        var sign = unit.mBoardLogic.ObjectiveSigns.Of(unit);
        mAimFlag.Active = sign != ObjectiveSign.None;
        mAimFlag.Place.LocalPosition = sign == ObjectiveSign.Recruit ? new(-beside, aboveFlag, 0)
            : unit.isBuildPiece() ? new(-beside, above + BeforeBuilding, 0) : new(beside, BeforeUnit - lower, 0);
        mAimFlag.Get<SpriteView>()!.Sprite = sign switch { ObjectiveSign.Keep => "sign-keep", ObjectiveSign.Recruit => "sign-recruit", _ => "sign-aim" };
    }

    /// <summary>True when the sign of an objective, or for recruiting, is at this point of the screen.</summary>
    internal bool HasSignAt(Vector2 screen)
    {
        var area = ScreenArea.OnBoard(mAimFlag!, (Side: 0.3f, Above: 0.7f, Below: 0));
        return area.Low.X < screen.X && screen.X < area.High.X && area.Low.Y < screen.Y && screen.Y < area.High.Y;
    }

    static void Show(SceneObject? part, bool visible)
    {
        if (part.Alive()) part.Active = visible;
    }

    static void Fill(SceneObject? bar, float share)
    {
        if (bar.Alive()) bar.Place.LocalScale = bar.Place.LocalScale with { X = share };
    }
}
