/// <summary>Decides whether the unit is hidden in the fog, and how far it sees.</summary>
public sealed partial class PiecesLogic
{
    const float StealthAlpha = 0.65f;

    internal Sight Sight => field ??= new(this);

    /// <summary>True when the unit is hidden by the fog on its tile.</summary>
    public bool isInMiwu() => mPiecesData.m_ishide && mBoardTileLogic is { MiWuCount: <= 0 };

    /// <summary>Lets the unit hide if it is an enemy in the fog, and ends its hiding otherwise.</summary>
    public void checkSelfStealth()
    {
        if (mBoardTileLogic == null) return;
        if (IsAi() && !IsComputerAlly && isInMiwu()) toStealth();
        else LeaveHiding();
    }

    /// <summary>Ends the unit's hiding and shows it.</summary>
    public void LeaveHiding()
    {
        mPiecesData.mInStealth = false;
        show();
        setPiecesAlpha(1);
    }
    [Outside] public void existStealth() => LeaveHiding();

    public void toStealth()
    {
        mPiecesData.mInStealth = true;
        if (IsAi() && !IsComputerAlly) hide();
        else stealthDetected();
    }

    /// <summary>Shows the unit half transparent. Despite the name it is still hiding.</summary>
    public void stealthDetected()
    {
        show();
        setPiecesAlpha(StealthAlpha);
    }

    /// <summary>How many tiles the unit sees.</summary>
    public int getShiyeVal() => ConfigData.mShiye + flushShiyeAddVal();

    /// <inheritdoc cref="Sight.Bonus"/>
    public int flushShiyeAddVal() => Sight.Bonus();
}
