using System.Globalization;

/// <summary>Parts of a hundred as each language writes them: "10%", "10 %".</summary>
public static class PercentText
{
    public static string Of(int percent) => Written(NumberText.Of(percent));

    public static string Of(float percent) => Written(NumberText.Of(percent));

    /// <summary>With a plus as well as a minus, since it is added to something.</summary>
    public static string Signed(int percent) => Written(percent.ToString("+0;-0;+0", CultureInfo.InvariantCulture));

    /// <summary>A number that is written already.</summary>
    public static string Written(string number) => Msg.getMsgByKey("key_percent", number);
}
