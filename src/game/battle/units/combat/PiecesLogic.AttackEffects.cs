/// <summary>The pictures and sounds of an attack.</summary>
public sealed partial class PiecesLogic
{
    const float SoundDelay = 0.2f;

    /// <summary>Starts the animation of a blow, and returns its length in seconds. Null if the player would not see it.</summary>
    internal float? StartBlowClip(PiecesLogic target, Action<string> onMoment, Action onEnd)
    {
        if (!IsWatched || m_spineAnimation.Count == 0) return null;
        // The figure has to move even outside the screen, where others stand still, because the damage depends on its animation.
        showSpinePiecesEx(true);
        SetAnimation(ConstantData.attackAnimation, loop: false);
        LookAt(target.Object);
        if (!IsHurried) playAttackSound();
        var length = 0f;
        foreach (var figure in m_spineAnimation)
        {
            var player = figure.Player;
            length = Math.Max(length, player.Data?.Length(player.Clip) ?? 0);
            player.Happened = onMoment;
            player.Completed = () =>
            {
                player.Happened = null;
                player.Completed = null;
                onEnd();
                if (mState != pieces_state.die && mCurrentAnima == ConstantData.attackAnimation) Play(ConstantData.standbyAnimation, loop: true);
            };
        }
        Gestures.LeapAt(target, length, getEventTriggerTime(m_spineAnimation[0].Player.Clip, ConstantData.mShowDamageEventName));
        return length;
    }

    /// <summary>True when the turns of other players run so fast that the sounds of a blow would overlap. Only one of them is played then.</summary>
    static bool IsHurried => World.Current.Clock.Scale >= AILogic.Haste(OthersTurns.Fast);

    public void playAttackSound()
    {
        if (!IsWatched) return;
        if (isBuildPiece()) AudioManager.playAudio("normal_attackBuild");
        else PlayBlowSound(SoundDelay);
    }

    /// <summary>Plays the sound of a hit.</summary>
    void PlayBlowSound(float delay = 0)
    {
        if (!IsWatched || ConfigData.m_atkAudio is not { Length: > 0 } sound) return;
        if (delay > 0) Run(playsoundDelay(delay, sound));
        else AudioManager.playAudio(sound);
    }

    internal static IEnumerator<Wait> playsoundDelay(float seconds, string sound)
    {
        yield return Wait.Seconds(seconds);
        AudioManager.playAudio(sound);
    }

    /// <summary>Shows fire, arrows or dust at the attacker, in the direction in which he looks.</summary>
    /// <param name="target">The unit to which missiles fly.</param>
    public void showFireEffect(PiecesLogic target)
    {
        if (ConfigData.mAtkEffect is not { Length: > 0 } name || Markers.Show(name, Object) is not { } effect) return;
        if (effect.Get<Missile>() is { } missile) missile.FlyTo(target.Object);
        if (mCurDirection is < 0 or >= direction.direction_max || effect.GetBelow<FigureView>() is not { } figure) return;
        var (suffix, mirrored, _, _, _) = views[(int)mCurDirection];
        figure.Mirror = mirrored;
        Markers.Play(effect, NumberText.Of(suffix), loop: false);
    }

    public void showAttackedEffect(PiecesLogic? hurt)
    {
        const int onLand = 0, onShips = 1, onBuildings = 2;
        if (hurt == null || !hurt.IsSeenByPlayer) return;
        var kind = hurt.isBuildPiece() ? onBuildings : hurt.isNavy() ? onShips : onLand;
        if (ConfigData.mAtkedEffect.ElementAtOrDefault(kind) is { Length: > 0 } name && Markers.Show(name, hurt.Object) is { } effect) effect.Place.Turn = Place.Turn;
    }

    /// <summary>The time in seconds at which an animation first reports this event; -1 if it never does.</summary>
    public float getEventTriggerTime(string animation, string moment)
    {
        foreach (var figure in m_spineAnimation)
            if (figure.Player.Data?.TimeOf(animation, moment) is { } time) return time;
        return -1;
    }
}
