/// <summary>What the results of the battle tell about generals and troops. It is saved with the battle.</summary>
public sealed partial class BoardData
{
    /// <summary>The experience of the player's generals and troops when the battle began. The results compare with it.</summary>
    internal readonly List<Known> mKnownBefore = [];

    /// <summary>Units of the user that were lent or recruited and have fallen: the kind of each, and its general or -1. Those that the player had paid for are left out.</summary>
    internal readonly List<(int Kind, int General)> mLentFallen = [];

    /// <summary>The ids of all generals who have fallen, of every side.</summary>
    internal readonly List<int> mFallenGenerals = [];

    /// <summary>False when a general who speaks in this dialogue has fallen in the battle.</summary>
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
