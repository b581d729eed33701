/// <summary>
/// The rule book: tabs, the entries of the open tab, and the chosen entry beside them. To add an entry, add a row to "help.tsv" with its texts, and a picture
/// below "Prefabs/help/".
/// </summary>
public sealed class ui_help : BaseUI
{
    const string Tab = "Prefabs/Item/helpBtnItem", Line = "Prefabs/help/index_line", Item = "Prefabs/Item/helpItem", Sentence = "Prefabs/Item/helpContentItem";
    const float EntryLine = 36;

    static readonly string[] icons = ["menu/map", "value/attack", "menu/legions", "menu/settings"];
    static readonly Colour mBtnUnSelectColor = Colour.Parse("#C9B48C"), mBtnSelectColor = Colour.Parse("#F0E4C8");

    [Control("Canvas/Panel/root/leftPanel")] ScrollView m_leftPanel = null!;
    [Control("Canvas/Panel/root/leftPanel/Content")] SceneObject tabs = null!;
    [Control("Canvas/Panel/root/rightPanel")] ScrollView m_rightPanel = null!;
    [Control("Canvas/Panel/root/rightPanel/Content")] SceneObject m_cellParent = null!;
    [Control("Canvas/Panel/root/btn_lesson")] SceneObject lesson = null!;

    /// <summary>The entries of each tab, in the order of the table.</summary>
    IGrouping<int, HelpData>[] helpItemDic = [];

    int curSelectIdx = Global.invalid;
    HelpData? shown;

    /// <summary>The pictures of the first entry of each tab, because the book opens at one of them.</summary>
    public override IEnumerable<string> PicturesAhead =>
        from tab in GameConfigData.mHelpData.Values.GroupBy(static entry => entry.m_groupId)
        from line in LinesOf(tab.First().m_des)
        where PictureIn(line) != null
        from image in World.Current.Resources.Template(PictureIn(line)!)?.Root.GetAllBelow<Image>() ?? []
        select image.Sprite;

    public static ui_help? showDialog(uiParam? param = null, View_Id id = View_Id.ui_help) => UIManager.LoadDialg(id, param) as ui_help;

    [Outside] public static ui_help? showView(View_Id id = View_Id.ui_help) => UIManager.loadView(id) as ui_help;

    protected override void initView(uiParam? param)
    {
        helpItemDic = [.. GameConfigData.mHelpData.Values.GroupBy(static entry => entry.m_groupId)];
        // The rule book cannot start the first lesson from within a battle.
        lesson.Active = UIManager.GetCurrView() is not GameUI;
        if (!lesson.Active) TakeRoomOfLesson();
        keyPage(param?.getValue("page", 0) ?? 0);
    }

    void TakeRoomOfLesson()
    {
        const float room = 80;
        var list = m_leftPanel.Object.Box!;
        list.Height += room;
        list.Position -= new Vector2(0, room / 2);
    }

    public void keyLesson()
    {
        AudioManager.playAudio("click_button");
        Battles.Enter(BattleStart.Tutorial with { LeadsTo = UIManager.GetCurrView()?.m_uiId ?? View_Id.bigMap });
    }

    /// <summary>Opens a tab at its first entry. If there is no such tab, the page stays empty.</summary>
    public void keyPage(int tab)
    {
        curSelectIdx = tab;
        Show(helpItemDic.ElementAtOrDefault(tab)?.First());
    }

    void Show(HelpData? entry)
    {
        shown = entry;
        ListEntries();
        updateRightPanel();
    }

    void ListEntries()
    {
        tabs.DestroyChildren();
        SceneObject? marked = null;
        foreach (var (place, group) in helpItemDic.Index())
        {
            var isOpen = place == curSelectIdx;
            var tab = World.Current.Create(Tab, tabs)!;
            tab.Get<Image>("Icon").Sprite = icons.ElementAtOrDefault(place) ?? icons[0];
            tab.Get<Text>("txt_tabName").Content = group.First().m_tabName;
            tab.Get<Text>("txt_tabName").Colour = isOpen ? mBtnSelectColor : mBtnUnSelectColor;
            tab.Get<Button>()!.Click.Add(() => Press(() => keyPage(place)));
            tab.Find("open")!.Active = isOpen;
            if (!isOpen) continue;
            foreach (var entry in group)
            {
                var line = World.Current.Create(Line, tabs)!;
                line.Get<Text>("Text").Content = entry.m_title;
                if (entry == shown)
                {
                    marked = line;
                    line.Find("dot")!.Active = true;
                    line.Get<Text>("Text").Colour = mBtnSelectColor;
                }
                line.Get<Button>()!.Click.Add(() => Press(() => Show(entry)));
            }
        }
        if (marked != null) BringIntoSight(marked);
    }

