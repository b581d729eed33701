/// <summary>
/// Something that a new player is shown between two battles, once, when it first matters, with what he is given for it.
/// An entry here is all that a new one needs; its steps stand in "guides.tsv".
/// </summary>
/// <param name="Where">The screen on which it begins by itself.</param>
/// <param name="Won">So many battles of the first chapter the player has won then.</param>
/// <param name="Start">Its first step.</param>
/// <param name="End">Its last step, which is remembered.</param>
public sealed record FirstGuide(View_Id Where, int Won, int Start, int End)
{
    public static readonly FirstGuide
        Generals = new(View_Id.bigMap, 1, 0, 8) { Gift = FirstArmy.General },
        Troops = new(View_Id.ui_troop, 2, 100, 106) { Gift = FirstArmy.Infantry, CanWait = true },
        Legions = new(View_Id.bigMap, 2, 300, 311) { Gift = FirstArmy.Legion },
        March = new(View_Id.ui_MissionDetail, 2, 400, 401) { Only = static screen => screen is ui_missionDetail { IsNewest: true } },
        Science = new(View_Id.bigMap, 3, 200, 204),
        Tasks = new(View_Id.bigMap, MapSign.Tasks.Since, 205, 205);

    public static readonly FirstGuide[] All = [Generals, Troops, Legions, March, Science, Tasks];

    /// <summary>The recruit after the second battle, and the way back: pointers that guides left behind in older files.</summary>
    public const int FirstRecruit = 500, WayBack = 600;

    /// <summary>Receipts for gifts stand in the same list as the steps.</summary>
    const int Receipts = 10000;

    static int WonNow => PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne);

    /// <summary>Adds what he is given to the list. Nobody gets it twice.</summary>
    public Action<List<RewardItemData>>? Gift { get; init; }

    /// <summary>It begins whenever its screen is first opened, not only after that very battle.</summary>
    public bool CanWait { get; init; }

    /// <summary>Whether it is about what the screen shows now.</summary>
    public Predicate<BaseUI>? Only { get; init; }

    public bool IsPassed => PlayerData.isTeachPointChecked(End);

    /// <summary>The player has just won the battle after which it matters.</summary>
    public bool IsNew => WonNow == Won;

    public bool IsDueOn(BaseUI screen) => screen.m_uiId == Where && !IsPassed && (CanWait ? WonNow >= Won : IsNew) && Only?.Invoke(screen) != false;

    /// <summary>Reports how far new players get: whoever is at this guide, if asked only with it behind him, or still before him.</summary>
    public void Tell(string mark, bool? isPassed = null)
    {
        if (IsNew && isPassed != !IsPassed) Global.OnEventTDU(mark, "param,1");
    }

    /// <summary>Gives what the battles won so far owe. Older files have the guide's own mark as a receipt.</summary>
    public void Give(List<RewardItemData> given)
    {
        if (Gift == null || WonNow < Won || IsPassed || PlayerData.isTeachPointChecked(Receipts + End)) return;
        PlayerData.addTeachPoint(Receipts + End);
        Gift(given);
    }
}
