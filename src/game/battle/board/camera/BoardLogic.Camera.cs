/// <summary>Sets the camera of this board: it looks from above, a little from the south, and stays within the edges of the map.</summary>
public sealed partial class BoardLogic
{
    void setCamerEdge()
    {
        if (MianCamera.Main is not { } camera) return;
        camera.Place.Turn = new(ConstantData.Camera_RotateX, 0, 0);
        camera.Place.Position = camera.Place.Position with { Y = ConstantData.Camera_PosY };
        var (width, height, columns, rows) = (mBoardData.m_tileW, mBoardData.m_tileH, mBoardData.m_tileNum_W, mBoardData.m_tileNum_H);
        var (left, right, top, bottom) = (minX - width / 2, minX + (columns - 0.5f) * width, maxY + 2 * height, maxY - (rows - 1) * rowStep - height);
        camera.setCameraEdge(new(left, 0, top), new(right, 0, top), new(left, 0, bottom), new(right, 0, bottom));
    }
}
