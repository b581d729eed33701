/// <summary>The awakening of a troop: at a certain level it learns nothing more until it has a trait of its own.</summary>
static class TroopAwakening
{
    /// <param name="done">Called when it is awake.</param>
    public static void Ask(BaseUI screen, SpecialTroop troop, Action done) => AwakeningQuestion.Ask(screen, "troop", troop.Row.mName, TroopOffers.Awakening(troop), done);
}
