/// <summary>What is drawn on the tile: a mark, a ruin or its outline.</summary>
public sealed partial class BoardTileLogic
{
    const string Ruins = "Prefabs/ruinsFlag";

    string mBufFlagName = "";
    SceneObject? mBufFlag, m_ruinsEffect;

    /// <summary>Shows a mark on the tile, in place of the one that was there.</summary>
    public void ShowMark(string template)
    {
        // The old mark goes first, because the next line overwrites both its name and its object,
        // and clearBufffer needs the two together.
        clearBufffer();
        (mBufFlagName, mBufFlag) = (template, Markers.Show(template, Object));
    }
    [Outside] public void showBufferFlag(string template) => ShowMark(template);

    public void clearBufffer()
    {
        Markers.TakeBack(mBufFlagName, ref mBufFlag);
        mBufFlagName = "";
    }

    [Outside] public void createRuins()
    {
        m_ruinsEffect = World.Current.Create(Ruins, Object);
        // The entry lets CountDownRuins find this tile by its index in a later user turn, once the
        // rounds have run out.
        mBoardLogic.mRuinsList.Add(new(mTile.mIdx));
    }

    /// <summary>
    /// Removes only the picture and may be called when there is none; CountDownRuins takes the
    /// entry out of mRuinsList itself.
    /// </summary>
    public void removeRuins()
    {
        if (m_ruinsEffect.Alive()) m_ruinsEffect.Destroy();
        m_ruinsEffect = null;
    }

    public void showBox() => SwitchOutline(true);
    public void disBox() => SwitchOutline(false);

    void SwitchOutline(bool on)
    {
        // The mesh is built the first time the outline is shown and only switched afterwards;
        // hiding a tile that has none creates nothing.
        if (Get<MeshView>() is { } known) known.Enabled = on;
        else if (on) DrawOutline(Object.Add<MeshView>());
    }

    /// <summary>Draws the outline of a tile from six thin strips.</summary>
    static void DrawOutline(MeshView outline)
    {
        const float width = 0.8f, height = 0.925f, inner = 0.97f;
        ReadOnlySpan<Vector3> corners = [new(0, 0, height), new(width, 0, height / 2), new(width, 0, -height / 2), new(0, 0, -height), new(-width, 0, -height / 2), new(-width, 0, height / 2)];
        var points = new Vector3[12];
        var triangles = new ushort[36];
        for (var i = 0; i < 6; i++)
        {
            (points[2 * i], points[2 * i + 1]) = (corners[i], corners[i] * inner);
            // Even points are outer corners, odd ones inner. The remainder closes the ring: for i
            // = 5 the strip joins points 10 and 11 to 0 and 1.
            var (a, b, c, d) = (2 * i, 2 * i + 1, (2 * i + 2) % 12, (2 * i + 3) % 12);
            ((ReadOnlySpan<ushort>)[(ushort)a, (ushort)c, (ushort)b, (ushort)b, (ushort)c, (ushort)d]).CopyTo(triangles.AsSpan(6 * i));
        }
        outline.Set(points, triangles);
        outline.Colour = Colour.Black.WithAlpha(0.35f);
        outline.Order = 1;
    }
}
