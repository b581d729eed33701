namespace vorn.Common;

/// <summary>A step of a guide: where the hand points, what the text says, what ends the step, and which step follows.</summary>
public sealed class GuideConfig
{
    public int mId { get; init; }

    /// <summary>The text of the step, in the player's language; empty for none.</summary>
    public string mDescrib { get; init; } = "";

    /// <summary>The screen on which the step takes place.</summary>
    public View_Id mViewId { get; init; }

    /// <summary>What the hand points at: a path below the screen, a name that the screen's class exposes, or the name of an object.</summary>
    public string mViewObject { get; init; } = "";

    /// <summary>The delay before the step is shown, in seconds.</summary>
    public float mDelay { get; init; }

    /// <summary>After how many seconds the step ends by itself; 0 if it does not.</summary>
    public float mRemain { get; init; }

    public QuitTrigger mQuitTrigger { get; init; }

    /// <summary>The id of the next step. The guide ends if there is no such step.</summary>
    public int mNext { get; init; }

    /// <summary>True when the player's file remembers that this step was reached.</summary>
    public bool mSavePoint { get; init; }

    /// <summary>Where the text is shown on the screen. At 0, 0 the game looks for a free place.</summary>
    public Vector2 mTextPos { get; init; }

    /// <summary>False for a step that darkens nothing: the player may use the whole screen, and do what the hand shows when he likes.</summary>
    public bool mShowMask { get; init; }

    /// <summary>True when the step opens its screen if it is not open.</summary>
    public bool mAutoCreateView { get; init; }
    public bool mShowHand { get; init; }

    /// <summary>What stays bright while the rest of the screen is dark. It is named in the ways that <see cref="mViewObject"/> allows.</summary>
    public string mMaskObject { get; init; } = "";
    public bool mShowMaskAnima { get; init; }
}

/// <summary>What ends a step of a guide.</summary>
public enum QuitTrigger
{
    QuitTrigger_none = -1,

    /// <summary>A click anywhere on the screen ends the step.</summary>
    QuitTrigger_allScreen = 0,

    /// <summary>Only a click on what the hand points at ends the step.</summary>
    QuitTrigger_clickTarget = 1,

    /// <summary>The step ends only after its time.</summary>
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
