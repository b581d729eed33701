/// <summary>Generals come to units that have none.</summary>
public sealed partial class GameUI
{
    /// <summary>A unit of the player that can still move has room for a general.</summary>
    bool CanTakeGeneral(PiecesLogic unit) =>
        unit.GeneralIdx < 0 && !unit.IsComputerAlly && unit.PlayerId == mBoardLogic.getUserPlayerId() && unit.getMoveDistance() > 0 && UIManager.hasView(View_Id.ui_generalSelect);

    /// <summary>Before a new player has any, and may buy any, nobody speaks of them.</summary>
    bool HasGenerals => mBoardLogic.Start.Lent != null || GeneralManager.Instance.getGeneralCount() > 0 || bigMap.IsOpen(View_Id.ui_general);

    void keyAddGeneral()
    {
        if (mBoardLogic.CurSelectedTile?.Chosen is not { } unit || !CanTakeGeneral(unit)) return;
        mBoardLogic.resetSelectTipTime();
        ui_generalSelect.showDialog(new uiParam().setValue<Action<int>>("generalUpCallback", AddGeneral), mBoardLogic);
    }

    /// <summary>To the unit that is chosen by then.</summary>
    void AddGeneral(int general)
    {
        if (mBoardLogic.CurSelectedTile?.Chosen is not { } unit || !CanTakeGeneral(unit)) return;
        mBoardLogic.mBoardData.BringGeneral(general);
        unit.addGeneral(general);
        mBoardLogic.LastMove.Keep();
        TeachManager.onGeneralAdd();
        mBoardLogic.reselectCurrentTile();
        AudioManager.playAudio("general_use");
        DailyTaskManager.Instance.collectWillSaveDeployGeneralCount();
        Global.OnEventTDU("gen_use", "id," + general);
    }
}
