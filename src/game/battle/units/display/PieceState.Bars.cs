public sealed partial class PieceState
{
    /// <summary>The share of strength to which the pale part of the bar shrinks or has shrunk.</summary>
    float shownShare;

    // Colours of the bars: green for the player's units, blue for his allies, red for enemies. The frame of the unit's sign and its flag show it,
    // too, for players who cannot tell these colours apart.
    const string Bars = "UI/common/blood_c/unittype_hp_";

    public void updataHPColor()
    {
        if (mPl is { } unit && m_HpPecent?.Get<SpriteView>() is { } fill) fill.Sprite = Bars + (!unit.IsAi() ? "g" : unit.IsComputerAlly ? "b" : "r");
    }

    public void setHpProgressVisiable(bool visible) => Show(m_HpPecent?.Parent, visible);

    public void updateHpPecent()
    {
        if (mPl is not { } unit || !m_HpPecent.Alive()) return;
        if (unit.getMaxHp() <= float.Epsilon || unit.isBuildPiece() && coming == null && !ShowsStrength(unit))
        {
            setHpProgressVisiable(false);
            return;
        }
        if (m_HpPecent.Parent is { } bar) bar.Place.LocalPosition = unit.typeOf(pieces_type.pieces_type_defenseBuilding) ? new(0.23f, -0.03f, 0) : new(0.272f, -0.03f, 0);
        if (unit.isShow()) setHpProgressVisiable(true);
        var share = unit.getCurHp() / unit.getMaxHp();
        Fill(m_HpPecent, Math.Max(0, share - (coming?.Damage ?? 0) / unit.getMaxHp()));
        ShowLoss(share);
    }

    /// <summary>Shows the lost strength as a pale part of the bar for a moment, so that the player sees how much it was.</summary>
    void ShowLoss(float share)
    {
        const float pause = 0.35f, shrinking = 0.4f;
        if (!m_HpLoss.Alive()) return;
        // This is called more often than the strength changes. A loss that is being shown must not begin again.
        if (share == shownShare && !isFresh) return;
        shownShare = share;
        m_HpLoss.StopTweens();
        if (isFresh || m_HpLoss.Place.LocalScale.X <= share) Fill(m_HpLoss, share);
        else m_HpLoss.Tween(shrinking).ScaleX(share).Delay(pause);
    }

    /// <summary>
    /// True when a building shows its strength: it belongs to a player, the user sees it, and no visible unit is in it. Some kinds show it only when
    /// they are damaged.
    /// </summary>
    static bool ShowsStrength(PiecesLogic building) =>
        building.PlayerId >= 0 && building.mBoardTileLogic is { } tile && IsOnTop(building, tile) && !tile.isInFog()
        && !(building.getCurHp() >= building.getMaxHp() && HasSwitch(building, PTypechian.Special_Fun_DisHpBarInMax));

    /// <summary>Fills the two parts of the morale bar: the first up to normal morale, the second from there to the highest.</summary>
    public void updateMoralPecent()
    {
        if (mPl is not { } unit || !mMoralFirst.Alive()) return;
        if (unit.isBuildPiece())
        {
            Show(mMoralFirst.Parent, false);
            return;
        }
        if (unit.isShow()) Show(mMoralFirst.Parent, true);
        var (morale, usual) = (unit.getShiqi(), Global.GetScatterParamWhole(ScatterParamType.default_morale_value));
        var most = Global.GetScatterParamWhole(ScatterParamType.max_morale_limit);
        Fill(mMoralFirst, morale <= usual ? (float)morale / usual : 1);
        Fill(mMoralSecond, morale <= usual ? 0 : (float)(morale - usual) / (most - usual));
    }

    static bool HasSwitch(PiecesLogic unit, int number) => GameConfigData.mTypechian.GetValueOrDefault(unit.getPieceType())?.hasSpecialFun(number) == true;
}
