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

    void ReadPeople(BinaryReader reader)
    {
        for (var left = reader.ReadCount(Known.Bytes); left > 0; left--) mKnownBefore.Add(new(reader.ReadBoolean(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32()));
        for (var left = reader.ReadCount(2 * sizeof(int)); left > 0; left--) mLentFallen.Add((reader.ReadInt32(), reader.ReadInt32()));
    }

    void WritePeople(BinaryWriter writer)
    {
        writer.Write(mKnownBefore.Count);
        foreach (var (isGeneral, id, experience, level) in mKnownBefore)
        {
            writer.Write(isGeneral);
            writer.Write(id);
            writer.Write(experience);
            writer.Write(level);
        }
        writer.Write(mLentFallen.Count);
        foreach (var (kind, general) in mLentFallen)
        {
            writer.Write(kind);
            writer.Write(general);
        }
    }
}
