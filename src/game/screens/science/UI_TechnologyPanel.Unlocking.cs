/// <summary>Buying sciences. Some have several levels, which can be bought up to the player's own level.</summary>
public sealed partial class UI_TechnologyPanel
{
    public enum unLockState
    {
        unLockState_none = -1,
        unLockState_unlocked = 0,
        unLockState_preLocked = 1,
        unLockState_unlockAble = 4,
        unLockState_canContinueUpgrate = 5,
        unLockState_max = 6,
    }

    /// <summary>Tells whether a science is bought, can be bought now, or must wait for others.</summary>
    public static unLockState getTechUnlockStateWitId(int id)
    {
        if (ScienceManager.IsPlayerHasScience(id)) return ScienceManager.isScienceCanContinueUpgrade(id) ? unLockState.unLockState_canContinueUpgrate : unLockState.unLockState_unlocked;
        return ScienceManager.IsPlayerCanUnlockScience(id) ? unLockState.unLockState_unlockAble : unLockState.unLockState_preLocked;
    }

    void ShowUnlockButton(ScienceData science)
    {
        var (button, state) = (mInfoPanel.Unlock, getTechUnlockStateWitId(science.m_id));
        button.Object.Active = state != unLockState.unLockState_unlocked;
        mInfoPanel.Known.Active = !button.Object.Active;
        var words = Msg.getMsgByKey(state == unLockState.unLockState_canContinueUpgrate ? "key_upgrade" : "key_unlock");
        button.Offer(words, ScienceOffers.Study(science), () => keyUnlock(science.m_id), keepsPrice: true);
    }

    public void keyUnlock(int id)
    {
        var (science, isNew) = (GameConfigData.mScienceData[id], !ScienceManager.IsPlayerHasScience(id));
        Selling.AskForGold(this, ScienceOffers.Study(science), science.m_name, () =>
        {
            AudioManager.playAudio("tech_unlock");
            if (isNew) CellOf(id)!.Shine();
            // A science with more levels keeps the mark, so that the next click raises it further.
            if (getTechUnlockStateWitId(id) == unLockState.unLockState_unlocked && NextOpen(pages[mCurPageIdx], science.m_piecesType) is { } next) Select(next.m_id);
        });
    }
}
