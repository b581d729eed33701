/// <summary>
/// A long list in the scroll view on this object. It makes only the cells that are in view, and uses cells again that have left the view.
/// Set the functions that deliver the cells, then call <see cref="reloadData"/>.
/// </summary>
public class TabviewView : Component
{
    public enum Arrangement { Horizontal = 0, Vertical = 1 }

    /// <summary>The scale of a cell while it is pressed.</summary>
    const float PressedScale = 0.9f;

    [Control("")] ScrollView view = null!;

    readonly OrderedDictionary<int, SceneObject> mCellList = [];
    readonly Queue<SceneObject> unUseItem = new();
    int mCellNum;
    int mPointDownIdx = Global.invalid;

    /// <summary>The length of the view for which the cells were made.</summary>
    float opening;

    public Arrangement arrangement = Arrangement.Vertical;
    public bool mShowClickEft;

    /// <summary>How many cells stand side by side across the list. All cells of one row must have the same length.</summary>
    public int mColumns = 1;

    public Func<int>? fCellNumber;
    public Func<int, Vector2>? fCellSize;

    /// <summary>Returns the cell for an index: one from <see cref="dequeueCell"/> with new content, or a new one.</summary>
    public Func<TabviewView, int, SceneObject>? fcellAtIndex;

    /// <summary>Called for a click on a cell: a press and a release without a movement of the list between them.</summary>
    public Action<SceneObject, int>? fcellTouched;

    /// <summary>Called when a cell is pressed, with the point in the world and the point on the cell. <see cref="fCellEndTouch"/> is called for the release.</summary>
    public Action<Vector3, Vector2, SceneObject, int>? fCellStartTouch;
    public Action<Vector3, Vector2, SceneObject>? fCellEndTouch;

    /// <summary>Called when the pointer moves while it holds something of the list. To drag a cell out of the list, call <see cref="disAbleScroll"/> first.</summary>
    public Action<Vector2>? fCellDrag;

    SceneObject Content => view.Content!;

    int Axis => (int)arrangement;

    protected override void WakeStep()
    {
        var content = Content.Box!;
        content.AnchorMin = new(0, arrangement == Arrangement.Vertical ? 1 : 0);
        content.AnchorMax = new(arrangement == Arrangement.Vertical ? 1 : 0, 1);
        content.Pivot = arrangement == Arrangement.Vertical ? new(0.5f, 1) : new(0, 0.5f);
        content.Position = Vector2.Zero;
        view.Change.Add(Moved);
        Content.Add<CellTouch>().List = this;
    }

    protected override void FrameStep()
    {
        if (opening != Opening) ShowCells();
    }

    float Opening => Content.Parent!.Box!.Size[Axis];

    /// <summary>Makes all cells anew and moves the list to its beginning.</summary>
    public void reloadData()
    {
        mCellNum = fCellNumber?.Invoke() ?? 0;
        Content.Box!.Position = Vector2.Zero;
        var length = 0f;
        for (var i = 0; i < mCellNum; i += mColumns) length += LengthOf(i);
        if (arrangement == Arrangement.Vertical) Content.Box.Height = length;
        else Content.Box.Width = length;
        Content.DestroyChildren();
        mCellList.Clear();
        unUseItem.Clear();
        ShowCells();
    }

    /// <summary>Returns a cell that has left the view and can be used again; null if there is none.</summary>
    public SceneObject? dequeueCell() => unUseItem.TryDequeue(out var idle) ? idle : null;

    /// <summary>The cell of an index; null while it is not in view.</summary>
    public SceneObject? getCellAtIdx(int index) => mCellList.GetValueOrDefault(index);

    /// <summary>Moves the list to a position along its direction.</summary>
    public void setOffSet(float offset)
    {
        var place = Content.Box!.Position;
        place[Axis] = offset;
        Content.Box.Position = place;
        ShowCells();
    }

    [Outside] public void disAbleScroll() => view.Enabled = false;
    public void activeScroll() => view.Enabled = true;
    public bool isScrollEnable => view.Enabled;

    void Moved(Vector2 place)
    {
        mPointDownIdx = Global.invalid;
        ShowCells();
    }

