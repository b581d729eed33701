/// <summary>The level's file: read once for each side, and all that the page tells of it comes when it is there.</summary>
public sealed partial class ui_missionDetail
{
    /// <summary>None until it is read, and when it is damaged: who wants to play it is told.</summary>
    BoardData? record;

    void ReadField()
    {
        var board = Level.mPrefab;
        (record, outlook, neededElsewhere) = (null, null, new HashSet<int>());
        FieldPicture.Read(board, file: null, read =>
        {
            // The player may have closed the page meanwhile, or chosen the other side.
            if (!this.Alive() || Level.mPrefab != board) return;
            (record, outlook, neededElsewhere) = (read, Outlook.Of(read), LentGenerals.NeededIn(read));
            updateMission();
            ShowGround();
            ShowLevels(read);
            MarkLegions();
            OpenMarch();
            ShowArmy();
        });
    }
}
