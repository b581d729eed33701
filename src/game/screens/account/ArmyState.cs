/// <summary>One of the two armies on the backup screen, with its soldiers, its leader and its progress.</summary>
public sealed class ArmyState : Component
{
    const float Soldier = 78;

    [Control("ahead")] SceneObject frame = null!;
    [Control("scene/troops")] SceneObject troops = null!;
    [Control("window")] SceneObject window = null!;
    [Control("shield")] SceneObject shield = null!;
    [Control("window/Portrait")] Image leader = null!;
    [Control("facts")] SceneObject facts = null!;
    [Control("none")] SceneObject none = null!;
    [Control("newer")] SceneObject newer = null!;

    public void Show(SavedArmy army)
    {
        Fill(isThere: true);
        leader.Sprite = army.Leader;
        facts.Get<Text>("level/label").Content = Msg.getMsgByKey("key_playerLevel", army.Level);
        facts.Get<Text>("level/value").Content = NumberText.Stars(army.Stars);
        facts.Get<Text>("played/value").Content = NumberText.Hours(army.PlayTime);
        facts.Get<Text>("purse/sums/silver").Content = NumberText.Grouped(army.Purse.Silver);
        facts.Get<Text>("purse/sums/gold").Content = NumberText.Grouped(army.Purse.Gold);
        facts.Get<Text>("lastTime/value").Content = NumberText.Ago(army.Saved);
        // A new army would seem to have been played after the one in the backup, which is the newer one.
        facts.Find("lastTime")!.Active = !army.Past.HasOnlyBegun;
        foreach (var row in army.Troops)
        {
            var soldier = World.Current.New("soldier", troops);
            soldier.AddBox().Size = new(Soldier, Soldier);
            var figure = soldier.Add<FigureGraphic>();
            figure.Touch = false;
            TroopCell.Pose(figure, row, "troop1");
        }
    }

    /// <summary>Shows that there is no army on this side, and why.</summary>
    public void ShowNobody(string why)
    {
        Fill(isThere: false);
        none.Get<Text>()!.Content = why;
    }

    /// <summary>Marks this army as the newer one: it contains all progress of the other army, and more.</summary>
    public void MarkNewer(bool isNewer) => frame.Active = newer.Active = isNewer;

    void Fill(bool isThere)
    {
        troops.DestroyChildren();
        window.Active = shield.Active = facts.Active = isThere;
        none.Active = !isThere;
        MarkNewer(false);
    }
}
