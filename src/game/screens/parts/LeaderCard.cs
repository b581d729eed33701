/// <summary>A large card for one of the people in a story: a general, the chronicler, or a soldier in front of his camp.</summary>
static class LeaderCard
{
    const string Stance = "troop1";

    const int Hannibal = 301, Saguntum = 701, Trasimene = 705;

    /// <param name="battle">The battle that is told about; null for the present one.</param>
    public static void Show(SceneObject card, GeneralData general, int? battle = null) => Show(card, PortraitOf(general, battle ?? Battles.Chosen.Id), general.m_name);

    /// <summary>The portrait of a general. Hannibal lost an eye on the way to Lake Trasimene, so in earlier battles he has another one.</summary>
    static string PortraitOf(GeneralData general, int battle) => general.m_idx == Hannibal && battle is >= Saguntum and < Trasimene ? "general/young-hannibal" : general.m_icon;

    /// <param name="portrait">The picture of the speaker. If it is empty, only the name is shown.</param>
    public static void Show(SceneObject card, string portrait, string name)
    {
        card.Active = true;
        var picture = card.Get<Image>("Window/Portrait");
        picture.Object.Active = portrait.Length > 0;
        picture.Sprite = portrait;
        card.Find("Window/Unit")!.Active = card.Find("Window/Camp")!.Active = false;
        card.Get<Text>("Text").Content = name;
    }

    /// <summary>Shows a soldier in place of a leader, for armies whose leader has no portrait.</summary>
    public static void Show(SceneObject card, PiecesConfig unit, int country, string name)
    {
        card.Active = true;
        card.Find("Window/Portrait")!.Active = false;
        var (likeness, side) = (card.Find("Window/Unit")!, card.Get<Image>("Window/Camp"));
        likeness.Active = side.Object.Active = true;
        side.Sprite = TroopCell.PlaceOf(unit);
        UnitArt.Show(likeness, unit, country);
        likeness.Get<FigureGraphic>()!.Player.Play(Stance, loop: true);
        card.Get<Text>("Text").Content = name;
    }
}
