/// <summary>Lets the player place his own troops before the battle begins.</summary>
public sealed partial class BoardLogic
{
    /// <summary>The placing of troops; null when it is not going on.</summary>
    public Deployment? Deployment { get; private set; }

    /// <summary>Begins the placing of the player's troops. In battles that nobody watches, the troops are placed automatically.</summary>
    /// <returns>False when the player brought no troops, or placed them before the battle was saved.</returns>
    bool BeginDeployment()
    {
        if (Start.Troops.Count == 0 || mGameFirstSaved) return false;
        Deployment = new(this);
        setPieceFlagInDeployState(getUserPlayerId());
        if (Deployment.FreePlace != null && !Start.PlaysForUser && Start.IsWatched && mGameUI != null && ui_deployTroop.showDialog(this) != null)
        {
            showDeployEft();
            // Show the signs of objectives now, because they help to decide where to place troops.
            ObjectiveSigns.Renew();
            return true;
        }
        Deployment.PlaceAll();
        Deployment.Begin();
        return true;
    }

    /// <summary>Hides the marks of units that can act, because none can move while troops are placed.</summary>
    public void setPieceFlagInDeployState(int playerId)
    {
        foreach (var unit in PieceManager.mInstance!.getPiecesByPlayerId(playerId)) unit.ShowActionFlag(false);
    }

    /// <summary>Marks the tiles where troops may be placed, and clears the fog there, so that the player sees his troops.</summary>
    public void showDeployEft()
    {
        foreach (var tile in Deployment!.Places) PartedMist.Part(tile);
        MarkPlaces(null);
    }

    /// <summary>Marks the troop that the player has chosen, if it is on the board, and the tiles where a click places it. Null marks the tiles for the next troop.</summary>
    public void MarkPlaces(SpecialTroop? chosen)
    {
        Marked = Deployment!.UnitOf(chosen);
        MarkSelected(Marked?.mBoardTileLogic);
        foreach (var tile in Deployment.Places) tile.clearBufffer();
        foreach (var tile in Deployment.PlacesFor(chosen)) tile.ShowMark(ConstantData.m_moveFlag);
    }

    public void disDeployEft()
    {
        foreach (var tile in Deployment?.Places ?? []) tile.clearBufffer();
        PartedMist.Close();
    }

    /// <summary>Ends the placing of troops and starts the battle.</summary>
    public void deployEnd()
    {
        disDeployEft();
        Deployment = null;
        mGameUI?.onDeployEnd();
        Run(delayGameStart());
    }
}
