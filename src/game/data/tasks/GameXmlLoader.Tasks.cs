namespace vorn.Common;

public static partial class GameXmlLoader
{
    public static void ParserDailyTask(Table<int, DailyTaskConfig> tasks) =>
        Fill(tasks, Translated("dailyTask"), "dailyTask", "Item", "id", (row, id) => new()
        {
            mId = id,
            mDes = row.Text("describe"),
            mTaskType = (DailyTaskType)row.Int("type"),
            mTypeParam = row.Parameters("typeParam"),
            mPreLevel = row.Int("preLevel", whenEmpty: -1),
            mTargetNum = row.Int("targetNum"),
            mRewardType = (RewardType)row.Int("rewardType"),
            mRewardId = row.Int("rewardId", whenEmpty: -1),
            mRewardNum = row.Int("rewardNum"),
            mIsRandom = row.Flag("isRandom"),
            mExtraRewardType = RewardTypes(row, "extraRewardType"),
            mExtraRewardNum = row.IntsOrEmpty("extraRewardNum"),
        });

    public static void ParserSevenDayTask(Table<int, SevenDayTaskConfig> tasks) =>
        Fill(tasks, Translated("7DayQuest"), "Quest", "Info", "id", (row, id) => new()
        {
            mId = id,
            mDescrib = row.Text("describe"),
            mDay = row.Int("date"),
            mType = (SevenDayTaskType)row.Int("tasktype"),
            TargetValue = row.Int("targetnum"),
            mCustomParam = row.Parameters("param"),
            mTrace = row.Flag("canReview"),
            mRewardType = (RewardType)row.Int("rewardtype"),
            RewardNum = row.Int("rewardnum", whenEmpty: 0),
            mRewardId = row.FilledInt("rewardID", otherwise: -1),
        });

    public static void ParserNovicePlayerTask(Table<int, NovicePlayerTask> tasks) =>
        Fill(tasks, Translated("newPlayerTask"), "Task", "Info", "id", (row, id) => new()
        {
            mId = id,
            mDescrib = row.Text("describe"),
            mType = (NovicePlayerTaskType)row.Int("tasktype"),
            mParam = row.Text("param") is { Length: > 0 } text ? row.ToParameters("param", text, value => row.ToInt("param", value)) : null,
            TargetValue = row.Int("targetnum"),
            mRewardTypes = RewardTypes(row, "rewardTypes"),
            mRewardIds = row.TextsOrEmpty("rewardIds"),
            mRewardNums = row.IntsOrEmpty("rewardNums"),
            mIsCanReview = row.Flag("canReview"),
        });
}
