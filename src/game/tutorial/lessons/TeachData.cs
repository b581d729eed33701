using System.Text;

/// <summary>What a step of a lesson in battle does or waits for.</summary>
public enum teach_step
{
    teach_none = -1,
    teach_selectTile = 0,
    teach_attackTarget = 1,
    teach_moveToTarget = 2,
    teach_selectCMD = 3,
    teach_showCinema = 4,
    teach_moveCamera = 5,
    teach_showGameTarget = 6,
    teach_openBlackEdge = 7,
    teach_closeBlackEdge = 8,
    teach_changeTurn = 9,
    teach_help_build = 12,
    teach_show_terrain = 13,
    teach_build_piece = 14,
    teach_show_dialog = 15,
    teach_gameEnd = 16,
    teach_useSkill = 17,
    teach_useLegionSkill = 18,
}

/// <summary>One step of a lesson in battle.</summary>
public sealed class TeachData
{
    public teach_step mStep = teach_step.teach_none;

    /// <summary>
    /// The number that the step needs: a tile, unit, dialogue or skill, or whether the battle is won. In <c>mStrVal</c> stands the name of a command, control
    /// or page.
    /// </summary>
    public int mIntVa;
    public string mStrVal = "";

    /// <summary>The key of the text that is shown during this step.</summary>
    public string mTips = "";

    /// <summary>Seconds between the end of this step and the next one.</summary>
    public float mNextDelta = -1;

    /// <summary>The template that marks the tiles around the step's tile, and up to which distance. -1 marks none.</summary>
    public string mTileTipsPrefab = "";
    public int mTileTipsRange = -1;

    public void exportToFile(BinaryWriter file)
    {
        var content = new MemoryStream();
        var writer = new BinaryWriter(content, Encoding.UTF8);
        writer.Write(unchecked((sbyte)mStep));
        writer.Write(mIntVa);
        writer.Write(mStrVal);
        writer.Write(mTips);
        writer.Write(mNextDelta);
        writer.Write(mTileTipsPrefab);
        writer.Write(mTileTipsRange);
        FileUtils.WriteDataToWriter(file, content);
    }

    public void loadFromFile(BinaryReader file)
    {
        using var reader = file.ReadBlock();
        mStep = (teach_step)reader.ReadSByte();
        mIntVa = reader.ReadInt32();
        mStrVal = reader.ReadString();
        mTips = reader.ReadString();
        mNextDelta = reader.ReadSingle();
        mTileTipsPrefab = reader.ReadString();
        mTileTipsRange = reader.ReadInt32();
    }
}
