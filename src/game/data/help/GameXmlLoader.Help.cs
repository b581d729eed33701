/*
 * Reads the help pages and the questions of the questionnaire from translated tables into objects
 * under their ids.
 */
namespace vorn.Common;

public static partial class GameXmlLoader
{
    public static void ParserHelpData(Table<int, HelpData> pages) =>
        Fill(pages, Translated("help"), "Help", "Item", "id", (row, id) => new()
        {
            m_id = id,
            m_groupId = row.Int("groupId"),
            m_tabName = row.Text("tabName"),
            m_des = row.Text("des"),
            m_title = row.Text("title"),
        });

    /// <summary>
    /// The answers come from the "Item" elements inside the row. The option count is an attribute
    /// of its own, so adding an answer to the table does not change it.
    /// </summary>
    public static void ParserQuestionnaoreGift(Table<int, QuestionnaireConfig> questions) =>
        Fill(questions, Translated("QuestionFeedback"), "Task", "Info", "id", (row, id) => new()
        {
            mId = id,
            mQuestion = row.Text("question"),
            mPoint = row.Text("point"),
            mOptionCount = row.Int("optionCount"),
            mAllowSwitchOff = row.Flag("allowSwitchOff"),
            mOptionList = [.. row.Children("Item").Select(answer => answer.Text("answer"))],
        });
}
