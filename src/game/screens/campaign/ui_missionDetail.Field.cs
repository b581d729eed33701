/// <summary>Reads the level's file once for each side. Everything that the page tells from it appears when it has been read.</summary>
public sealed partial class ui_missionDetail
{
    /// <summary>The level's file. Null until it has been read, or if it is damaged; the player is told so when he wants to play.</summary>
    BoardData? record;

    void ReadField()
    {
        var board = Level.mPrefab;
        (record, outlook, neededElsewhere) = (null, null, new HashSet<int>());
        FieldPicture.Read(board, file: null, read =>
        {
            // While the file was read, the player may have closed the page or chosen the other side.
            if (!this.Alive() || Level.mPrefab != board) return;
            (record, outlook, neededElsewhere) = (read, Outlook.Of(read, Battle), LentGenerals.NeededIn(read));
            updateMission();
            ShowGround();
            ShowLevels(read);
            MarkLegions();
            OpenMarch();
            ShowArmy();
        });
    }
}
