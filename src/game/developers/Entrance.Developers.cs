public static partial class Entrance
{
    static partial void OpenTool(string name, ref bool opened)
    {
        if (name != nameof(Test)) return;
        opened = true;
        UIManager.firstViewOpened = static _ => Test.Open();
    }
}
