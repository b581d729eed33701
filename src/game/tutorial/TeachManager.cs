/// <summary>Plays the lessons of a level. There is none yet, so nothing holds the player back.</summary>
public static class TeachManager
{
    public static int getTeachIndex() => -1;
    public static bool isActive() => false;
    public static teach_step getCurrentStep() => teach_step.teach_none;
    public static bool canSelectedTile(BoardTileLogic tile) => true;
    public static void onTileSelected(BoardTileLogic tile) { }
    public static void exitGame() { }
}
