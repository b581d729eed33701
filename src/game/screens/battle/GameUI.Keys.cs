/// <summary>Tab goes to the next unit that can act, Enter ends the turn, Escape takes a step back.</summary>
public sealed partial class GameUI
{
    protected override void FrameStep()
    {
        if (!IsFocusView || IsPanelOpen || !mBoardLogic.isTouchEnable || mBoardLogic.isAiContral) return;
        var input = World.Current.Input;
        if (input.KeyDown(Key.Tab)) keySelectedUnControl();
        else if (input.KeyDown(Key.Enter)) keyExitContral();
    }
}
