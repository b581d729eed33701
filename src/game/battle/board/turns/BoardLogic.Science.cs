/// <summary>The discoveries of computer players.</summary>
public sealed partial class BoardLogic
{
    int[]? baseSciences;
    [Outside] int[]? reformSciences;

    /// <summary>
    /// The ids of the discoveries that make units of computer players stronger. All computer players share the set of the first one that is asked
    /// for.
    /// </summary>
    public int[] getAiPlayerBaseScienceId(int playerId) => baseSciences ??= SciencesOf(playerId, ScienceType.type_base);

    [Outside] public int[] getAiPlayerReformScienceId(int playerId) => reformSciences ??= SciencesOf(playerId, ScienceType.type_reform);

    int[] SciencesOf(int playerId, ScienceType type) =>
        mBoardData.getPlayerById(playerId) is { } player && GameConfigData.mAiScienceConfig.TryGetValue(player.m_aiScienceDadaId, out var set)
            ? [.. set.mScienceIdList.Where(id => GameConfigData.mScienceData.TryGetValue(id, out var science) && science.m_type == type)]
            : [];
}
