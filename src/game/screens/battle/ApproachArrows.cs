/// <summary>
/// Red arrows on the ground, which tell the player from which sides enemies will come while he sets up his troops. An arrow covers no unit and no place that matters. If
/// its own place is out of the picture or below a panel, it lies as near to it as there is room. It is hidden while it would tell something untrue about this picture:
/// when it leads only to troops outside it, or when the enemies pass far from all places where there is room.
/// </summary>
sealed class ApproachArrows
{
    const string Template = "Prefabs/enemy_way";

    /// <summary>The size of an arrow for very few enemies, and how much larger it would be for all of them.</summary>
    const float Smallest = 0.75f, Growth = 0.4f;

    /// <summary>Half the length and half the width of an arrow of size 1, in world units.</summary>
    const float HalfLength = 0.7f, HalfWidth = 0.5f;

    /// <summary>How far the middle of the head lies before that of the arrow, in world units.</summary>
    const float Head = 0.14f;

    /// <summary>The least length of an arrow, in units of the screen. When the map is small, arrows grow on it.</summary>
    const float LeastLength = 54;

    /// <summary>How much worse it is for an arrow to lie beside the enemies' way than further back on it.</summary>
    const float Beside = 2;

    /// <summary>How far an arrow may lie further on, towards the player's troops, in its own lengths. They stand about twice as far away.</summary>
    const float Farthest = 1.3f;

    /// <summary>How far an arrow may lie beside the enemies' way, in its own lengths. Further off it would show another side, and is hidden.</summary>
    const float Widest = 4;

    /// <summary>The ground that stays free between an arrow and the edges of the picture, in units of the screen.</summary>
    const float Margin = 8;

    /// <summary>The cosine of the widest angle between an arrow and the way from its own place to those whom it warns.</summary>
    const float Ahead = 0.5f;

    /// <summary>How long an arrow takes to appear, how far it comes along meanwhile, in world units, and how quickly it makes room for others.</summary>
    const float Seconds = 0.6f, ComesFrom = 0.6f, Haste = 8;

    /// <summary>The seconds after which the arrows look for room again although the map was not moved: troops are placed, and panels open.</summary>
    const float Again = 0.15f;

    readonly BoardLogic board;
    readonly BaseUI screen;
    readonly List<Arrow> arrows = [];
    (Vector3, float) seenFrom;
    float age, lastLook = float.MinValue;

    /// <param name="screen">The screen of the battle, which knows what else is shown.</param>
    public ApproachArrows(BoardLogic board, BaseUI screen)
    {
        (this.board, this.screen) = (board, screen);
        foreach (var approach in Approach.Of(board))
            if (World.Current.Create(Template, board.Object) is { } drawn) arrows.Add(new(approach, drawn));
    }

    public void Remove()
    {
        foreach (var arrow in arrows)
            if (arrow.Drawn.Alive()) arrow.Drawn.Destroy();
        arrows.Clear();
    }

    /// <summary>True when one of the arrows is at this point of the screen.</summary>
    public bool AreAt(Vector2 point) => World.Current.MainCamera?.ToGround(point) is { } ground
        && arrows.Exists(arrow => arrow.IsShown && Vector3.Distance(ground, arrow.Drawn.Place.Position) < HalfLength * arrow.Drawn.Place.LocalScale.X);

    /// <summary>Keeps the arrows in the picture and away from everybody. Called in each frame.</summary>
    public void Step()
    {
        if (arrows.Count == 0 || World.Current.MainCamera is not { } camera) return;
        var seconds = World.Current.Clock.FrameSeconds;
        age += seconds;
        var from = (camera.Place.Position, camera.FieldOfView);
        if (from != seenFrom || age - lastLook > Again)
        {
            (seenFrom, lastLook) = (from, age);
            FindRoom(camera);
        }
        foreach (var arrow in arrows) arrow.Draw(camera, Ease.SineOut.At(age / Seconds), 1 - MathF.Exp(-Haste * seconds));
    }

    void FindRoom(Camera camera)
    {
        // The tile under the pointer is left out, or an arrow would flee from it.
        List<Shown> taken =
        [
            .. screen.Shown.Where(static shown => shown.Rank is Rank.Reading or Rank.Lesson or Rank.Units),
            .. PlacesThatMatter().Select(static tile => new Shown(ScreenArea.OnBoard(tile.Object, (0.9f, 0.75f, 0.75f)), Rank.Units)),
        ];
        var picture = Room.BetweenBars();
        Vector3[] seen = [.. Approach.Own(board).Where(tile => picture.Covers(ScreenArea.OnBoard(tile.Object, (0.5f, 0.5f, 0.5f))) > 0).Select(static tile => tile.Place.Position)];
        foreach (var arrow in arrows)
            if (arrow.FindRoom(camera, taken, seen) is { } area) taken.Add(new(area, Rank.Units));
    }

    /// <summary>The places for troops, all buildings, and the places of the objectives.</summary>
    IEnumerable<BoardTileLogic> PlacesThatMatter()
    {
        var buildings = PieceManager.mInstance!.Pieces.Values.SelectMany(static units => units).Where(static unit => unit.isBuildPiece()).Select(static unit => unit.mBoardTileLogic);
        var named = board.PlacesOfMainTasks().Concat(board.mBoardData.mBranchTask.SelectMany(board.PlacesOf));
        return (board.Deployment?.Places ?? []).Concat(named).Concat(buildings.OfType<BoardTileLogic>()).Distinct();
    }

