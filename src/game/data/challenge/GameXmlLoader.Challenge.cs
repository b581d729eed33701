/*
 * Turns the tables of the challenge mode into objects, one for a row, under the row's "id". A
 * method gives Fill the target table, the names of the table and its elements, and a lambda that
 * builds the object, so a renamed attribute must change here too.
 */
namespace vorn.Common;

public static partial class GameXmlLoader
{
    public static void ParserChallengeBuffData(Table<int, ChallengeBuff> buffs) =>
        Fill(buffs, Translated("challengeBuff"), "Buff", "Info", "id", (row, id) => new()
        {
            mId = id,
            mName = row.Text("name"),
            mBottomBuffImg = row.Text("bottomBuffImg"),
            mMarkBuffImg = row.Text("markBuffImg"),
            mBuffId = row.Int("buffId"),
            mDesc = row.Text("desc"),
            mTargetCamp = row.Int("targetCamp"),
        });

    public static void ParserChallengeRandomBuffData(Table<int, ChallengeRandomBuffPool> pools) =>
        Fill(pools, Translated("challengeRandomBuffPool"), "Pool", "Info", "id", (row, id) => new()
        {
            mId = id,
            mDesc = row.Text("desc"),
            mBuffList = row.Ints("randomPool"),
        });

    /// <summary>
    /// Unlike the two tables above, this one goes in without Translated: its rows give only
    /// numbers.
    /// </summary>
    public static void ParserChallengeRewardLimit(Table<int, ChallengeRewardLimit> limits) =>
        Fill(limits, "challengeRewardLimit", "RewardLimit", "Info", "id", (row, id) => new()
        {
            mId = id,
            mLevel = row.Int("level"),
            mSilverCoins = row.Int("silverCoins"),
            mExperience = row.Int("experience"),
        });
}