    void ShowCells()
    {
        // The part of the content that is in view, measured from its beginning along the list.
        var from = Content.Box!.Position[Axis] * (arrangement == Arrangement.Vertical ? 1 : -1);
        opening = Opening;
        var to = from + opening;
        var slots = new List<(int Index, float Start, float Length)>();
        var start = 0f;
        for (var row = 0; row < mCellNum && start < to; row += mColumns)
        {
            var length = LengthOf(row);
            for (var i = row; i < Math.Min(row + mColumns, mCellNum) && start + length > from; i++) slots.Add((i, start, length));
            start += length;
        }
        foreach (var index in mCellList.Keys.Except(slots.Select(static slot => slot.Index)).ToArray())
        {
            mCellList[index].Active = false;
            unUseItem.Enqueue(mCellList[index]);
            mCellList.Remove(index);
        }
        foreach (var (index, at, length) in slots)
            if (!mCellList.ContainsKey(index) && fcellAtIndex?.Invoke(this, index) is { } cell) Put(cell, index, at + length / 2);
    }

    void Put(SceneObject cell, int index, float middle)
    {
        cell.SetParent(Content, keepLocal: true);
        cell.Active = true;
        var box = cell.AddBox();
        box.AnchorMin = box.AnchorMax = arrangement == Arrangement.Vertical ? new(0.5f, 1) : new(0, 0.5f);
        box.Pivot = new(0.5f);
        var across = (index % mColumns - (mColumns - 1) / 2f) * (fCellSize?.Invoke(index)[1 - Axis] ?? 0);
        box.Position = arrangement == Arrangement.Vertical ? new(across, -middle) : new(middle, -across);
        mCellList.Add(index, cell);
    }

    float LengthOf(int index) => fCellSize?.Invoke(index)[Axis] ?? 0;

    int CellAt(Vector2 point)
    {
        foreach (var (index, cell) in mCellList)
            if (cell.Box!.Contains(World.Current.ScreenToLocal(cell, point))) return index;
        return Global.invalid;
    }

    /// <summary>Tells the list what the pointer does to its cells. Drags also move the scroll view, unless scrolling is switched off.</summary>
    sealed class CellTouch : Component, IPressed, IReleased, IDragged
    {
        public TabviewView List = null!;
        SceneObject? pressed;
        bool scrolls;

        IDragged Scroll => List.view;

        void IPressed.Pressed(PointerAt pointer)
        {
            List.view.Stop();
            var index = List.mPointDownIdx = List.CellAt(pointer.Position);
            if (List.getCellAtIdx(index) is not { } cell) return;
            pressed = cell;
            if (List.mShowClickEft) cell.Place.LocalScale *= PressedScale;
            var (world, local) = PointOn(cell, pointer);
            List.fCellStartTouch?.Invoke(world, local, cell, index);
        }

        void IReleased.Released(PointerAt pointer)
        {
            List.activeScroll();
            if (pressed.Alive() && List.mShowClickEft) pressed.Place.LocalScale /= PressedScale;
            pressed = null;
            var index = List.CellAt(pointer.Position);
            if (List.getCellAtIdx(index) is not { } cell) return;
            var (world, local) = PointOn(cell, pointer);
            List.fCellEndTouch?.Invoke(world, local, cell);
            if (index == List.mPointDownIdx) List.fcellTouched?.Invoke(cell, index);
        }

        void IDragged.DragBegun(PointerAt pointer)
        {
            scrolls = List.isScrollEnable;
            if (scrolls) Scroll.DragBegun(pointer);
        }

        void IDragged.Dragged(PointerAt pointer)
        {
            List.fCellDrag?.Invoke(pointer.Position);
            if (scrolls && List.isScrollEnable) Scroll.Dragged(pointer);
        }

        void IDragged.DragEnded(PointerAt pointer)
        {
            if (scrolls) Scroll.DragEnded(pointer);
        }

        static (Vector3 World, Vector2 Local) PointOn(SceneObject cell, PointerAt pointer)
        {
            var local = World.Current.ScreenToLocal(cell, pointer.Position);
            return (cell.Place.ToWorld(new(local, 0)), local);
        }
    }
}
