/// <summary>What the user can spend: materials, and room for units.</summary>
public sealed partial class BoardLogic
{
    /// <summary>What his units take, and his limit.</summary>
    public int mPlayerPopulaceNum { get; private set; }
    public int mPlayerPopulaceNumMax { get; private set; }

    public int getMaterialNum(materials material) => mBoardData.getMaterialNum(material);
    public void addMaterial(materials material, int amount) => mBoardData.addMaterial(material, amount);

    /// <summary>Adds to three materials and shows it. What comes while the turn begins is told by its report, with everything else.</summary>
    public void addMaterial(int funds, int wood, int steel)
    {
        addMaterial(materials.materials_qian, funds);
        addMaterial(materials.materials_wood, wood);
        addMaterial(materials.materials_steel, steel);
        if (SkillManager.Now is not { Event: PEvent.PEvent_TurnStart }) mGameUI?.showAddResAnima([funds, wood, steel]);
    }

    /// <summary>What the user lacks to pay for a unit or building; none when he can.</summary>
    public materials? Lacks(PiecesConfig row) =>
        getMaterialNum(materials.materials_qian) < row.mCoastMoney ? materials.materials_qian
        : getMaterialNum(materials.materials_wood) < row.mBuilCostWood ? materials.materials_wood
        : getMaterialNum(materials.materials_steel) < row.mCostGongSteel ? materials.materials_steel
        : null;

    public void Pay(PiecesConfig row)
    {
        addMaterial(-row.mCoastMoney, -row.mBuilCostWood, -row.mCostGongSteel);
        flushMaterial();
    }

    /// <summary>What the user's buildings bring him in a round.</summary>
    internal int IncomeOf(materials material) =>
        PieceManager.mInstance!.getPiecesByPlayerId(getUserPlayerId()).Where(static unit => unit.State != pieces_state.die).Sum(unit => unit.getProductedMaterial(material));

    public int[] getUserMaterials() => mBoardData.m_trunData.m_userData.m_materials;
    public void flushMaterial() => mGameUI?.flushMaterial(getUserMaterials());

    /// <summary>Counts both anew.</summary>
    public void setPlayerPopulationVal()
    {
        var units = PieceManager.mInstance!.getPiecesByPlayerId(getUserPlayerId()).FindAll(static unit => unit.State != pieces_state.die);
        mPlayerPopulaceNum = units.Sum(PopulationOf);
        mPlayerPopulaceNumMax = Start.Population + units.Sum(static unit => unit.isBuildPiece() ? Math.Max(unit.ConfigData.mGivePopulation, 0) : 0);
        updatePopulationUI();
    }

    public void updatePopulationUI() => mGameUI?.updatePopulationUI();

    /// <summary>The player's own troops and buildings take no room. A transport takes as much as the unit on board.</summary>
    static int PopulationOf(PiecesLogic unit)
    {
        if (unit.isBuildPiece() || unit.TroopId >= 0) return 0;
        var land = unit.mPiecesData.mLandPiecesIdx;
        return land < 0 ? unit.ConfigData.m_populace : GameConfigData.mPiecesConfig[land].m_populace;
    }
}
