/// <summary>Draws a picture of what a pack contains: heaps of money by their size, troops in front of their camp, and generals as cards.</summary>
static class Wares
{
    const string Heap = "Prefabs/shop/ware", Soldier = "Prefabs/shop/soldier", Card = "Prefabs/parts/general_card";
    const float HeapWidth = 190, HeapHeight = 142, CardWidth = 132, CardHeight = 176, SoldierWidth = 120, SoldierHeight = 150;

    /// <summary>The pictures for heaps of money, with the lowest sum for each.</summary>
    static readonly (int From, string Look)[] silver = [(25_000, ".treasure"), (10_000, ".chest"), (5_000, ".dish"), (1_500, ".pouch")],
        gold = [(1_500, ".treasure"), (500, ".chest"), (200, ".dish"), (100, ".pouch")], awakening = [(10, ".dish"), (5, ".pouch"), (2, ".few")];

    /// <param name="window">The picture into which the contents are drawn. It must have an object "Wares".</param>
    public static void Draw(SceneObject window, ShopData entry)
    {
        var rewards = ShopEntries.RewardsOf(entry);
        // Troops that the player already has are left out.
        if (entry.m_id == ShopEntries.OptionalTroop) rewards = [.. rewards.Where(static troop => !SpecialTroopManager.Instance.hasTroopPieces(troop.m_rewardId))];
        // A pass shows the sum of all its days.
        if (entry.m_id == ShopEntries.WeeklyVip) rewards = [.. rewards.Select(static reward => reward with { m_rewardNum = Global.m_TotalVipDay * reward.m_rewardNum })];
        Draw(window, rewards, entry.m_id == ShopEntries.ChapterPacks ? "ware-rolls" : "ware-star");
    }

    /// <param name="sign">The picture for a pack that contains neither money nor generals or troops.</param>
    public static void Draw(SceneObject window, IReadOnlyList<RewardItemData> rewards, string sign = "ware-star")
    {
        var (place, back) = (window.Find("Wares")!, window.Get<Image>()!);
        place.DestroyChildren();
        var (people, money) = (rewards.Where(static reward => IsPerson(reward.m_rewardType)).ToArray(), rewards.Where(static reward => !IsPerson(reward.m_rewardType)).ToArray());
        var size = place.Box!.Size;
        if (people is [{ m_rewardType: RewardType.TYPE_GENERAL }, ..])
        {
            back.Sprite = "picture/shelf.dusk";
            DrawCards(place, size, people);
        }
        else if (people.Length > 0)
        {
            back.Sprite = "picture/camp";
            DrawSoldiers(place, size, people);
        }
        else
        {
            back.Sprite = money switch
            {
                [] => "picture/shelf",
                [{ m_rewardType: RewardType.TYPE_PROMEDAL }, ..] => "picture/shelf.laurel",
                [{ m_rewardType: RewardType.TYPE_MEDAL }, ..] => "picture/shelf.sea",
                _ => "picture/shelf",
            };
            if (money.Length > 0) DrawHeaps(place, size, money);
            else Put(place, sign, size, 0.5f, 0.86f);
        }
    }

    public static bool IsPerson(RewardType type) => type is RewardType.TYPE_GENERAL or RewardType.TYPE_TROOP;

    /// <summary>The picture for a heap of money of this size.</summary>
    public static string HeapOf(RewardType type, int count)
    {
        var (name, steps) = type switch { RewardType.TYPE_MEDAL => ("hoard-gold", gold), RewardType.TYPE_PROMEDAL => ("hoard-awakening", awakening), _ => ("hoard-silver", silver) };
        return name + (Array.Find(steps, step => count >= step.From).Look ?? "");
    }

    /// <summary>Places the heaps: one in the middle, two side by side, and a third one in front of them.</summary>
    static void DrawHeaps(SceneObject place, Vector2 size, RewardItemData[] money)
    {
        (float At, float Share)[] places = money.Length == 1 ? [(0.5f, 0.78f)] : [(0.28f, 0.56f), (0.72f, 0.56f), (0.5f, 0.62f)];
        foreach (var (i, (reward, (at, share))) in money.Zip(places).Index()) Put(place, HeapOf(reward.m_rewardType, reward.m_rewardNum), size, at, share, isInFront: i == 2);
    }

    static void Put(SceneObject place, string sprite, Vector2 size, float at, float share, bool isInFront = false)
    {
        var ware = World.Current.Create(Heap, place)!;
        ware.Get<Image>()!.Sprite = sprite;
        var scale = size.X * share / HeapWidth;
        ware.Box!.Size = new(HeapWidth * scale, HeapHeight * scale);
        ware.Box.Position = new((at - 0.5f) * size.X, size.Y * (isInFront ? 0.02f : 0.12f));
    }

    static void DrawSoldiers(SceneObject place, Vector2 size, RewardItemData[] troops)
    {
        var scale = Math.Min(size.Y * 0.8f / SoldierHeight, size.X / troops.Length * 1.25f / SoldierWidth);
        foreach (var (i, troop) in troops.Index())
        {
            var soldier = World.Current.Create(Soldier, place)!;
            soldier.Box!.Size = new(SoldierWidth * scale, SoldierHeight * scale);
            soldier.Box.Position = new(((i + 0.5f) / troops.Length - 0.5f) * size.X * 0.94f, size.Y * 0.06f);
            TroopCell.Pose(soldier.Get<FigureGraphic>()!, GameConfigData.mPiecesConfig[troop.m_rewardId], "troop3");
        }
    }

    /// <summary>Places the cards of generals side by side, or in two rows if there is too little room.</summary>
    static void DrawCards(SceneObject place, Vector2 size, RewardItemData[] generals)
    {
        var rows = generals.Length > 2 && size.X < size.Y * 1.4f ? 2 : 1;
        var columns = (generals.Length + rows - 1) / rows;
        var scale = Math.Min(size.Y * 0.94f / rows / CardHeight, size.X * 0.97f / columns / CardWidth);
        foreach (var (i, general) in generals.Index())
        {
            var card = World.Current.Create(Card, place)!;
            GeneralCard.Show(card, general.m_rewardId);
            foreach (var graphic in card.GetAllBelow<Graphic>()) graphic.Touch = false;
            card.Place.LocalScale = new(scale, scale, 1);
            card.Box!.Position = new(((i % columns + 0.5f) / columns - 0.5f) * size.X * 0.98f, (rows == 1 ? 0 : 0.25f - 0.5f * (i / columns)) * size.Y);
        }
    }
}
