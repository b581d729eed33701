using System.Globalization;
using System.Text.RegularExpressions;

/// <summary>
/// Puts numbers from the game's tables into texts, so that no text has to repeat them: "{1001.tiles}" is a value of a unit, "{450>804}" the share of its damage
/// that one class does to another, "{15/1001.attack}" what a kind of ground gives to a unit, "{science.12}" the price of a science. Any other name is a tunable number.
/// "*50" multiplies the number. With "+" before it a share is written as the difference from 100, and a number above 0 gets its sign.
/// </summary>
public static partial class TextNumbers
{
    const float PlainTile = 20;

    /// <summary>Shown in place of a number that no table knows, because the text is wrong.</summary>
    const string Unknown = "?";

    static float[]? suppression;

    static void Reset() => suppression = null;

    public static string Fill(string text) => text.Contains('{') ? Place().Replace(text, static place => Of(place.Groups[1].Value)) : text;

    /// <summary>Puts the numbers into all texts below an object, such as a picture of the rule book. Percentages are written as the player's language does.</summary>
    public static void FillBelow(SceneObject root)
    {
        foreach (var text in root.GetAllBelow<Text>()) text.Content = text.Content.EndsWith('%') ? PercentText.Written(Fill(text.Content[..^1])) : Fill(text.Content);
    }

    /// <summary>The number for a name in braces, or a question mark if no table knows it.</summary>
    public static string Of(string wanted)
    {
        if (wanted.EndsWith(".name", StringComparison.Ordinal)) return Row(wanted[..^5])?.mName ?? Unknown;
        var hasSign = wanted.StartsWith('+');
        var parts = wanted.TrimStart('+').Split('*');
        if (ValueOf(parts[0], hasSign) is not { } value) return Unknown;
        if (parts.Length > 1) value *= Number(parts[1]);
        value = MathF.Round(value);
        return hasSign ? value.ToString("+0;-0;0", CultureInfo.InvariantCulture) : NumberText.Grouped(Math.Abs(value));
    }

    static float? ValueOf(string name, bool isDifference)
    {
        if (name.Split('>') is [var striker, var struck]) return Share((pieces_type)Whole(striker), (pieces_type)Whole(struck)) is { } share ? share * 100 - (isDifference ? 100 : 0) : null;
        if (name.Split('/') is [var ground, var unit]) return GroundValue(Whole(ground), unit.Split('.'));
        return name.Split('.') switch
        {
            ["science", var id] => GameConfigData.mScienceData.GetValueOrDefault(Whole(id))?.m_cost.Where(static cost => cost > 0).Select(static cost => (float?)cost).FirstOrDefault(),
            ["endless", "count"] => GameConfigData.mEndLessLevelDataConfig.Count,
            ["promoteLevel"] => PlayerData.mPromoteLevel,
            [var rule] => Enum.TryParse<ScatterParamType>(rule, out var known) ? Global.GetScatterParamValue(known) : null,
            [var id, var value] when Row(id) is { } row => UnitValue(row, value),
            _ => null,
        };
    }

    static PiecesConfig? Row(string id) => GameConfigData.mPiecesConfig.GetValueOrDefault(Whole(id));

    static float? UnitValue(PiecesConfig row, string value) => value switch
    {
        "tiles" => row.mMoveDistance / PlainTile,
        "attack" => row.mDamage,
        "defence" => row.mDefense,
        "reach" => row.mAttackDistance,
        "sight" => row.mShiye,
        "room" => row.mGivePopulation,
        "takes" => row.m_populace,
        "recover" => row.mRecoverHpCost,
        "gives" => row.m_materialsNum.FirstOrDefault(static amount => amount > 0),
        _ => null,
    };

    static float? GroundValue(int ground, string[] unit)
    {
        if (Row(unit[0]) is not { } row) return null;
        var ofGround = GameConfigData.mTerrainAffect.GetValueOrDefault(ground)?.GetValueOrDefault(Global.getMainPieceType(row.mType));
        return ofGround?[unit[1] == "attack" ? 0 : 1];
    }

    /// <summary>The share of its damage that one class does to another; null if it is unknown. Reads its own table, since that of battles is not loaded outside them.</summary>
    static float? Share(pieces_type striker, pieces_type struck)
    {
        suppression ??= SupressData.Read() ?? [];
        var side = (int)MathF.Sqrt(suppression.Length);
        return GameConfigData.mTypechian.GetValueOrDefault(striker)?.mSuppressIdx is >= 0 and var row && row < side
            && GameConfigData.mTypechian.GetValueOrDefault(struck)?.mSuppressIdx is >= 0 and var column && column < side ? suppression[row * side + column] : null;
    }

    static int Whole(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : Global.invalid;

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"\{([^}]+)\}")]
    private static partial Regex Place();
}
