/// <summary>The parts of the map that have classes of their own, and the calls that are passed on to them.</summary>
public sealed partial class bigMap
{
    [Control("Canvas/bg/rightPanel/adsBtn")] Button mAdsBtn = null!;
    [Control("Canvas/bg/rightPanel/adsBtn/timeTxt")] Text mAdsShowTimeText = null!;
    [Control("Canvas/bg/ui_topComp/menu/QuestionnaireBtn")] Button mQuestionnaireBtn = null!;

    StoryButton Story => field ??= new(this, mAdsBtn, mAdsShowTimeText);
    QuestionsButton Questions => field ??= new(this, mQuestionnaireBtn);

    /// <inheritdoc cref="StoryButton.Open"/>
    [Outside] public void OpenAds() => Story.Open();

    /// <inheritdoc cref="StoryButton.Tell"/>
    [Outside] public void keyAds(AdsScript.VideoComplete? callback) => Story.Tell(callback);

    public static string TimeFormat(float timeVal)
    {
        var span = TimeSpan.FromSeconds((int)timeVal);
        return span.Hours > 0 ? $"{span:hh\\:mm\\:ss}" : $"{span:mm\\:ss}";
    }
}
