using System.Security.Cryptography;
using System.Text;

/// <summary>Sums up, as a digest, everything in an army that its player would miss.</summary>
public static partial class PlayerData
{
    /// <summary>
    /// A digest that changes with troops, generals, sciences, legions, stars, skills, silver and medals. It does not change with the time played,
    /// with settings and lessons, or with what a new day changes by itself.
    /// </summary>
    internal static string DigestOfArmy()
    {
        using var memory = new MemoryStream(16 * 1024);
        using var writer = new BinaryWriter(memory, Encoding.UTF8);
        var file = PlayerFileWalk.Writing(writer);
        file.Places(m_curOpenLevelIdx);
        foreach (var (level, stars) in startNum.Where(static level => level.Value != 0).OrderBy(static level => level.Key))
        {
            writer.Write(level);
            writer.Write(stars);
        }
        foreach (var troop in SpecialTroopManager.Instance.getAllTroopList()) troop.writeToBinnary(writer);
        foreach (var general in GeneralManager.Instance.mGeneralDatas.Values) general.saveData(writer);
        ScienceManager.writeWithBinary(writer);
        LegionManager.Instance.WriteFilled(writer);
        foreach (var number in (ReadOnlySpan<int>)[Money, Medal, ProMedal, m_payCount, mWinTimes, mPlayerHeadIconId]) writer.Write(number);
        foreach (var skill in m_learnSkillIds) writer.Write(skill);
        file.Map(mGeneralPromoteSkillDatas);
        file.Map(mGeneralPromoteSkillLevel);
        file.Map(mTroopPromoteSkillID);
        file.Map(mTroopEffectPercent);
        writer.Flush();
        return Convert.ToHexStringLower(SHA256.HashData(memory.GetBuffer().AsSpan(0, (int)memory.Length)))[..32];
    }
}
