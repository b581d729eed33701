using System.Globalization;

/// <summary>Writes percentages as the player's language does, such as "10%" or "10 %".</summary>
public static class PercentText
{
    public static string Of(int percent) => Written(NumberText.Of(percent));

    public static string Of(float percent) => Written(NumberText.Of(percent));

    /// <summary>Writes a percentage with its sign, "+" as well as "-", for a value that is added to something.</summary>
    public static string Signed(int percent) => Written(percent.ToString("+0;-0;+0", CultureInfo.InvariantCulture));

    /// <summary>Adds the percent sign to a number that is already a text.</summary>
    public static string Written(string number) => Msg.getMsgByKey("key_percent", number);
}
