/// <summary>
/// How the story's page is laid out: name, story and tasks follow from above, the places for legions stand over the ways into the battle. What is left between
/// them shows the field.
/// </summary>
public sealed partial class ui_missionDetail
{
    const float MostField = 112, LeastField = 56, Rim = 6, Gap = 6;
    const float NameHeight = 40, StoryMargin = 30, LeastStory = 96, MostStory = 172, SlotsHeight = 112;

    /// <summary>The tasks grow by up to two lines when the level's file is read; the field does not go for it.</summary>
    const float LinesToCome = 2 * (OneLine + 2);

    [Control("Canvas/Panel/rightPanel/story")] SceneObject mStorySheet = null!;

    void Arrange()
    {
        var water = mSlots.Find("water")!;
        mSlots.Box!.Height = SlotsHeight + (water.Active ? water.Box!.Height + Gap : 0);
        var below = mWays.Box!.Position.Y + mWays.Box.Height + Gap;
        if (mSides.Active) below = mSides.Box!.Position.Y + mSides.Box.Height + Gap;
        mSlots.Box.Position = mSlots.Box.Position with { Y = below };
        if (mMaxLegionNum > 0) below += mSlots.Box.Height + Gap;
        var tasks = mTasks.Children.Sum(static row => row.Box!.Height + 2) + (record == null ? LinesToCome : 0);
        var story = Math.Clamp(mStory.PreferredHeight + StoryMargin, LeastStory, MostStory);
        var room = mRightPanel.Box!.Height - below - (tasks + Gap) - (story + Gap) - (NameHeight + Gap) - Rim;
        // The battles of an event lie on no map: their field fills the whole page.
        mField.Active = room >= LeastField && m_curChapter != game_ChapterState.game_ActivityChapter;
        var field = mField.Active ? Math.Min(room, MostField) : 0;
        mField.Box!.Height = field;
        var top = Rim + field + (mField.Active ? 0 : Gap);
        Place(mName.Object, NameHeight);
        Place(mStorySheet, Math.Min(MostStory, story + room - field));
        Place(mTasks, tasks);

        void Place(SceneObject part, float height)
        {
            (part.Box!.Position, part.Box.Height) = (part.Box.Position with { Y = -top }, height);
            top += height + Gap;
        }
    }
}
