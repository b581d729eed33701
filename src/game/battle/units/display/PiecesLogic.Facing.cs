/// <summary>The direction in which the unit looks, and the animation of its figures.</summary>
public sealed partial class PiecesLogic
{
    public enum direction
    {
        direction_none = -1,
        direction_upleft = 0,
        direction_upright = 1,
        direction_right = 2,
        direction_downright = 3,
        direction_downleft = 4,
        direction_left = 5,
        direction_max = 6,
    }

    // The names of animations end with a number for the view: from the front, from behind or from the side. All are drawn for one direction only; the
    // opposite direction is their mirror image.
    const int mUpLeftAnimaSuffix = 2, mDownRightAnimaSuffix = 1, mRightAnimaSuffix = 3;

    /// <summary>
    /// For each direction: the view of the figures, whether they are mirrored, their formation, and the angles in degrees at which a ship's wave
    /// lies.
    /// </summary>
    static readonly (int Suffix, bool Mirrored, PieceDirType Formation, float WakeX, float WakeZ)[] views =
    [
        (mUpLeftAnimaSuffix, false, PieceDirType.upLeft, -10.32f, 170),
        (mUpLeftAnimaSuffix, true, PieceDirType.upRight, -10.32f, 72.88f),
        (mRightAnimaSuffix, false, PieceDirType.right, 0, 24.6f),
        (mDownRightAnimaSuffix, false, PieceDirType.downRight, 0, -14.36f),
        (mDownRightAnimaSuffix, true, PieceDirType.downLeft, 0, -110.1f),
        (mRightAnimaSuffix, true, PieceDirType.left, 0, -156.1f),
    ];

    public direction mInitDirection = direction.direction_none;
    public direction mCurDirection { get; private set; } = direction.direction_none;
    public string mCurrentAnima { get; private set; } = ConstantData.standbyAnimation;
    public bool mSpineLoop { get; private set; } = true;

    [Outside] public direction CurDirection => mCurDirection;
    [Outside] public string CurrentAnima { get => mCurrentAnima; set => mCurrentAnima = value; }
    [Outside] public string getStandbyAnima() => ConstantData.standbyAnimation;

    public void setDirection(direction facing)
    {
        mCurDirection = facing;
        flushDirectionRender();
    }

    public void LookAt(SceneObject target) => LookAt(target.Place.Position);

    public void LookAt(Vector3 position) => setDirection(Toward(position));

    /// <summary>Turns a ship away from the enemy that has hit it.</summary>
    [Outside] public void NavyHurtLookAt(SceneObject target) => NavyHurtLookAt(target.Place.Position);

    [Outside] public void NavyHurtLookAt(Vector3 position)
    {
        var own = Place.Position;
        var fromRight = position.X >= own.X;
        setDirection(position.Z < own.Z
            ? fromRight ? direction.direction_downleft : direction.direction_downright
            : fromRight ? direction.direction_upleft : direction.direction_upright);
    }

    /// <summary>Restarts the present animation in the view for the unit's direction.</summary>
    public void flushDirectionRender()
    {
        if (m_spineAnimation.Count == 0 && m_myRender.Count == 0) return;
        if (mCurDirection is < 0 or >= direction.direction_max)
        {
            ShowWithoutDirection();
            return;
        }
        var (suffix, mirrored, formation, wakeX, wakeZ) = views[(int)mCurDirection];
        // Buildings and other objects that never move have no mirrored pictures.
        var turns = this.hasFunction(Pfunction.Pfunction_move);
        foreach (var sprite in m_myRender)
            if (!mirrored || turns) sprite.Mirror = mirrored;
        foreach (var figure in m_spineAnimation) StartClip(figure, mCurrentAnima + suffix, mirrored && turns);
        if (m_spineAnimation.Count > 0) this.changeFormation(formation);
        if (walk?.Wake is { } wake && wake.Alive()) wake.Place.LocalTurn = new(wakeX, 0, wakeZ);
    }

    void ShowWithoutDirection()
    {
        if (m_spineAnimation.FirstOrDefault() is not { } figure) return;
        var clip = mCurrentAnima + mUpLeftAnimaSuffix;
        StartClip(figure, figure.Player.Data?.Has(clip) == true ? clip : ConstantData.standbyAnimation, mirrored: false);
    }

    void StartClip(FigureView figure, string clip, bool mirrored)
    {
        figure.Mirror = mirrored;
        figure.Player.StartingClip = clip;
        figure.Player.StartingLoop = mSpineLoop;
        figure.Player.Initialise();
    }

    /// <summary>Sets the animation for the next time that the figures are drawn in a direction. It does not start by itself.</summary>
    internal void SetAnimation(string animation, bool loop)
    {
        mCurrentAnima = animation;
        mSpineLoop = loop;
    }

    internal void Play(string animation, bool loop)
    {
        SetAnimation(animation, loop);
        flushDirectionRender();
    }

    direction Toward(Vector3 position)
    {
        var own = Place.Position;
        var right = position.X >= own.X;
        return MathF.Abs(position.Z - own.Z) <= float.Epsilon ? right ? direction.direction_right : direction.direction_left
            : position.Z > own.Z ? right ? direction.direction_upright : direction.direction_upleft
            : right ? direction.direction_downright : direction.direction_downleft;
    }
}
