/// <summary>What generals lend to the units under their command. Their abilities come with the generals.</summary>
public sealed class GeneralSkillManager
{
    public static GeneralSkillManager? mInstance { get; private set; }

    GeneralSkillManager() { }

    public static void init(BoardLogic board) => mInstance = new();

    public static void OnDestroy() => Reset();

    public static void onGeneralAdd(PiecesLogic unit) { }

    static void Reset() => mInstance = null;
}
