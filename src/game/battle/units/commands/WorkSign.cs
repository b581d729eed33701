/// <summary>Over a building site and its builder: how much of the work is done.</summary>
sealed class WorkSign(PiecesLogic unit)
{
    SceneObject? flag;

    public void TakeAway()
    {
        if (flag.Alive()) flag.Destroy();
        flag = null;
    }

    /// <summary>The sign over a site and its builder. The site itself is a shadow of what it will be.</summary>
    public void Show()
    {
        const float unfinished = 0.5f;
        if (unit.isBuildPiece()) unit.Gestures.ShowPresence(unfinished);
        if (flag.Alive() || World.Current.Create("Prefabs/buildingWaitFlag", unit.Object) is not { } made) return;
        if (made.Find("buildingflag_ch") is { } sign) sign.Active = true;
        if (made.Find("buildingflag_en") is { } words) words.Active = false;
        made.Place.LocalPosition = Vector3.Zero;
        made.Place.LocalScale = Vector3.One;
        flag = made;
        ShowDone();
    }

    /// <summary>The green on both signs grows with the building.</summary>
    public void ShowDone()
    {
        if (unit.Site is not { } site) return;
        foreach (var other in (PiecesLogic?[])[site, unit.Partner(unit.mPiecesData.BuildData!.mBuilderId)])
            if (other?.WorkSign.flag is { } shown && shown.Alive()) shown.Get<CircleProgress>("buildingflag_ch/progress").updatePecent(site.getCurHp() / site.getMaxHp());
    }
}
