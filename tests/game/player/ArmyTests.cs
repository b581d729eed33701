/*
 * Checks that generals, troops and legions survive saving and loading, and that a damaged file is
 * either refused or usable. Join builds a small army in the static managers, Written saves it to
 * bytes, Check walks through such bytes without changing the army, and Read replaces the army with
 * them. A file must pass Check before Read, because Read clears the present army first.
 */
using vorn;
using vorn.Common;

namespace Game.Tests.PlayerState;

/// <summary>Generals, troops and legions with the game's own tables.</summary>
[Collection(Worlds.Name)]
public sealed class ArmyTests : IDisposable
{
    const int Young = 101, Camillus = 201, Hastati = 1001, Riders = 1501;

    readonly Headless game = new();

    static GeneralManager Generals => GeneralManager.Instance;
    static SpecialTroopManager Troops => SpecialTroopManager.Instance;
    static LegionManager Legions => LegionManager.Instance;

    public ArmyTests() => GameLoader.parserConfig();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Troops are numbered from 0 as they join, so the 1 in the last call means the riders. Legion
    /// 0 is asked for first, so that it is there when the general and the troop are placed.
    /// </summary>
    static void Join()
    {
        Generals.addGeneral(Young);
        Generals.addGeneral(Camillus);
        Troops.addSpecialTroop(Hastati);
        Troops.addSpecialTroop(Riders);
        Legions.GetLegionByIdx(0);
        Legions.PlaceGeneral(0, LegionPositon.MainGeneralPos, Camillus);
        Legions.GoIntoBattleTroop(0, LegionPositon.MainGeneralPos, 1);
    }

    /// <summary>
    /// The order of these four parts is the layout of the bytes. Check and Read must take them in
    /// the same order.
    /// </summary>
    static byte[] Written()
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        Troops.WriteBinary(writer);
        Generals.writeWithBinary(writer);
        Legions.SaveToFile(writer);
        Legions.SaveSchemeData(writer);
        return stream.ToArray();
    }

    static void Check(BinaryReader reader)
    {
        Troops.ReadWithoutSet(reader);
        Generals.ReadWithBinaryWithoutSet(reader);
        Legions.LoadFromFileWithoutSet(reader);
        Legions.SkipLineUps(reader);
    }

    /// <summary>
    /// Everything is cleared before reading, so that nothing of the former army mixes with what the
    /// file holds.
    /// </summary>
    static void Read(BinaryReader reader)
    {
        Troops.ClearTroopDatas();
        Troops.ClearUseTroopDatas();
        Troops.ClearSlotCount();
        Generals.clearGenaralDatas();
        Generals.clearUseGenaralDatas();
        Legions.ClearSaveData();
        Legions.ClearSchemeData();
        Troops.Read(reader);
        Generals.readWithBinary(reader);
        Legions.LoadFromFile(reader);
        Legions.ReadSchemeData(reader);
    }

    [Fact]
    public void An_army_comes_back_from_its_file_as_it_was()
    {
        Join();
        Generals.getGeneralById(Camillus)!.addExp(30);
        Generals.getGeneralById(Camillus)!.addCommandKillNum(pieces_type.pieces_type_navy, 3);
        Generals.addUsedGeneral(Young);
        Troops.getTroopData(1)!.setHpPercent(0.4f);
        Troops.getTroopData(1)!.SetSkillLvUp(Troops.getTroopData(1)!.GetAceSkillList()[1]);
        Troops.addUsedTroop(0);
        Troops.addTroopSlot(CountryType.type_Rome);
        Legions.AddUseLegion(0, game_ChapterState.game_ChapterOne, 2);
        Legions.ChangeCurUseSchemeId(3);
        var before = Written();

        using var reader = new BinaryReader(new MemoryStream(before));
        Check(reader);
        // Nothing may be left over, which shows that Check consumes exactly what was written. The
        // next line shows that it left the army untouched.
        Assert.False(reader.HasMore());
        Assert.Equal(before, Written());
        reader.BaseStream.Position = 0;
        Read(reader);
        Assert.Equal(before, Written());
        // The army was saved with line-up 3 in use, but Camillus leads the riders in line-up 0.
        Legions.ChangeCurUseSchemeId(0);
        Assert.Equal(Camillus, Legions.GetGeneralIdByTroopId(1));
    }

    /// <summary>If a file passes the check it can be read, and screens can ask the army in it for everything they need.</summary>
    [Fact]
    public void A_damaged_file_is_found_by_its_check()
    {
        Join();
        var whole = Written();
        // The fixed seed brings the same damage in each run, so a failure can be repeated.
        var dice = new Dice(7);
        for (var i = 0; i < 3000; i++)
        {
            var bytes = whole.ToArray();
            // The new byte can equal the old one, so some files stay whole. About one in four is
            // also cut short, even down to nothing.
            bytes[dice.Below(0, bytes.Length)] = (byte)dice.Below(0, 256);
            if (dice.Below(0, 4) == 0) bytes = bytes[..dice.Below(0, bytes.Length)];
            using var reader = new BinaryReader(new MemoryStream(bytes));
            try
            {
                // Only these three exceptions count as a refusal. Any other fails the test, as
                // does any exception from Read or the queries below.
                Check(reader);
            }
            catch (Exception exception) when (exception is InvalidDataException or EndOfStreamException or FormatException)
            {
                continue;
            }
            reader.BaseStream.Position = 0;
            Read(reader);
            // The results are thrown away, since the point is that none of these questions throws
            // for an army that passed the check.
            foreach (var general in Generals.getGeneralLsit()) _ = (Generals.isGeneralUsed(general),
                Generals.getGeneralById(general)!.NextExp, GameConfigData.mGeneralDatas[general].getSkillIdList(1));
            foreach (var troop in Troops.getAllTroopList()) _ = (troop.getBaseAtk(), troop.RecoverCost, Legions.GetGeneralIdByTroopId(troop.m_idx));
        }
    }
}
