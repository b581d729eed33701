/// <summary>Gives a general to a unit that has none.</summary>
public sealed partial class GameUI
{
    /// <summary>True when this unit can be given a general: it belongs to the player, can still move, and has none yet.</summary>
    bool CanTakeGeneral(PiecesLogic unit) =>
        unit.GeneralIdx < 0 && !unit.IsComputerAlly && unit.PlayerId == mBoardLogic.getUserPlayerId() && unit.getMoveDistance() > 0 && UIManager.hasView(View_Id.ui_generalSelect);

    /// <summary>False for a new player who neither has generals nor may buy any. The game does not mention generals to him yet.</summary>
    bool HasGenerals => mBoardLogic.Start.Lent != null || GeneralManager.Instance.getGeneralCount() > 0 || bigMap.IsOpen(View_Id.ui_general);

    void keyAddGeneral()
    {
        if (mBoardLogic.CurSelectedTile?.Chosen is not { } unit || !CanTakeGeneral(unit)) return;
        mBoardLogic.resetSelectTipTime();
        TellOfLesson("gui_2_8");
        ui_generalSelect.showDialog(new uiParam().setValue<Action<int>>("generalUpCallback", AddGeneral), mBoardLogic);
    }

    /// <summary>Gives the general to the unit that is chosen now, after the player has picked him on another screen.</summary>
    void AddGeneral(int general)
    {
        if (mBoardLogic.CurSelectedTile?.Chosen is not { } unit || !CanTakeGeneral(unit)) return;
        mBoardLogic.mBoardData.BringGeneral(general);
        unit.addGeneral(general);
        mBoardLogic.LastMove.Keep();
        TellOfLesson("gui_2_9");
        TeachManager.onGeneralAdd();
        mBoardLogic.reselectCurrentTile();
        AudioManager.playAudio("general_use");
        DailyTaskManager.Instance.collectWillSaveDeployGeneralCount();
        Global.OnEventTDU("gen_use", "id," + general);
    }
}
