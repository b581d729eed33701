/// <summary>
/// Arranges the page of a battle. Name, story and objectives follow from above, and the places for legions stand above the buttons at the bottom. The room
/// between them shows the field.
/// </summary>
public sealed partial class ui_missionDetail
{
    const float MostField = 112, LeastField = 56, Rim = 6, Gap = 6;
    const float NameHeight = 40, StoryMargin = 30, LeastStory = 96, MostStory = 172;

    /// <summary>The list of objectives may get two more lines when the level's file has been read. Their room is kept free, so that the field does not disappear then.</summary>
    const float LinesToCome = 2 * (OneLine + 2);

    [Control("Canvas/Panel/rightPanel/story")] SceneObject mStorySheet = null!;

    void Arrange()
    {
        var below = mWays.Box!.Position.Y + mWays.Box.Height + Gap;
        if (mSides.Active) below = mSides.Box!.Position.Y + mSides.Box.Height + Gap;
        mSlots.Box!.Position = mSlots.Box.Position with { Y = below };
        if (mMaxLegionNum > 0) below += mSlots.Box.Height + Gap;
        var tasks = mTasks.Children.Sum(static row => row.Box!.Height + 2) + (record == null ? LinesToCome : 0);
        var story = Math.Clamp(mStory.PreferredHeight + StoryMargin, LeastStory, MostStory);
        var room = mRightPanel.Box!.Height - below - (tasks + Gap) - (story + Gap) - (NameHeight + Gap) - Rim;
        // The field of an event's battle fills the whole page, so it is not shown here as well.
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
