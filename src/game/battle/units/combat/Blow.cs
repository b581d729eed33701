/// <summary>
/// One blow. It lands once: when the striker's clip says so, at the end of a clip that says nothing, and in any case soon after,
/// whatever became of the figure. A blow that nobody sees lands at once.
/// </summary>
/// <param name="deal">Does the damage and says how much it was.</param>
/// <param name="landed">Hears of it.</param>
sealed class Blow(PiecesLogic striker, PiecesLogic struck, Func<float> deal, Action<float> landed)
{
    /// <summary>Seconds that a clip may be late.</summary>
    const float Patience = 0.5f;

    bool isDealt, hasFired, hasHit;

    public void Start()
    {
        if (striker.StartBlowClip(struck, OnMoment, OnClipEnd) is not { } length)
        {
            // A tower has no figure that would show when.
            if (striker.IsWatched) ShowAll();
            Land();
            return;
        }
        striker.mBoardLogic.OnBlowPlayed(this);
        striker.mBoardLogic.ProcessWork(LandAtTheLatest(length + Patience));
    }

    /// <summary>Deals the damage now, in this way or in its usual one.</summary>
    public void Land(Func<float>? otherDeal = null)
    {
        if (isDealt) return;
        isDealt = true;
        var damage = 0f;
        try
        {
            // One who fell in the middle of his blow does no harm.
            if (otherDeal != null) damage = otherDeal();
            else if (striker.mState != pieces_state.die) damage = deal();
        }
        finally
        {
            // Whoever waits for the blow goes on, also when something is wrong with it.
            landed(damage);
        }
    }

    void OnMoment(string moment)
    {
        switch (moment)
        {
            case ConstantData.mShowAtkEffectEventName:
                ShowFire();
                break;
            case ConstantData.mShowDefEffectEventName:
                ShowHit();
                break;
            case ConstantData.mShowDamageEventName:
                ShowFire();
                Land();
                break;
        }
    }

    void OnClipEnd() => Land();

    void ShowAll()
    {
        ShowFire();
        ShowHit();
    }

    void ShowHit()
    {
        if (!hasHit) striker.showAttackedEffect(struck);
        hasHit = true;
    }

    void ShowFire()
    {
        if (!hasFired) striker.showFireEffect(struck);
        hasFired = true;
    }

    IEnumerator<Wait> LandAtTheLatest(float seconds)
    {
        yield return Wait.Seconds(seconds);
        Land();
    }
}
