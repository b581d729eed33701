namespace vorn.Common;

/// <summary>A step of a guide: where it points, what it says, what ends it, and what follows.</summary>
public sealed class GuideConfig
{
    public int mId { get; init; }

    /// <summary>In the language of the player; empty for none.</summary>
    public string mDescrib { get; init; } = "";

    /// <summary>The screen on which it happens.</summary>
    public View_Id mViewId { get; init; }

    /// <summary>What the hand shows: a path below the screen, a name that its class exposes, or that of an object.</summary>
    public string mViewObject { get; init; } = "";

    /// <summary>Seconds before it is shown.</summary>
    public float mDelay { get; init; }

    /// <summary>Seconds after which it ends by itself; none for 0.</summary>
    public float mRemain { get; init; }

    public QuitTrigger mQuitTrigger { get; init; }

    /// <summary>The next step; one that does not exist ends the guide.</summary>
    public int mNext { get; init; }

    /// <summary>The player's file remembers it.</summary>
    public bool mSavePoint { get; init; }

    /// <summary>Where the words stand; at 0, 0 they look for room.</summary>
    public Vector2 mTextPos { get; init; }
    public bool mShowMask { get; init; }

    /// <summary>Opens the screen if it is not there.</summary>
    public bool mAutoCreateView { get; init; }
    public bool mShowHand { get; init; }

    /// <summary>What stays bright, named as above.</summary>
    public string mMaskObject { get; init; } = "";
    public bool mShowMaskAnima { get; init; }
}

/// <summary>What ends a step of a guide.</summary>
public enum QuitTrigger
{
    QuitTrigger_none = -1,

    /// <summary>A click anywhere.</summary>
    QuitTrigger_allScreen = 0,

    /// <summary>A click on the thing that it shows.</summary>
    QuitTrigger_clickTarget = 1,

    /// <summary>Only its time.</summary>
    QuitTrigger_wait = 2,
    QuitTrigger_max = 3,
}

public static partial class GameXmlLoader
{
    public static void ParserGuideConfig(Table<int, GuideConfig> guides) =>
        Fill(guides, Translated("guideManager"), "GuideGroup", "guide", "id", (row, id) => new()
        {
            mId = id,
            mViewId = (View_Id)row.Int("viewId"),
            mViewObject = row.Text("viewObject"),
            mQuitTrigger = (QuitTrigger)row.Int("quitTrigger"),
            mDelay = row.Float("delay"),
            mRemain = row.Float("remain"),
            mNext = row.Int("next"),
            mSavePoint = row.Flag("savePoint"),
            mTextPos = row.Text("textPos").Split(',') is [var x, var y] ? new(row.ToFloat("textPos", x), row.ToFloat("textPos", y)) : throw row.Fault("textPos", "it has two numbers"),
            mShowMask = row.Flag("showMask"),
            mDescrib = row.Text("describ"),
            mAutoCreateView = row.Flag("autoCreateView"),
            mShowHand = row.Flag("showHand"),
            mMaskObject = row.Text("maskObject"),
            mShowMaskAnima = row.Flag("showMaskAnima"),
        });
}
