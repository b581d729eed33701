using System.Diagnostics;
using System.Globalization;

/// <summary>Measures the screens between battles for a player who owns everything: the longest frame while a screen opens and while its list is scrolled.</summary>
static class ArmyMeasure
{
    const float FadeSeconds = 0.3f;

    static readonly View_Id[] screens = [View_Id.ui_troop, View_Id.UI_Legion, View_Id.ui_general, View_Id.UI_TechnologyPanel, View_Id.ui_shop];

    /// <summary>Dialogs open at once. There is no fade during which they could load their pictures.</summary>
    static readonly View_Id[] dialogs = [View_Id.UI_LegionGeneral, View_Id.ui_LegionTroop, View_Id.TroopPurchase, View_Id.ui_SkillLearning, View_Id.ui_daily, View_Id.ui_help];

    public static IEnumerable<string> Take(World world, WindowlessPicture picture)
    {
        PreparedPlayer.Become("full");
        foreach (var id in screens.Where(UIManager.hasView))
        {
            UIManager.loadViewWithFade(id, View_Id.None, UIManager.GetCurrView()!, FadeSeconds);
            var opened = Longest(world, picture, 60);
            var list = UIManager.GetCurrView()!.Object.GetBelow<ScrollView>();
            var scrolled = Longest(world, picture, 60, place => list?.Relative = new(place, 1 - place));
            yield return string.Create(CultureInfo.InvariantCulture, $"{id}: opened with a longest frame of {opened:0} ms, scrolled {scrolled:0} ms");
        }
        foreach (var id in dialogs)
        {
            var dialog = UIManager.LoadDialg(id)!;
            yield return string.Create(CultureInfo.InvariantCulture, $"{id}: opened with a longest frame of {Longest(world, picture, 20):0} ms");
            UIManager.DestoryView(dialog);
        }
        UIManager.loadView(View_Id.ui_campSelect);
        Longest(world, picture, 2);
    }

    /// <summary>Draws frames at the pace of the real window, so that worker threads have as much time as there. Returns the longest frame.</summary>
    static double Longest(World world, WindowlessPicture picture, int frames, Action<float>? each = null)
    {
        var longest = 0.0;
        for (var i = 0; i < frames; i++)
        {
            var begun = Stopwatch.GetTimestamp();
            each?.Invoke(i / (frames - 1f));
            world.Frame(1 / 60f);
            picture.Draw();
            var spent = Stopwatch.GetElapsedTime(begun);
            longest = Math.Max(longest, spent.TotalMilliseconds);
            if (spent.TotalMilliseconds < 16) Thread.Sleep(TimeSpan.FromMilliseconds(16) - spent);
        }
        return longest;
    }
}
