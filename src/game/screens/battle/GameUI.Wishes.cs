/// <summary>What the player can ask for while one of his units still moves or fights.</summary>
enum Wish { None, Undo, NextUnit, LegionSkills, EndTurn }

/// <summary>Remembers what the player has asked for too early, so that no click is lost. It happens as soon as he can act; only his last wish counts.</summary>
public sealed partial class GameUI
{
    Wish wish;

    /// <summary>True when the player waits for something that he has asked for.</summary>
    internal bool HasWish => wish != Wish.None;

    /// <summary>Remembers the wish if one of the player's units still moves or fights, or if a script is due: it may end the battle, or bring units that can act.</summary>
    /// <returns>False when it can be granted now.</returns>
    internal bool HasToWait(Wish asked)
    {
        var mustWait = !IsPlayersTurn;
        wish = mustWait && !mBoardLogic.IsComputersTurn && !IsLessonRunning ? asked : Wish.None;
        if (HasWish) GameEventManager.mInstance?.Hurry();
        return mustWait;
    }

    internal void ForgetNext()
    {
        if (wish == Wish.NextUnit) wish = Wish.None;
    }

    void Grant()
    {
        switch (wish)
        {
            case Wish.Undo: keyUndo(); break;
            case Wish.NextUnit: keySelectedUnControl(); break;
            case Wish.LegionSkills: LegionSkills.Press(); break;
            case Wish.EndTurn: keyExitContral(); break;
        }
    }
}
