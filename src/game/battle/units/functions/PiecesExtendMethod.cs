/// <summary>Questions and changes that concern a unit's functions.</summary>
public static partial class PiecesExtendMethod
{
    public static bool hasFunction(this PiecesLogic unit, Pfunction function) =>
        Global.haveBit((int)function, unit.ConfigData.mFunction) || Global.haveBit((int)function, unit.mDynamicFunction);

    public static void addDynamicFunction(this PiecesLogic unit, Pfunction function) => Global.setBit((int)function, unit.mDynamicFunction);

    /// <summary>What the unit's kind can do stays.</summary>
    public static void clearDynamicFunction(this PiecesLogic unit, Pfunction function) => Global.clearBit((int)function, unit.mDynamicFunction);

    public static void copyDynamicFunction(this PiecesLogic newUnit, PiecesLogic oldUnit) => oldUnit.mDynamicFunction.CopyTo(newUnit.mDynamicFunction, 0);

    public static bool checkOccupy(this PiecesLogic unit) => throw new NotImplementedException();
    public static bool onlyCheckOccupy(this PiecesLogic unit) => throw new NotImplementedException();
    public static void changeFormation(this PiecesLogic unit, PieceDirType facing) => throw new NotImplementedException();
    public static void clearInZocTag(this PiecesLogic unit) => throw new NotImplementedException();
    public static void dealScienceHpAdd(this PiecesLogic unit, PiecesConfig row) => throw new NotImplementedException();
    public static void hangBuff(this PiecesLogic unit, int buffId, int turns) => throw new NotImplementedException();
    public static void replacePiecesObjInArray(PiecesLogic?[]? units, PiecesLogic newUnit, PiecesLogic oldUnit) => throw new NotImplementedException();
}