    static void Press(Action then)
    {
        AudioManager.playAudio("click_button");
        then();
    }

    void BringIntoSight(SceneObject line)
    {
        var (content, room) = (tabs.Box!, m_leftPanel.Object.Box!.Height);
        var top = -(line.Box!.LocalPosition.Y + line.Box.Height / 2) + content.Height * (1 - content.Pivot.Y);
        var offset = content.Position.Y;
        if (top < offset || top + EntryLine > offset + room) content.Position = content.Position with { Y = Math.Clamp(top - room / 2, 0, Math.Max(0, content.Height - room)) };
    }

    /// <summary>Turns to the next or previous entry, also across tabs.</summary>
    void Turn(int way)
    {
        HelpData[] all = [.. helpItemDic.SelectMany(static group => group)];
        if (shown == null || all.ElementAtOrDefault(Array.IndexOf(all, shown) + way) is not { } next) return;
        curSelectIdx = Array.FindIndex(helpItemDic, group => group.Contains(next));
        Press(() => Show(next));
    }

    protected override void FrameStep()
    {
        var input = World.Current.Input;
        if (!IsFocusView) return;
        if (input.KeyStep(Key.Down) || input.KeyStep(Key.Right)) Turn(1);
        else if (input.KeyStep(Key.Up) || input.KeyStep(Key.Left)) Turn(-1);
    }

    public void updateRightPanel()
    {
        m_cellParent.DestroyChildren();
        m_rightPanel.Stop();
        m_cellParent.Box!.Position = Vector2.Zero;
        if (shown != null && World.Current.Create(Item, m_cellParent) is { } item) setItemData(item, shown.m_title, shown.m_des);
    }

    /// <summary>Fills an entry from its text. Each line is a picture, a sentence, or a fact with its sign before " | ".</summary>
    public static void setItemData(SceneObject item, string title, string text)
    {
        item.Get<Text>("img_title/txt_title").Content = title;
        SceneObject pictures = item.Find("pictures")!, words = item.Find("words")!, left = item.Find("facts/left")!, right = item.Find("facts/right")!;
        var lines = LinesOf(text);
        var (facts, made) = (lines.Count(static line => line.Contains(" | ")), 0);
        foreach (var line in lines)
        {
            if (PictureIn(line) is { } name) AddPicture(pictures, name);
            else if (line.Split(" | ", 2) is [var sign, var fact]) AddFact(made++ < (facts + 1) / 2 ? left : right, sign, TextNumbers.Fill(fact));
            else if (World.Current.Create(Sentence, words) is { } sentence) sentence.Get<Text>()!.Content = TextNumbers.Fill(line);
        }
        pictures.Active = pictures.ChildCount > 0;
        item.Find("facts")!.Active = facts > 0;
    }

    static string[] LinesOf(string text) => text.Replace("\\n", "\n").Split('\n', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The template of the picture that a line of an entry names; null for any other line.</summary>
    static string? PictureIn(string line) => line.StartsWith("<img", StringComparison.Ordinal) && line.Split('"') is [_, var name, ..] ? "Prefabs/help/" + name : null;

    static void AddPicture(SceneObject pictures, string template)
    {
        if (World.Current.Create(template, pictures) is { } picture) TextNumbers.FillBelow(picture);
    }

    /// <param name="sign">The sign before the fact: a key of the keyboard, or a picture. With "#" and a colour the picture looks as it does above the board.</param>
    static void AddFact(SceneObject column, string sign, string fact)
    {
        var isKey = sign.StartsWith("key_", StringComparison.Ordinal);
        if (World.Current.Create(isKey ? "Prefabs/help/key" : "Prefabs/help/fact", column) is not { } row) return;
        row.Get<Text>("Text").Content = fact;
        if (isKey)
        {
            row.Get<Text>("cap/Text").Content = Msg.getMsgByKey(sign);
            return;
        }
        var parts = sign.Split('#');
        row.Get<Image>("sign/Icon").Sprite = parts[0];
        if (parts.Length == 1) return;
        row.Get<Image>("sign").Sprite = "panel-inset";
        row.Get<Image>("sign/Icon").Colour = Colour.Parse("#" + parts[1]);
    }
}
