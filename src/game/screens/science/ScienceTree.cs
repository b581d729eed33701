/// <summary>The tree of all sciences for one kind of unit. Each science stands below those that must come before it.</summary>
public sealed class ScienceTree : Component
{
    public const float Width = 312, CellWidth = 100, CellHeight = 112;

    /// <summary>The width of a science that has its row for itself. Long names such as "Schwertkämpfer III" fit into it.</summary>
    const float WideCell = 132;

    static readonly Colour dark = Colour.Parse("#6B5540"), lit = Colour.Parse("#E2BE74"), words = Colour.Parse("#F0E4C8"), dullWords = Colour.Parse("#BBA98A");

    [Control("name")] Text title = null!;
    [Control("Ways")] ScienceWays ways = null!;
    [Control("Cells")] SceneObject cells = null!;

    public IReadOnlyList<Cell> Cells { get; private set; } = [];

    /// <summary>A science and its cell in the tree.</summary>
    /// <param name="Place">The middle of the cell's upper edge, measured from that of the tree. Upwards is positive.</param>
    public sealed record Cell(ScienceData Science, Vector2 Place, SceneObject Object)
    {
        const float ShineSeconds = 0.7f;

        public int Id => Science.m_id;

        /// <summary>Lets the cell shine for a moment, because the science has just been bought.</summary>
        public void Shine()
        {
            var light = Object.Find("eff")!;
            light.Active = true;
            var picture = light.Get<Image>()!;
            picture.Alpha = 1;
            light.Place.LocalScale = new(0.5f, 0.5f, 1);
            light.Tween(ShineSeconds, Ease.SineOut).Scale(2.2f);
            light.Tween(ShineSeconds, Ease.SineOut).Alpha(0).Then(() => light.Active = false);
        }
    }

    /// <param name="choose">Called with the science that the player clicks.</param>
    public void Grow(pieces_type kind, IReadOnlyList<ScienceData> sciences, Action<int> choose)
    {
        title.Content = ScienceSheet.NameOf(kind);
        cells.DestroyChildren();
        var steps = new Dictionary<int, int>();
        foreach (var science in sciences) steps[science.m_id] = 1 + science.m_preId.Max(before => steps.GetValueOrDefault(before, -1));
        Cells = [.. sciences.GroupBy(science => steps[science.m_id]).SelectMany(row => row.Select((science, place) =>
            MakeCell(science, new((place - (row.Count() - 1) / 2f) * CellWidth, -row.Key * CellHeight), row.Count() == 1, choose)))];
    }

    Cell MakeCell(ScienceData science, Vector2 place, bool isAlone, Action<int> choose)
    {
        var cell = World.Current.Create("Prefabs/Item/TechItemCell", cells)!;
        cell.Box!.Position = place;
        if (isAlone) cell.Box.Width = WideCell;
        cell.Name = NumberText.Of(science.m_id);
        cell.Get<Image>("icon").Sprite = "UI/common/science_c/" + science.m_icon;
        cell.Get<HoverHint>()!.m_words = science.m_describ;
        ShowName(cell.Get<Text>("name"), science.m_name);
        cell.Get<Button>()!.Click.Add(() => choose(science.m_id));
        return new(science, place, cell);
    }

    /// <summary>Writes the name so that a number such as "III" stays in the line of the word before it, unless a single long word would not fit then.</summary>
    static void ShowName(Text text, string name)
    {
        text.Content = name.Replace(" I", "\u00a0I");
        if (!text.Content.Contains(' ') && text.PreferredWidth > text.Object.Box!.Width) text.Content = name;
    }

    public void Show(int current)
    {
        foreach (var (science, _, cell) in Cells)
        {
            var (state, isKnown) = (UI_TechnologyPanel.getTechUnlockStateWitId(science.m_id), ScienceManager.IsPlayerHasScience(science.m_id));
            cell.Find("selecting")!.Active = science.m_id == current;
            cell.Find("lock")!.Active = state == UI_TechnologyPanel.unLockState.unLockState_preLocked;
            cell.Get<Image>("iconbg").Sprite = isKnown ? "emblem-disc.support" : "emblem-disc";
            // Sciences that can be bought next are brighter than those that must wait.
            var light = isKnown ? 1 : state == UI_TechnologyPanel.unLockState.unLockState_unlockAble ? 0.85f : 0.5f;
            cell.Get<Image>("icon").Colour = cell.Get<Image>("iconbg").Colour = new(light, light, light);
            cell.Get<Text>("name").Colour = light > 0.5f ? words : dullWords;
            var hasLevels = ScienceManager.isPlayerHaveCanContinueUpgradeScience(science.m_id);
            cell.Find("level")!.Active = hasLevels;
            cell.Get<Text>("level/Text").Content = $"{ScienceManager.getCanContinueUpgradeScienceLevel(science.m_id)}/{science.mUpgradeTimes}";
        }
        ways.Draw([.. from cell in Cells from before in Cells where cell.Science.m_preId.Contains(before.Id)
            orderby ScienceManager.IsPlayerHasScience(cell.Id) select (before.Place, cell.Place, ScienceManager.IsPlayerHasScience(cell.Id) ? lit : dark)]);
    }
}

/// <summary>The lines that connect each science with those that come after it.</summary>
public sealed class ScienceWays : MeshGraphic
{
    const float Thickness = 3, CellEnd = 94;

    IReadOnlyList<(Vector2 From, Vector2 To, Colour Colour)> ways = [];

    public void Draw(IReadOnlyList<(Vector2 From, Vector2 To, Colour Colour)> newWays)
    {
        ways = newWays;
        Mark();
    }

    protected override void Build(Mesh mesh)
    {
        foreach (var (from, to, colour) in ways)
        {
            var (start, bend) = (from.Y - CellEnd, to.Y + (ScienceTree.CellHeight - CellEnd) / 2);
            Line(mesh, from.X, start, from.X, bend, colour);
            Line(mesh, from.X, bend, to.X, bend, colour);
            Line(mesh, to.X, bend, to.X, to.Y, colour);
        }
    }

    static void Line(Mesh mesh, float x1, float y1, float x2, float y2, Colour colour)
    {
        const float half = Thickness / 2;
        var (left, right, bottom, top) = (MathF.Min(x1, x2) - half, MathF.Max(x1, x2) + half, MathF.Min(y1, y2) - half, MathF.Max(y1, y2) + half);
        var (a, b, c, d) = (mesh.Corner(left, top, colour), mesh.Corner(right, top, colour), mesh.Corner(right, bottom, colour), mesh.Corner(left, bottom, colour));
        mesh.Triangle(a, b, c);
        mesh.Triangle(a, c, d);
    }
}
