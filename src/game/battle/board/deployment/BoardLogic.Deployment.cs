/// <summary>The player's own troops are set up before the battle begins.</summary>
public sealed partial class BoardLogic
{
    /// <summary>While troops are set up.</summary>
    public Deployment? Deployment { get; private set; }

    /// <summary>Lets the player set up whom he brought. Where nobody looks on they take their places by themselves.</summary>
    /// <returns>False when he brought nobody, or has set them up before the battle was saved.</returns>
    bool BeginDeployment()
    {
        if (Start.Troops.Count == 0 || mGameFirstSaved) return false;
        Deployment = new(this);
        setPieceFlagInDeployState(getUserPlayerId());
        if (Deployment.FreePlace != null && !Start.PlaysForUser && Start.IsWatched && mGameUI != null && ui_deployTroop.showDialog(this) != null)
        {
            showDeployEft();
            // Who stands where depends on whom the battle is about.
            ObjectiveSigns.Renew();
            return true;
        }
        Deployment.PlaceAll();
        Deployment.Begin();
        return true;
    }

    /// <summary>Nobody can move yet, so nobody is marked.</summary>
    public void setPieceFlagInDeployState(int playerId)
    {
        foreach (var unit in PieceManager.mInstance!.getPiecesByPlayerId(playerId)) unit.ShowActionFlag(false);
    }

    /// <summary>Marks the places. The mist gives way there, so that the player sees whom he sets up.</summary>
    public void showDeployEft()
    {
        foreach (var tile in Deployment!.Places) PartedMist.Part(tile);
        MarkPlaces(null);
    }

    /// <summary>Marks the places for a troop that is carried there, or for anybody.</summary>
    public void MarkPlaces(SpecialTroop? troop)
    {
        foreach (var tile in Deployment!.Places)
        {
            tile.clearBufffer();
            if (Deployment.Suits(troop, tile)) tile.ShowMark(ConstantData.m_moveFlag);
        }
    }

    public void disDeployEft()
    {
        foreach (var tile in Deployment?.Places ?? []) tile.clearBufffer();
        PartedMist.Close();
    }

    /// <summary>Everybody stands where he is to begin.</summary>
    public void deployEnd()
    {
        disDeployEft();
        Deployment = null;
        mGameUI?.onDeployEnd();
        Run(delayGameStart());
    }
}
