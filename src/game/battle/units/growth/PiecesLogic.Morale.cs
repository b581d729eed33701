/// <summary>The unit's morale. It changes attack and defence, and high morale makes critical hits more likely.</summary>
public sealed partial class PiecesLogic
{
    const float MoraleFlagHeight = 3, MoraleFlagSeconds = 2.5f;

    [Outside] SceneObject? m_shiqiEft;

    /// <summary>Signs of very high and of very low morale; null if the unit's template has none.</summary>
    public SceneObject? m_shiqiHighEft, m_shiqiCrashEft;

    /// <summary>Changes the unit's morale. All changes during a battle must go through here.</summary>
    public void addShiqi(int change, bool fromAttack, bool isShown = true)
    {
        if (this.hasFunction(Pfunction.Pfunction_cannotReplyMoral)) return;
        var before = getShiqi();
        var morale = Math.Min(Math.Max(before + change, ConstantData.MORALE_MIN), Global.GetScatterParamWhole(ScatterParamType.max_morale_limit));
        // The lower limit is applied last, so it can raise morale even above the usual maximum.
        if (this.hasFunction(Pfunction.Pfunction_haveMoralFloor)) morale = Math.Max(morale, mPiecesData.m_shiqiMin);
        mPiecesData.m_shiqi = morale;
        if (morale != before)
            PiecesEventManager.onPiecesEvent(PEvent.PEvent_AttributeChanged, DataBundle.getDefaultBundle().setValue(EventKey.Unit, this).setValue(EventKey.Attribute, FormulaType.Formula_MorleValue));
        if (isShown) ShowMoraleChange(change);
        Display?.updateMoralPecent();
    }

    [Outside] public void setShiqi(int value)
    {
        mPiecesData.m_shiqi = Math.Max(value, ConstantData.MORALE_MIN);
        Display?.updateMoralPecent();
    }

    internal void ShowMoraleChange(int change)
    {
        if (!IsWatched || change == 0) return;
        var up = change > 0;
        if (GameobjectPool.getIntance().getObject(up ? ConstantData.m_shiqiUpEffect : ConstantData.m_shiqiDownEffect) is not { } effect) return;
        Markers.Play(effect, up ? "up" : "down", loop: false);
        effect.Place.Position = Place.Position;
        effect.Active = true;
    }

    /// <summary>Shows a flag above the unit that rises or falls with its morale.</summary>
    [Outside] public void updateShiqiFlag(bool up)
    {
        if (!IsWatched || mBoardTileLogic is not { } tile) return;
        disShiqiEft();
        if (GameobjectPool.getIntance().getObject(ConstantData.m_shiqiEft) is not { } flag) return;
        m_shiqiEft = flag;
        flag.Place.Position = tile.Place.Position - new Vector3(0, 0, MoraleFlagHeight);
        flag.SetParent(Object);
        Markers.Play(flag, up ? "up1" : "down1", loop: false);
        flag.Active = true;
        if (!up) AudioManager.playAudio("morale_fall");
        else if (!IsAi()) Run(playsoundDelay(1, "morale_rise"));
        After(MoraleFlagSeconds, disShiqiEft);
    }

    [Outside] public void disShiqiEft()
    {
        if (m_shiqiEft != null) Markers.TakeBack(ConstantData.m_shiqiEft, ref m_shiqiEft);
    }
}
