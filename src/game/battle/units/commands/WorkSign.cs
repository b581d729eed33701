/// <summary>A sign above an unfinished building and its builder that shows how much of the work is done.</summary>
sealed class WorkSign(PiecesLogic unit)
{
    SceneObject? flag;

    public void TakeAway()
    {
        if (flag.Alive()) flag.Destroy();
        flag = null;
    }

    /// <summary>Shows the sign. An unfinished building is also drawn half transparent.</summary>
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

    /// <summary>Updates the share of finished work on both signs.</summary>
    public void ShowDone()
    {
        if (unit.Site is not { } site) return;
        foreach (var other in (PiecesLogic?[])[site, unit.Partner(unit.mPiecesData.BuildData!.mBuilderId)])
            if (other?.WorkSign.flag is { } shown && shown.Alive()) shown.Get<CircleProgress>("buildingflag_ch/progress").updatePecent(site.getCurHp() / site.getMaxHp());
    }
}
