/// <summary>Who hides in the fog, and how far the unit sees.</summary>
public sealed partial class PiecesLogic
{
    const float StealthAlpha = 0.65f;

    internal Sight Sight => field ??= new(this);

    /// <summary>Hidden by the fog over its tile.</summary>
    public bool isInMiwu() => mPiecesData.m_ishide && mBoardTileLogic is { MiWuCount: <= 0 };

    /// <summary>Only enemies that the fog hides stay in stealth.</summary>
    public void checkSelfStealth()
    {
        if (mBoardTileLogic == null) return;
        if (IsAi() && !IsComputerAlly && isInMiwu()) toStealth();
        else LeaveHiding();
    }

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

    public void stealthDetected()
    {
        show();
        setPiecesAlpha(StealthAlpha);
    }

    /// <summary>How many tiles far it sees.</summary>
    public int getShiyeVal() => ConfigData.mShiye + flushShiyeAddVal();

    /// <inheritdoc cref="Sight.Bonus"/>
    public int flushShiyeAddVal() => Sight.Bonus();
}
