namespace vorn;

/// <summary>
/// Lets the player move and zoom the map, despite its name also by mouse and keys. The ground follows the pointer and glides on after a quick drag.
/// The wheel or two fingers zoom, and the arrow keys move the map.
/// </summary>
public sealed partial class FingerContral : Singleton<FingerContral>
{
    const float Opening = 10, ZoomRange = 15, GlideSeconds = 0.5f, DegreesPerNotch = 3, KeySpeed = 9;

    /// <summary>False while gestures belong to something else, such as a dragged troop or a lesson.</summary>
    public static bool mEnable = true;

    /// <summary>True when the present drag must not move the map. The next drag moves it again.</summary>
    public static bool mResetOffSet;

    MianCamera view = null!;
    Camera lens = null!;
    float nearest, farthest;

    Vector2 screenSize;
    bool isDragging;
    Vector2 draggedTo;
    Vector3 dragged, glide;
    float glideTime = GlideSeconds;

    static void Reset() => (mEnable, mResetOffSet) = (true, false);

    [Outside] public static void setEnable(bool enable) => mEnable = enable;
    [Outside] public static void setResetOffSet(bool reset) => mResetOffSet = reset;

    /// <summary>True when a window or panel lies over the map. Wheel and keys then belong to the panel.</summary>
    static bool IsBehindPanel => UIManager.getCurActiveDialog() is { m_letsThrough: false } || UIManager.GetCurrView() is GameUI { IsPanelOpen: true };

    protected override void StartStep()
    {
        mEnable = true;
        (view, lens) = (Get<MianCamera>()!, Get<Camera>()!);
        // The zoom range is not even: a battle starts near, to show the figures, so there is more room to zoom out than in.
        lens.FieldOfView = ConstantData.Camera_FieldSize;
        (nearest, farthest) = (ConstantData.Camera_FieldSize + Opening - ZoomRange, ConstantData.Camera_FieldSize + Opening + ZoomRange);
    }

    protected override void FrameStep()
    {
        var input = World.Current.Input;
        if (World.Current.Screen.Size is var size && size != screenSize)
        {
            // A wider window could show what lies beyond the edge of the map.
            screenSize = size;
            view.KeepOnMap();
        }
        if (!mEnable)
        {
            LetGo();
            return;
        }
        if (!IsBehindPanel)
        {
            if (input.Wheel != 0) Zoom(-input.Wheel * 10 * DegreesPerNotch, input.Pointer);
            MoveByKeys(input);
        }
        switch (input.Touches)
        {
            case [var one]: Drag(one); break;
            case [var one, var other, ..]: Pinch(one, other); break;
            default: Glide(); break;
        }
    }

    /// <summary>Ends a drag, and the gliding after it.</summary>
    internal void LetGo() => (isDragging, glideTime) = (false, GlideSeconds);

    void Drag(Touch touch)
    {
        if (touch.Phase == TouchPhase.Began)
        {
            mResetOffSet = false;
            isDragging = !World.Current.Input.PointerOverControl(touch.Finger);
            draggedTo = touch.Position;
            dragged = Vector3.Zero;
            glideTime = GlideSeconds;
        }
        // If the player holds the map still before letting go, it must not glide on.
        if (touch.Phase == TouchPhase.Stationary) glideTime += World.Current.Clock.FrameSeconds * GlideSeconds / ScrollView.HeldStill;
        // A quick drag can end in the frame in which it moved. A click in a flight is no drag, however much the hand trembles.
        if (!isDragging || mResetOffSet || touch.Position == draggedTo || view.IsFlying && Vector2.Distance(touch.Position, draggedTo) < BoardPointer.DragDistance) return;
        if (lens.ToGround(draggedTo) is not { } before || lens.ToGround(touch.Position) is not { } now) return;
        draggedTo = touch.Position;
        var way = before - now;
        dragged += way;
        // After a quick drag the map glides as far again at most, or the player no longer knows where he is.
        var most = dragged.Length() * 2 * World.Current.Clock.FrameSeconds / GlideSeconds;
        glide = way.Length() > most ? Vector3.Normalize(way) * most : way;
        glideTime = 0;
        Move(way);
    }

    /// <summary>Lets the map glide on for half a second after a drag, slower and slower, unless it flies somewhere else.</summary>
    void Glide()
    {
        isDragging = false;
        if (view.IsFlying) LetGo();
        if (glideTime >= GlideSeconds) return;
        glideTime += World.Current.Clock.FrameSeconds;
        if (!mResetOffSet) Move(glide * Math.Max(0, (GlideSeconds - glideTime) / GlideSeconds));
    }

    void Pinch(Touch one, Touch other)
    {
        glideTime = GlideSeconds;
        isDragging = false;
        var (now, before) = (Vector2.Distance(one.Position, other.Position), Vector2.Distance(one.Position - one.Movement, other.Position - other.Movement));
        if (now > 1 && before != now) Zoom(lens.FieldOfView * (before / now - 1), (one.Position + other.Position) / 2);
    }

    void Zoom(float wider, Vector2 at)
    {
        // What an eye shows may be wider than the player can zoom out. Whoever wants to see still more must not see less.
        if (wider > 0 && lens.FieldOfView >= farthest) return;
        view.TakeOver();
        Widen(wider, at);
    }

    /// <summary>Zooms, as far as the player can, so that the point of the ground under the pointer stays there.</summary>
    /// <param name="wider">How many degrees more the camera shall show; 0 only to come back from a picture that is too wide for him.</param>
    internal void Widen(float wider, Vector2 at)
    {
        var (height, before) = (Math.Clamp(lens.FieldOfView + wider, nearest, farthest), lens.ToGround(at));
        if (height == lens.FieldOfView) return;
        lens.FieldOfView = height;
        if (before is { } kept && lens.ToGround(at) is { } now) view.Place.Position += (kept - now) with { Y = 0 };
        view.KeepOnMap();
        PieceState.FitViews();
    }

    void MoveByKeys(Input input)
    {
        var way = new Vector3(Held(Key.Right) - Held(Key.Left), 0, Held(Key.Up) - Held(Key.Down));
        if (way != Vector3.Zero) Move(way * (KeySpeed * World.Current.Clock.FrameSeconds));

        int Held(Key key) => input.KeyHeld(key) ? 1 : 0;
    }

    void Move(Vector3 way)
    {
        if (way == Vector3.Zero) return;
        view.TakeOver();
        view.Place.Position += way with { Y = 0 };
        view.KeepOnMap();
    }
}
