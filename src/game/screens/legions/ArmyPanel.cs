/// <summary>An army of a legion. A click on its general or its troop lets the player choose another one.</summary>
public sealed class ArmyPanel : Component
{
    [Control("title")] Text title = null!;
    [Control("general")] SceneObject general = null!;
    [Control("noGeneral")] SceneObject noGeneral = null!;
    [Control("talent")] SceneObject talent = null!;
    [Control("troop")] SceneObject troop = null!;
    [Control("noTroop")] SceneObject noTroop = null!;

    /// <summary>
    /// The click handlers read this at each click, not when they are attached, so the legion screen
    /// can set it later. While it is null, a click does nothing.
    /// </summary>
    public Action? ChooseGeneral { private get; set; }
    public Action? ChooseTroop { private get; set; }

    protected override void WakeStep()
    {
        foreach (var box in (ReadOnlySpan<SceneObject>)[general, noGeneral]) box.Get<Button>()!.Click.Add(() => ChooseGeneral?.Invoke());
        foreach (var box in (ReadOnlySpan<SceneObject>)[troop, noTroop]) box.Get<Button>()!.Click.Add(() => ChooseTroop?.Invoke());
    }

    public void Show(ArmyData army, string name)
    {
        title.Content = name;
        var leader = GeneralManager.Instance.getGeneralById(army.mGeneralId);
        var led = SpecialTroopManager.Instance.getTroopData(army.mSpecialTroopId);
        // Of the filled box and the empty one just one is visible. Both carry the same click
        // handler, so a place can be chosen whether or not it is taken.
        general.Active = leader != null;
        noGeneral.Active = leader == null;
        if (leader != null) GeneralCard.Show(general, leader.m_idx);
        troop.Active = led != null;
        noTroop.Active = led == null;
        if (led != null) ShowTroop(led);
        // The row rates this leader for this kind of troop, so it needs both. It is hidden first
        // because the same panel is shown again for other legions.
        talent.Active = false;
        if (leader != null && led != null) TalentRow.Show(talent, GameConfigData.mGeneralDatas[leader.m_idx], leader.Level, led.Row.mType);
    }

    void ShowTroop(SpecialTroop led)
    {
        troop.Get<Image>()!.Sprite = TroopCell.PlaceOf(led.Row);
        troop.Get<LargeTroop>("Likeness").Show(led.Row);
        troop.Get<Text>("Text").Content = led.Row.mName;
        // Levels count from 0 in the data, so a troop of level 0 reads as 1.
        troop.Get<Text>("Level/Text").Content = NumberText.Of(led.getLevel() + 1);
        TroopCell.ShowStrength(troop.Find("Strength")!, led.getHpPercent());
    }
}
