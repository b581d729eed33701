/// <summary>
/// The bar tells what the battle is about: all of it with nobody chosen, and in very wide windows beside whoever is chosen.
/// Where it cannot, the button above leads to the window with the objectives.
/// </summary>
public sealed partial class GameUI
{
    /// <summary>The goal takes so much of the bar, and two lists have room beside it from so much on.</summary>
    const float GoalWidth = 330, WideGoal = 400, ObjectiveGap = 28, TwoListsFrom = 1200;

    /// <summary>Beside the chosen unit and all its commands.</summary>
    const float RoomBeside = 1706;

    static readonly Colour onBronze = Colour.Parse("#2A1F17"), onWalnut = Colour.Parse("#F0E4C8");

    [Control("Canvas/Panel/dock/aims")] SceneObject aims = null!;
    [Control("Canvas/Panel/dock/aims/frame")] Button lookAtGoals = null!;
    [Control("Canvas/Panel/dock/beside")] SceneObject objectivesBeside = null!;

    void ShowObjectives()
    {
        var isAlone = mBoardLogic.CurSelectedTile == null;
        aims.Active = isAlone;
        objectivesBeside.Active = !isAlone && dock.Box!.Width >= RoomBeside;
        m_missionBtn.Object.Active = HasStars && !(dock.Active && (isAlone ? TellObjectives() : objectivesBeside.Active && TellObjectivesBeside()));
        MarkButton();
        // What the window told stands in the bar now.
        if (m_missionPanelOpen && !m_missionBtn.Object.Active) OpenObjectives(false);
    }

    /// <summary>Before the battle nothing else tells the aims: while the window is closed, its button stands out.</summary>
    void MarkButton()
    {
        var standsOut = mBoardLogic.mCurrentState == gameState.gameState_deploy && !m_missionPanelOpen;
        m_missionBtn.Object.Get<Image>()!.Sprite = standsOut ? "button-round-primary" : "button-round";
        m_missionBtn.Object.Get<Image>("Icon").Colour = standsOut ? onBronze : onWalnut;
    }

    ObjectiveLine[] LosingLines => [.. ObjectiveList.Of(mBoardLogic.Conditions, mBoardLogic)];

    ObjectiveLine[] StarLines(bool inFull = false) => HasStars ? [.. ObjectiveList.OfStars(mBoardLogic, WayTo, inFull)] : [];

    /// <summary>The battle's name, what wins it and how far that is; beside it what loses it, and its stars.</summary>
    /// <returns>Whether everything had room.</returns>
    bool TellObjectives()
    {
        var hasPlaces = mBoardLogic.PlacesOfMainTasks().Length > 0;
        lookAtGoals.Object.Find("look")!.Active = lookAtGoals.Enabled = lookAtGoals.Get<HoverHint>()!.Enabled = hasPlaces;
        OfferToGiveUp();
        var words = aims.Find("words")!;
        var room = words.Box!.Width - (giveUp.Active ? giveUp.Box!.Width : 0);
        var (losing, stars) = (LosingLines, StarLines());
        var isWide = room >= TwoListsFrom && losing.Length > 0 && stars.Length > 0;
        var goal = room >= TwoListsFrom ? WideGoal : GoalWidth;
        words.Get<Text>("name").Content = mBoardLogic.Start.Name;
        words.Get<Text>("goal").Content = StarTasks.WithCount(mBoardLogic.Goal, mBoardLogic.CountOfGoal());
        words.Find("name")!.Box!.Width = words.Find("goal")!.Box!.Width = goal;
        var (first, second) = (words.Find("losing")!, words.Find("stars")!);
        second.Active = isWide;
        first.Box!.Width = second.Box!.Width = isWide ? (room - goal) / 2 - ObjectiveGap : room - goal - ObjectiveGap;
        first.Box.Position = new(goal + ObjectiveGap, 0);
        second.Box.Position = new(goal + ObjectiveGap + first.Box.Width + ObjectiveGap, 0);
        return isWide ? ObjectiveList.Fill(first, losing, words.Box!.Height) & ObjectiveList.Fill(second, stars, words.Box.Height) : ObjectiveList.Fill(first, [.. losing, .. stars], words.Box!.Height);
    }

    bool TellObjectivesBeside() =>
        ObjectiveList.Fill(objectivesBeside, [ObjectiveList.GoalOf(mBoardLogic, mBoardLogic.PlacesOfMainTasks().Length > 0 ? LookAtGoals : null), .. LosingLines, .. StarLines()], objectivesBeside.Parent!.Box!.Height - 20);
}
