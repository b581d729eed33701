/// <summary>What the computer's players have discovered.</summary>
public sealed partial class BoardLogic
{
    int[]? baseSciences;
    [Outside] int[]? reformSciences;

    /// <summary>Sciences that raise attributes. All of the computer's players share one set.</summary>
    public int[] getAiPlayerBaseScienceId(int playerId) => baseSciences ??= SciencesOf(playerId, ScienceType.type_base);

    [Outside] public int[] getAiPlayerReformScienceId(int playerId) => reformSciences ??= SciencesOf(playerId, ScienceType.type_reform);

    int[] SciencesOf(int playerId, ScienceType type) =>
        mBoardData.getPlayerById(playerId) is { } player && GameConfigData.mAiScienceConfig.TryGetValue(player.m_aiScienceDadaId, out var set)
            ? [.. set.mScienceIdList.Where(id => GameConfigData.mScienceData.TryGetValue(id, out var science) && science.m_type == type)]
            : [];
}
