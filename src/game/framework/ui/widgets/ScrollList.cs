/// <summary>A list of cells with the same size, made from one template.</summary>
public sealed class ScrollList : TabviewView
{
    /// <summary>The path of the template for the cells.</summary>
    public string mCellItem = "";

    public Vector2 mCellItemSize;
    public int mCellItemNum;

    /// <summary>Called to fill a cell that comes into view, with the index of its row.</summary>
    public Action<SceneObject, int>? mUpdateCell;

    protected override void WakeStep()
    {
        base.WakeStep();
        fCellNumber = () => mCellItemNum;
        fCellSize = _ => mCellItemSize;
        fcellAtIndex = static (list, index) => ((ScrollList)list).Cell(index);
    }

    SceneObject Cell(int index)
    {
        var cell = dequeueCell() ?? World.Current.Create(mCellItem) ?? throw new InvalidOperationException($"\"{Object.FullPath}\" has no cells");
        mUpdateCell?.Invoke(cell, index);
        return cell;
    }
}
