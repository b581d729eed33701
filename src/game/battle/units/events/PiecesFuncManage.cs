/// <summary>What units' functions do when something happens.</summary>
public sealed class PiecesFuncManage
{
    static PiecesFuncManage? mInstance;

    PiecesFuncManage() { }

    public static PiecesFuncManage? Instance => mInstance;

    public static void init() => mInstance = new();

    public static void OnDestroy() => Reset();

    static void Reset() => mInstance = null;
}
