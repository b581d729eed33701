public sealed partial class PieceState
{
    const string Badges = "UI/common/troop_c/badge_";
    const string HighLevelBox = "UI/common/troop_c/troop_levelbox01";

    /// <summary>The usual picture behind the level, from the template. It is kept because these displays are used again for other units.</summary>
    string? usualLevelBox;

    /// <summary>Shows the flag of the unit's country, if the unit is on top of its tile and not in the fog.</summary>
    public void updateFlag()
    {
        if (mPl is not { } unit) return;
        var country = GameConfigData.mCountryConfig.GetValueOrDefault(unit.CountryIdx);
        var shown = country != null && unit.PlayerId >= 0 && unit.mBoardTileLogic is { } tile && IsOnTop(unit, tile) && !tile.isInFog()
            && HasSwitch(unit, PTypechian.Special_Fun_ShowFlag);
        if (shown && m_flagSprite.Alive()) m_flagSprite.Sprite = country!.mFlagTexture;
        setFlagVisible(shown);
    }

    /// <summary>True when the unit is on top of its tile as the player sees it. If a hidden unit is in a building, the building still looks empty.</summary>
    static bool IsOnTop(PiecesLogic unit, BoardTileLogic tile) =>
        tile.getTopPieces() is { } top && (top == unit || unit.isBuildPiece() && !top.isShow());

    public void setFlagVisible(bool visible)
    {
        if (!m_flagSprite.Alive()) return;
        var place = m_flagSprite.Place;
        place.LocalPosition = new(mPl?.typeOf(pieces_type.pieces_type_defenseBuilding) == true ? -0.5f : -0.45f, 0, 0);
        place.LocalScale = new(0.8f, 0.8f, 0);
        m_flagSprite.Object.Active = visible;
    }

    /// <summary>Shows the badge of the unit's legion. A background marks the unit that leads the legion.</summary>
    public void updateLegionFlag()
    {
        if (mPl is not { } unit || !mTroopBadge.Alive()) return;
        var (badge, leads) = (unit.TroopId, unit.LegionId) switch
        {
            (_, < 0) => (null, false),
            ( >= 0, _) when LegionManager.Instance.GetLegionById(unit.LegionId) is { } own => (Badges + own.mFlag, own.mMainArmy.mSpecialTroopId == unit.TroopId),
            ( < 0, _) when unit.mBoardLogic.mBoardData.getAiLegionById(unit.LegionId) is { } other => (other.mFlag, other.mLeaderUnitGuid == unit.m_guid),
            _ => (null, false),
        };
        if (badge != null) mTroopBadge.Sprite = badge;
        mTroopBadge.Object.Active = badge != null;
        if (mTroopBadge.Object.Parent is not { } ground) return;
        ground.Active = badge != null;
        if (ground.Get<SpriteView>() is { } picture) picture.Colour = Colour.White.WithAlpha(leads ? 1 : 0);
    }

    public void HideGeneral()
    {
        Show(m_generalFlag, false);
        if (m_generalFlag.Alive() && m_generalFlag.Parent is { } ground) ground.Active = false;
    }

    /// <summary>Shows the head of the unit's general. A frame marks a general of the player who has been awakened.</summary>
    public void updateGeneralFlag(GeneralData? general)
    {
        if (general == null || !m_generalFlag.Alive()) return;
        if (m_generalFlag.Get<SpriteView>() is { } head) head.Sprite = general.m_icon.Replace("general_c", "general_tiny_c");
        Show(m_generalFlag, true);
        if (m_generalFlag.Parent is not { } ground) return;
        ground.Active = true;
        if (ground.Get<SpriteView>() is { } mark) mark.Sprite = "UI/common/general_tiny_c/commandermark_hd" + general.getQuality() switch
        {
            GeneralQuality.GeneralQuality_Senior => "3",
            GeneralQuality.GeneralQuality_Intermediate => "2",
            _ => "",
        };
        Show(ground.Find("General_hd_bg"), mPl?.IsAi() == false && GeneralManager.Instance.getGeneralById(general.m_idx)?.Level > PlayerData.mPromoteLevel);
    }

    public void setLevelFlagVisiable(bool visible)
    {
        if (mPl is not { } unit || !m_levelFlag.Alive()) return;
        if (m_levelFlag.Find("levelTxt")?.Get<WorldText>() is { } text)
        {
            (text.Layer, text.Order) = ("UI", 1);
            text.Content = NumberText.Of(unit.ShownLevel);
        }
        if (m_levelFlag.Find("levelBg")?.Get<SpriteView>() is { } box)
        {
            usualLevelBox ??= box.Sprite;
            box.Sprite = unit.getTroopData()?.getLevel() >= PlayerData.mPromoteLevel ? HighLevelBox : usualLevelBox;
        }
        m_levelFlag.Active = visible && coming == null;
    }

    /// <summary>Shows the sign of the unit's class, in a frame with the colour of its side.</summary>
    public void setQualityRankFlagVisiable()
    {
        if (mPl is not { } unit) return;
        var sign = SignOf(unit);
        Show(m_qualityFlag, sign != null);
        Show(m_qualityBgFlag, sign != null);
        if (sign is not { } pictures) return;
        if (m_qualityFlag?.Get<SpriteView>() is { } icon) icon.Sprite = pictures.Type;
        if (m_qualityBgFlag?.Get<SpriteView>() is { } box) box.Sprite = pictures.Frame;
    }

    /// <summary>The pictures for the sign of a unit's class; null for buildings. Ships look alike, so a ship shows the sign of the troop on board.</summary>
    internal static (string Frame, string Type)? SignOf(PiecesLogic unit)
    {
        if (unit.TrueKind is not { mQualityRank: >= 0, mTypeBgAndIcon: [var frame, var type, ..] }) return null;
        return (frame + (!unit.IsAi() ? "_green" : unit.IsComputerAlly ? "_blue" : "_red"), type);
    }
}
