/// <summary>The card of a general with his level. Somebody who does not belong to the player has the one at which he would join.</summary>
static class GeneralCard
{
    /// <summary>How the names of the pictures for frames and rings end, for each quality of general.</summary>
    public static string LookOf(GeneralQuality quality) => quality switch
    {
        GeneralQuality.GeneralQuality_Senior => ".grand",
        GeneralQuality.GeneralQuality_Intermediate => ".fine",
        _ => "",
    };

    public static string HeadOf(int generalId) => $"general/{generalId}.head";

    public static void Show(SceneObject card, int generalId)
    {
        var row = GameConfigData.mGeneralDatas[generalId];
        var look = LookOf(row.getQuality());
        card.Get<Image>()!.Sprite = "card-back" + look;
        card.Get<Image>("Frame").Sprite = "card-frame" + look;
        card.Get<Image>("Window/Portrait").Sprite = row.m_icon;
        card.Get<Text>("Text").Content = row.m_name;
        card.Get<Text>("Level/Text").Content = NumberText.Of(GeneralManager.Instance.LevelOf(generalId));
        card.Get<Image>("Level").Sprite = GeneralManager.Instance.IsPromoteGeneral(generalId) ? "badge.promoted" : "badge";
        LegionBadge.Show(card.Find("Legion")!, LegionManager.Instance.LegionOfGeneral(generalId));
        card.Find("Away")!.Active = GeneralManager.Instance.isGeneralUsed(generalId);
    }
}

/// <summary>The badge of the legion to which a general or a troop belongs.</summary>
static class LegionBadge
{
    const string Badges = "UI/common/troop_c/badge_";

    public static string Of(int flag) => Badges + flag;

    /// <param name="legion">The number of the legion; -1 hides the badge.</param>
    public static void Show(SceneObject badge, int legion)
    {
        badge.Active = legion >= 0;
        if (LegionManager.Instance.GetLegionById(legion) is not { } of) return;
        badge.Get<Image>()!.Sprite = Of(of.mFlag);
        if (badge.Get<HoverHint>() is { } hint) hint.m_words = of.mName;
    }
}