    sealed class Arrow
    {
        readonly Approach approach;
        readonly float size;
        readonly ThingView picture;
        readonly SpriteView sign;

        /// <summary>How far the arrow has to move aside on the screen, and how far it has moved.</summary>
        Vector2 aside, moved;

        /// <summary>How much of the arrow is visible after it was shown or hidden, from 0 to 1.</summary>
        float clear;

        public Arrow(Approach approach, SceneObject drawn)
        {
            (this.approach, Drawn, size) = (approach, drawn, Smallest + Growth * approach.Share);
            (picture, sign) = (drawn.Get<ThingView>("arrow"), drawn.Get<SpriteView>("sign"));
            picture.Object.Place.LocalTurn = new(90, 0, MathF.Atan2(approach.Heading.Z, approach.Heading.X) * (180 / MathF.PI));
            sign.Object.Active = approach.Arm != null;
            // The head of the arrow is its widest part.
            sign.Object.Place.LocalPosition = approach.Heading * Head;
            if (approach.Arm is { } arm) sign.Sprite = Array.Find(TroopCell.Classes, known => known.Class == arm).Icon;
        }

        public SceneObject Drawn { get; }
        public bool IsShown { get; private set; }

        /// <param name="seen">Where the player's troops are in the picture, or can be placed there.</param>
        /// <returns>The part of the screen that the arrow will cover; null if it is hidden.</returns>
        public ScreenArea? FindRoom(Camera camera, IReadOnlyCollection<Shown> taken, Vector3[] seen)
        {
            var (way, within, wasShown) = (Usual(camera), Room.BetweenBars(Margin), IsShown);
            var (own, length, along) = (way.Within(within), MathF.Max(way.Size.X, way.Size.Y), Vector2.Normalize(new(approach.Heading.X, approach.Heading.Z)));
            var leads = Array.Exists(seen, place => Vector3.Dot(Vector3.Normalize(place - approach.Place.Place.Position), approach.Heading) > Ahead);
            ScreenArea[] places = leads ? [.. Room.From(own).Select(place => place.Within(within)).Where(place => IsOnTheWay(place) && IsOnItsGround(place)).OrderBy(Detour)] : [];
            IsShown = places.Length > 0;
            if (!IsShown) return null;
            var best = places[Room.Best(places, taken)];
            aside = best.Middle - own.Middle;
            if (!wasShown) moved = aside;
            return best;

            // Further on, the arrow would lie behind the player's troops, and everybody would turn his back to the enemy.
            bool IsOnTheWay(ScreenArea place) => Vector2.Dot(place.Middle - own.Middle, along) < Farthest * length && Across(place.Middle - way.Middle) < Widest * length;

            // Ships do not come over land, nor soldiers over the sea.
            bool IsOnItsGround(ScreenArea place) => approach.Place.mBoardLogic.TileAt(place.Middle) is not { } tile || tile.IsSea() == approach.Place.IsSea();

            // Beside the enemies' way it would show another one, so it rather lies further back.
            float Detour(ScreenArea place) => MathF.Abs(Vector2.Dot(place.Middle - own.Middle, along)) + Beside * Across(place.Middle - own.Middle);

            float Across(Vector2 way) => MathF.Abs(way.X * along.Y - way.Y * along.X);
        }

        /// <param name="part">How much of the arrow has appeared, from 0 to 1.</param>
        /// <param name="step">The part of its way aside that it moves in this frame.</param>
        public void Draw(Camera camera, float part, float step)
        {
            moved = Vector2.Lerp(moved, aside, step);
            clear = float.Lerp(clear, IsShown ? 1 : 0, step);
            var within = Room.BetweenBars(Margin);
            if (camera.ToGround(Usual(camera).Within(within).Moved(moved).Within(within).Middle) is not { } place) return;
            Drawn.Place.Position = place - approach.Heading * ComesFrom * (1 - part);
            Drawn.Place.LocalScale = Vector3.One * SizeIn(camera);
            picture.Alpha = sign.Alpha = part * clear;
        }

        /// <summary>The part of the screen that the arrow covers at its own place, which may be out of the picture.</summary>
        ScreenArea Usual(Camera camera)
        {
            var (middle, heading, scale) = (approach.Place.Place.Position, approach.Heading, SizeIn(camera));
            var right = scale * (HalfLength * MathF.Abs(heading.X) + HalfWidth * MathF.Abs(heading.Z));
            var far = scale * (HalfLength * MathF.Abs(heading.Z) + HalfWidth * MathF.Abs(heading.X));
            var (at, beside, behind) = (camera.ToScreen(middle), camera.ToScreen(middle + new Vector3(right, 0, 0)), camera.ToScreen(middle + new Vector3(0, 0, far)));
            return ScreenArea.Around(new(at.X, at.Y), 2 * new Vector2(beside.X - at.X, behind.Y - at.Y));
        }

        float SizeIn(Camera camera)
        {
            var middle = approach.Place.Place.Position;
            var length = camera.ToScreen(middle + new Vector3(HalfLength, 0, 0)).X - camera.ToScreen(middle - new Vector3(HalfLength, 0, 0)).X;
            return length > 0 ? size * Math.Max(1, LeastLength / length) : size;
        }
    }
}
