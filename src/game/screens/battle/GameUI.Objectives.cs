/// <summary>
/// The objectives in the bar at the lower edge. They are listed when no unit is chosen, and in very wide windows beside the chosen unit. Otherwise a button
/// opens the window with the objectives.
/// </summary>
public sealed partial class GameUI
{
    /// <summary>The width of the objective in the bar, in narrow and in wide windows, and the space beside it. From the last width on two lists have room.</summary>
    const float GoalWidth = 330, WideGoal = 400, ObjectiveGap = 28, TwoListsFrom = 1200;

    /// <summary>The least width of the bar that shows the objectives beside the chosen unit and all its commands.</summary>
    const float RoomBeside = 1706;

    /// <summary>The least width of a list in the bar. With many cards beside "Give up" there is less room, and only the window has the list then.</summary>
    const float LeastList = 180;

    /// <summary>The place of "Give up" at the right end of the bar, when no cards stand there.</summary>
    const float GiveUpPlace = -10;

    static readonly Colour onBronze = Colour.Parse("#2A1F17"), onWalnut = Colour.Parse("#F0E4C8");

    [Control("Canvas/Panel/dock/aims")] SceneObject aims = null!;
    [Control("Canvas/Panel/dock/aims/frame")] Button lookAtGoals = null!;
    [Control("Canvas/Panel/dock/beside")] SceneObject objectivesBeside = null!;

    /// <summary>Whether the bar is free for the objectives, and whether they have room beside the chosen unit. In the first lesson it often shows no commands.</summary>
    (bool IsAlone, bool IsBeside) PlacesOfObjectives => mBoardLogic.CurSelectedTile == null ? (true, false)
        : (false, dock.Box!.Width >= RoomBeside || mBoardLogic.Start.IsLesson && !mBottom.Active);

    void ShowObjectives()
    {
        (aims.Active, objectivesBeside.Active) = PlacesOfObjectives;
        m_missionBtn.Object.Active = HasStars && !(dock.Active && (aims.Active ? FitObjectives() : objectivesBeside.Active && TellObjectivesBeside()));
        MarkButton();
        // The bar lists the objectives now, so their window is not needed.
        if (m_missionPanelOpen && !m_missionBtn.Object.Active) OpenObjectives(false);
    }

    /// <summary>Lets the button of the objectives stand out before the battle, as long as their window is closed. Nothing else tells the player of them then.</summary>
    void MarkButton()
    {
        var standsOut = mBoardLogic.mCurrentState == gameState.gameState_deploy && !m_missionPanelOpen;
        m_missionBtn.Object.Get<Image>()!.Sprite = standsOut ? "button-round-primary" : "button-round";
        m_missionBtn.Object.Get<Image>("Icon").Colour = standsOut ? onBronze : onWalnut;
    }

    ObjectiveLine[] LosingLines => [.. ObjectiveList.Of(mBoardLogic.Conditions, mBoardLogic)];

    ObjectiveLine[] StarLines(bool inFull = false) => HasStars ? [.. ObjectiveList.OfStars(mBoardLogic, WayTo, inFull), .. ObjectiveList.OfLessons()] : [];

    /// <summary>Shows the objectives in the bar. The cards of the player's losses give way to them, one column after the other.</summary>
    /// <returns>True when everything fitted into the bar.</returns>
    bool FitObjectives()
    {
        var fits = TellObjectives();
        while (!fits && HarmCards.GiveWay()) fits = TellObjectives();
        return fits;
    }

    /// <summary>Fills the bar with the battle's name, its objective and progress, what would lose the battle, and its stars.</summary>
    /// <returns>True when everything fitted into the bar.</returns>
    bool TellObjectives()
    {
        var hasPlaces = mBoardLogic.PlacesOfMainTasks().Length > 0;
        lookAtGoals.Object.Find("look")!.Active = lookAtGoals.Enabled = lookAtGoals.Get<HoverHint>()!.Enabled = hasPlaces;
        OfferToGiveUp();
        var words = aims.Find("words")!;
        giveUp.Box!.Position = new(GiveUpPlace - HarmCards.Width, 0);
        var room = words.Box!.Width - HarmCards.Width - (giveUp.Active ? giveUp.Box.Width : 0);
        var (losing, stars) = (LosingLines, StarLines());
        var isWide = room >= TwoListsFrom && losing.Length > 0 && stars.Length > 0;
        // What the first lesson teaches stays in its place when a unit is chosen.
        var goal = mBoardLogic.Start.IsLesson ? words.Box.Width - objectivesBeside.Box!.Width - ObjectiveGap : room >= TwoListsFrom ? WideGoal : GoalWidth;
        words.Get<Text>("name").Content = mBoardLogic.Start.Name;
        words.Get<Text>("goal").Content = StarTasks.WithCount(mBoardLogic.Goal, mBoardLogic.CountOfGoal());
        words.Find("name")!.Box!.Width = words.Find("goal")!.Box!.Width = goal;
        var (first, second) = (words.Find("losing")!, words.Find("stars")!);
        second.Active = isWide;
        first.Box!.Width = second.Box!.Width = isWide ? (room - goal) / 2 - ObjectiveGap : room - goal - ObjectiveGap;
        first.Box.Position = new(goal + ObjectiveGap, 0);
        second.Box.Position = new(goal + ObjectiveGap + first.Box.Width + ObjectiveGap, 0);
        first.Active = first.Box.Width >= LeastList;
        if (!first.Active) return losing.Length + stars.Length == 0;
        if (!isWide) return ObjectiveList.Fill(first, [.. losing, .. stars], words.Box!.Height);
        // Both lists are filled, even if the first one has no room for all of its lines.
        var (hasLosing, hasStars) = (ObjectiveList.Fill(first, losing, words.Box!.Height), ObjectiveList.Fill(second, stars, words.Box.Height));
        return hasLosing && hasStars;
    }

    bool TellObjectivesBeside()
    {
        // What the first lesson teaches fills the list.
        ObjectiveLine[] goal = mBoardLogic.Start.IsLesson ? [] : [ObjectiveList.GoalOf(mBoardLogic, mBoardLogic.PlacesOfMainTasks().Length > 0 ? LookAtGoals : null)];
        return ObjectiveList.Fill(objectivesBeside, [.. goal, .. LosingLines, .. StarLines()], objectivesBeside.Parent!.Box!.Height - 20);
    }
}
