/// <summary>The effects that act on a unit, one line each. The pointer explains what an effect does and where it comes from.</summary>
public sealed partial class GameUI
{
    const string InfluenceLine = "Prefabs/battle/influence", GreenOnParchment = "#46602A";
    const int InfluenceLines = 3;

    static readonly Colour good = Colour.Parse("#9FCB7A"), bad = Colour.Parse("#F0806A");

    static void ShowInfluences(SceneObject list, PiecesLogic unit)
    {
        list.DestroyChildren();
        var all = Influence.On(unit).ToArray();
        var shown = all.Length > InfluenceLines ? InfluenceLines - 1 : all.Length;
        foreach (var influence in all[..shown])
        {
            if (World.Current.Create(InfluenceLine, list) is not { } line) return;
            line.Get<Text>("name").Content = influence.Buff.Name;
            line.Get<Text>("name").Colour = influence.Buff.IsGood ? good : bad;
            line.Get<Text>("turns").Content = influence.Turns == null ? Does(influence) : Lasts(influence);
            line.Get<HoverHint>()!.m_words = WordsOf(influence);
        }
        if (shown == all.Length || World.Current.Create(InfluenceLine, list) is not { } rest) return;
        rest.Get<Text>("name").Content = $"+{all.Length - shown}";
        rest.Get<HoverHint>()!.m_words = string.Join(", ", all[shown..].Select(static influence => influence.Buff.Name));
    }

    /// <summary>One line for each effect on a unit: its name, what it does, and the turns for which it lasts.</summary>
    static string[] LinesOfInfluences(PiecesLogic unit)
    {
        var lines = Influence.On(unit).Select(static influence => WordList.Parts(influence.Buff.Name, Does(influence), Lasts(influence))).Distinct().ToArray();
        return lines.Length <= InfluenceLines ? lines : [.. lines[..(InfluenceLines - 1)], $"+{lines.Length - InfluenceLines + 1}"];
    }

    /// <summary>Warns the player of units that may die of cold or another effect when their next turn begins. He can still heal them now.</summary>
    void WarnOfLosses()
    {
        var inDanger =
            from unit in PieceManager.mInstance!.getPiecesByPlayerId(mBoardLogic.getUserPlayerId())
            where unit.Lives()
            let danger = unit.bufflogic.Danger(unit)
            where danger != null
            select (unit.ShownName, Danger: danger);
        var weak = inDanger.ToArray();
        if (weak.Length > 0) showMessage(WordList.Parts(weak[0].Danger.Name, Msg.getMsgByKey("key_mayFallNext", WordList.Names(weak.Select(static unit => unit.ShownName)))));
    }

    static string Lasts(Influence influence) => influence.Turns is { } turns ? Msg.getMsgByKey("key_turnsLeft", $"{turns}") : "";

    static string Does(Influence influence) => BuffWords.Of(influence.Buff, influence.Level);

    static string WordsOf(Influence influence)
    {
        var words = influence.Skill?.getDescrib(influence.Level, false).Replace(SkillConfig.Green, GreenOnParchment) ?? WordList.Parts(influence.Buff.Name, Does(influence));
        return influence.From is { } giver ? $"{giver.ShownName}: {words}" : words;
    }
}
