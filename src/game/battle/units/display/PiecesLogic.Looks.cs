/// <summary>The pictures and figures of the unit: either on its own object, or on one object for each soldier.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>True when the unit is a single figure on its own object. Otherwise its first <see cref="mSpineCount"/> children are its soldiers.</summary>
    public bool mIsOneSpine = true;
    public int mSpineCount = 1;

    /// <summary>The name of the child object that burns on a damaged unit.</summary>
    public string mFireEffectName = "hurt_flame";

    /// <summary>True when the unit is not hidden, whether it is on the screen or not.</summary>
    public bool is_show { get; private set; }

    /// <summary>True while the unit is in the camera's view. Figures outside the view are not drawn.</summary>
    public bool is_cameraShow { get; private set; }

    readonly List<SpriteView> m_myRender = [];
    readonly List<FigureView> m_spineAnimation = [];

    [Outside] public string FireEffectName => mFireEffectName;
    public IReadOnlyList<FigureView> SpineAnimation => m_spineAnimation;
    public bool isShow() => !mPiecesData.m_ishide;

    /// <summary>True when the user sees the unit or has seen it before in this battle. This memory is not saved.</summary>
    internal bool IsKnown => isShow() || wasShown;

    bool wasShown;

    public void collectSpriteRenderer()
    {
        m_myRender.Clear();
        if (mIsOneSpine)
        {
            if (Get<SpriteView>() is { } own) m_myRender.Add(own);
            return;
        }
        foreach (var soldier in Object.Children)
            if (m_myRender.Count < mSpineCount && soldier.Get<SpriteView>() is { } sprite) m_myRender.Add(sprite);
    }

    public void collectSkeletonAnimation()
    {
        m_spineAnimation.Clear();
        if (mIsOneSpine)
        {
            if (Get<FigureView>() is { } own) m_spineAnimation.Add(own);
            return;
        }
        foreach (var soldier in Object.Children)
            if (soldier.Get<FigureView>() is { } figure) m_spineAnimation.Add(figure);
    }

    /// <summary>Gives figures and buildings the pictures of their kind, in the colour of their country.</summary>
    void Dress()
    {
        var side = UnitArt.ClothOf(CountryIdx);
        foreach (var figure in m_spineAnimation)
        {
            figure.Player.Data ??= World.Current.Figures.OfTroop(PiecesIdx);
            figure.Side = side;
        }
        if (isBuildPiece() && Get<ThingView>() is { } building) building.Thing = UnitArt.BuildingOf(getPieceType());
        ShowOwner();
    }

    /// <summary>
    /// True when the player may see who owns the unit. An enemy building in the fog has a neutral colour, so that he does not learn who has captured
    /// it.
    /// </summary>
    internal bool IsOwnerKnown => !isBuildPiece() || PieceCampId == mBoardLogic.getUserCamp() || mBoardTileLogic?.isInFog() != true;

    internal void ShowOwner()
    {
        if (!isBuildPiece() || Get<ThingView>() is not { } building) return;
        building.Side = UnitArt.ClothOf(KnownCountry);
        // Damage that the building has taken in the fog becomes visible now.
        checkHurtEffect();
    }

    internal int KnownCountry => IsOwnerKnown ? CountryIdx : Global.invalid;

    /// <summary>Lets the unit appear gradually.</summary>
    public void addFadeSkeletonAnimation()
    {
        foreach (var body in Bodies()) body.Add<FadeTroop>();
    }

    public void setRenderSorting(int order)
    {
        foreach (var body in Bodies())
            if (body.Get<BoardView>() is { } view) view.Order = order;
    }

    public void changeSpriteRendererColor(float r, float g, float b, float a)
    {
        foreach (var sprite in m_myRender) sprite.Colour = new(r, g, b, a);
    }

    /// <summary>Sets how transparent the unit is; 0 makes it invisible. Its colours do not change.</summary>
    public void setPiecesAlpha(float alpha)
    {
        if (mState == pieces_state.die || !this.Alive()) return;
        if (m_spineAnimation.Count == 0) collectSkeletonAnimation();
        foreach (var figure in m_spineAnimation) figure.Alpha = alpha;
        if (m_spineAnimation.Count > 0) return;
        if (m_myRender.Count == 0) collectSpriteRenderer();
        foreach (var sprite in m_myRender) sprite.Alpha = alpha;
    }

    public void showSpinePieces(bool shown)
    {
        is_show = shown;
        SwitchFigures(shown);
    }

    /// <summary>
    /// Shows or hides the figures. Those outside the camera's view stand still, except when they are busy, because the battle waits for their
    /// animation.
    /// </summary>
    public void showSpinePiecesEx(bool shown)
    {
        is_show = shown || isBuildPiece();
        is_cameraShow |= isBuildPiece() || mState is not (pieces_state.pieces_state_none or pieces_state.free);
        SwitchFigures(is_show && is_cameraShow);
    }

    /// <summary>Hides the unit from the player. Buildings stay visible.</summary>
    public void hide()
    {
        if (isBuildPiece())
        {
            flushHpState();
            return;
        }
        changeSpriteRendererColor(1, 1, 1, 0);
        showSpinePieces(false);
        removePiecesState();
        mPiecesData.m_ishide = true;
        SwitchEffects(false);
        bufflogic.ClearAllBuff(this);
    }

    public void show()
    {
        if (isBuildPiece())
        {
            flushHpState();
            return;
        }
        if (mState == pieces_state.die || isMapData()) return;
        // This is called after every move of every unit, but most units are visible already and need no update here.
        if (is_show && !mPiecesData.m_ishide) return;
        changeSpriteRendererColor(1, 1, 1, 1);
        showSpinePieces(true);
        mPiecesData.m_ishide = false;
        wasShown = true;
        if (is_cameraShow) ShowDisplay();
        SwitchEffects(true);
        bufflogic.HandleBuff(this);
    }

    /// <summary>True when the player may see and hear what happens to the unit. Buildings in the fog are visible, but what happens to them is not.</summary>
    public bool IsSeenByPlayer => !mPiecesData.m_ishide && !(isBuildPiece() && PieceCampId != mBoardLogic.getUserCamp() && mBoardTileLogic?.isInFog() == true);

    void SwitchFigures(bool on)
    {
        if (mIsOneSpine)
        {
            foreach (var figure in m_spineAnimation) figure.Enabled = on;
            return;
        }
        for (var i = 0; i < mSpineCount && i < Object.ChildCount; i++) Object.Child(i).Active = on;
    }

    void SwitchEffects(bool on)
    {
        Switch(Object.Find("guanghuan(Clone)") ?? Object.Find("guanghuan"), on);
        Switch(Object.Find("skill_buff"), on);
        Switch(Object.Find(mFireEffectName), on);
        Switch(m_shiqiHighEft, on);
        Switch(m_shiqiCrashEft, on);
        Switch(mHurtEffect, on);
        Switch(walk?.Wake, on);
    }

    internal static void Switch(SceneObject? part, bool on)
    {
        if (part.Alive()) part.Active = on;
    }

    internal IEnumerable<SceneObject> Bodies() => mIsOneSpine ? [Object] : Object.Children.Take(mSpineCount).ToArray();
}
