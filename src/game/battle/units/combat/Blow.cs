/// <summary>
/// One blow of a fight. Its damage is done at the moment that the animation names, or at the end of the animation, or shortly after that if the
/// animation fails. If the player does not see it, the damage is done at once.
/// </summary>
/// <param name="deal">Does the damage, and returns how much it was.</param>
/// <param name="landed">Called with the damage when it has been done.</param>
sealed class Blow(PiecesLogic striker, PiecesLogic struck, Func<float> deal, Action<float> landed)
{
    /// <summary>How many seconds an animation may be late.</summary>
    const float Patience = 0.5f;

    bool isDealt, hasFired, hasHit;

    public void Start()
    {
        if (striker.StartBlowClip(struck, OnMoment, OnClipEnd) is not { } length)
        {
            // A tower has no figure whose animation could tell the moment.
            if (striker.IsWatched) ShowAll();
            Land();
            return;
        }
        striker.mBoardLogic.OnBlowPlayed(this);
        striker.mBoardLogic.ProcessWork(LandAtTheLatest(length + Patience));
    }

    /// <summary>Does the damage now, in place of the moment in the animation. Another function for the damage may be passed.</summary>
    public void Land(Func<float>? otherDeal = null)
    {
        if (isDealt) return;
        isDealt = true;
        var damage = 0f;
        try
        {
            // A unit that has fallen during its own blow does no damage.
            if (otherDeal != null) damage = otherDeal();
            else if (striker.mState != pieces_state.die) damage = deal();
        }
        finally
        {
            // This must be called even after an error, because the fight waits for it.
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
