/// <summary>The awakening of a troop. At a certain level it stops learning until it is awakened, which gives it a trait of its own.</summary>
static class TroopAwakening
{
    /// <param name="done">Called when the troop has been awakened.</param>
    public static void Ask(BaseUI screen, SpecialTroop troop, Action done) => AwakeningQuestion.Ask(screen, "troop", troop.Row.mName, TroopOffers.Awakening(troop), done);
}
