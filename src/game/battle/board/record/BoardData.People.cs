/// <summary>What the end of the battle tells of those who were there, also when it was left and taken up again in between.</summary>
public sealed partial class BoardData
{
    /// <summary>What the player's generals and troops knew when the battle began.</summary>
    internal readonly List<Known> mKnownBefore = [];

    /// <summary>The units, lent or recruited, that fell: their kinds, and their generals or -1.</summary>
    internal readonly List<(int Kind, int General)> mLentFallen = [];

    /// <summary>Generals of every side who fell.</summary>
    internal readonly List<int> mFallenGenerals = [];

    /// <summary>Nobody takes part in a talk on the field who has fallen there.</summary>
    internal bool CanTell(int dialogue) => !GameConfigData.mCiname[dialogue].mFrames.Any(line =>
        line.mHeadiconType == CinameIconType.general_icon && mFallenGenerals.Exists(fallen => GameConfigData.mGeneralDatas.GetValueOrDefault(fallen)?.m_icon == line.mHeadIcon));

    void WalkPeople(BattleFileWalk file)
    {
        for (int i = 0, count = file.Count(mKnownBefore.Count, Known.Bytes); i < count; i++)
        {
            var (isGeneral, id, experience, level) = file.Sets ? default : mKnownBefore[i];
            file.Value(ref isGeneral);
            file.Value(ref id);
            file.Value(ref experience);
            file.Value(ref level);
            if (file.Sets) mKnownBefore.Add(new(isGeneral, id, experience, level));
        }
        for (int i = 0, count = file.Count(mLentFallen.Count, 2 * sizeof(int)); i < count; i++)
        {
            var (kind, general) = file.Sets ? default : mLentFallen[i];
            file.Value(ref kind);
            file.Value(ref general);
            if (file.Sets) mLentFallen.Add((kind, general));
        }
    }
}
