/// <summary>What the user can spend in this battle: funds, wood, steel, and room for units.</summary>
public sealed partial class BoardLogic
{
    /// <summary>The room that the user's units take, and below it the most that they may take.</summary>
    public int mPlayerPopulaceNum { get; private set; }
    public int mPlayerPopulaceNumMax { get; private set; }

    public int getMaterialNum(materials material) => mBoardData.getMaterialNum(material);
    public void addMaterial(materials material, int amount) => mBoardData.addMaterial(material, amount);

    /// <summary>Adds to the user's three materials and shows it on the screen. At the start of a turn the report shows all income together instead.</summary>
    public void addMaterial(int funds, int wood, int steel)
    {
        addMaterial(materials.materials_qian, funds);
        addMaterial(materials.materials_wood, wood);
        addMaterial(materials.materials_steel, steel);
        if (SkillManager.Now is not { Event: PEvent.PEvent_TurnStart }) mGameUI?.showAddResAnima([funds, wood, steel]);
    }

    /// <summary>The first material of which the user has too little to pay for a unit or building; null if he can pay.</summary>
    public materials? Lacks(PiecesConfig row) =>
        getMaterialNum(materials.materials_qian) < row.mCoastMoney ? materials.materials_qian
        : getMaterialNum(materials.materials_wood) < row.mBuilCostWood ? materials.materials_wood
        : getMaterialNum(materials.materials_steel) < row.mCostGongSteel ? materials.materials_steel
        : null;

    public void Pay(PiecesConfig row)
    {
        addMaterial(-row.mCoastMoney, -row.mBuilCostWood, -row.mCostGongSteel);
        ObjectiveSigns.Renew();
    }

    /// <summary>How much of a material the user's buildings bring him each round.</summary>
    internal int IncomeOf(materials material) =>
        PieceManager.mInstance!.getPiecesByPlayerId(getUserPlayerId()).Where(static unit => unit.State != pieces_state.die).Sum(unit => unit.getProductedMaterial(material));

    /// <summary>The money and the materials of which the user has less than an objective asks for.</summary>
    IEnumerable<(string Stock, materials Material, string Name)> StillToGather(GameTaskData gathering) =>
        TopBar.gathered.Where(stock => getMaterialNum(stock.Material) < gathering.Numbers[(int)stock.Material]);

    public int[] getUserMaterials() => mBoardData.m_trunData.m_userData.m_materials;
    public void flushMaterial() => mGameUI?.flushMaterial(getUserMaterials());

    /// <summary>Counts the room that the user's units take, and the most that they may take.</summary>
    public void setPlayerPopulationVal()
    {
        var units = PieceManager.mInstance!.getPiecesByPlayerId(getUserPlayerId()).FindAll(static unit => unit.State != pieces_state.die);
        mPlayerPopulaceNum = units.Sum(PopulationOf);
        mPlayerPopulaceNumMax = Start.Population + units.Sum(static unit => unit.isBuildPiece() ? Math.Max(unit.ConfigData.mGivePopulation, 0) : 0);
        updatePopulationUI();
    }

    public void updatePopulationUI() => mGameUI?.updatePopulationUI();

    /// <summary>The room that a unit takes. Buildings and the player's own troops take none, and a ship takes as much as the unit on board.</summary>
    static int PopulationOf(PiecesLogic unit)
    {
        if (unit.isBuildPiece() || unit.TroopId >= 0) return 0;
        var land = unit.mPiecesData.mLandPiecesIdx;
        return land < 0 ? unit.ConfigData.m_populace : GameConfigData.mPiecesConfig[land].m_populace;
    }
}
