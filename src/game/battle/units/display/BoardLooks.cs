/// <summary>The pictures and animations that a battle shows in its first moments.</summary>
static class BoardLooks
{
    static readonly string[] marks = ["markers/reachable", "markers/attackable", "markers/selected", "markers/path-step", "markers/path-end"];

    static readonly string[] clips = [.. from animation in (string[])[ConstantData.standbyAnimation, ConstantData.moveAnimation, ConstantData.attackAnimation, ConstantData.dieAnimation]
                                         from facing in (int[])[1, 2, 3]
                                         select animation + NumberText.Of(facing)];

    /// <summary>Draws these pictures before the battle begins, so that its first frames are not slow. This may run on a worker thread.</summary>
    public static Action Rehearsal(SceneObject board) => BoardRehearsal.Of(board, marks, clips);
}
