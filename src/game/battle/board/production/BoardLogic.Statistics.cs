/// <summary>What the results screen tells about the user's units.</summary>
public sealed partial class BoardLogic
{
    public int GetKillBubingNum => mCurKillBubingNum;
    public int GetKillZhanCheNum => mCurKillZhanCheNum;
    public int GetKillHuoPaoNum => mCurKillHuoPaoNum;
}
