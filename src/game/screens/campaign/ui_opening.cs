/// <summary>
/// The opening of the game. Above the maps of the campaign it tells of the twelve map rolls, one for each chapter, and who reads them. A new player sees it
/// once. A click leads on to the next map.
/// </summary>
public sealed class ui_opening : BaseUI
{
    const string SeenKey = "openingSeen";
    const float SceneSeconds = 6.4f, FadeSeconds = 0.5f, FirstPause = 0.6f;

    /// <summary>A unit that moves over the map: its kind, where it begins and ends, and its animation.</summary>
    sealed record Actor(int Unit, string Side, Vector2 From, Vector2 To, string Clip, float Size = 62, bool Mirror = false);

    /// <param name="From">The point of the map that is in the middle of the picture at the beginning, and at the end.</param>
    sealed record Scene(int Map, Vector2 From, Vector2 To, float ZoomFrom, float ZoomTo, string Words, params Actor[] Actors);

    static readonly Scene[] scenes =
    [
        new(2, new(-120, 0), new(60, 20), 1.05f, 1.16f, "key_opening1"),
        new(1, new(-160, -10), new(-130, 0), 1.35f, 1.6f, "key_opening2",
            new(1001, "red", new(-196, -8), new(-196, -8), "standby3"), new(1001, "red", new(-206, -42), new(-206, -42), "attack3"),
            new(1041, "gold", new(-20, 4), new(-112, -2), "move3", Mirror: true), new(1041, "gold", new(20, -26), new(-98, -34), "move3", Mirror: true),
            new(1541, "gold", new(40, 18), new(-60, 26), "move3", Mirror: true), new(1041, "gold", new(90, -8), new(-20, -18), "move3", Mirror: true)),
        new(7, new(-250, 250), new(0, 270), 1.35f, 1.35f, "key_opening3",
            new(2542, "purple", new(-300, 300), new(60, 385), "move3", 92), new(2542, "purple", new(-400, 290), new(-60, 360), "move3", 92),
            new(2541, "purple", new(-470, 270), new(-150, 330), "move3", 76)),
        new(12, new(-40, 0), new(0, 0), 1.5f, 1.06f, "key_opening4"),
    ];

    [Control("Canvas/Panel/bg/maps")] SceneObject maps = null!;
    [Control("Canvas/Panel/bg/turn")] ChapterTurn turn = null!;
    [Control("Canvas/Panel/bg/words")] FadeGroup words = null!;
    [Control("Canvas/Panel/bg/words/Text")] Text text = null!;

    /// <summary>The button that ends the tale. It appears together with the first map.</summary>
    [Control("Canvas/Panel/bg/skeleskip")] SceneObject skip = null!;

    /// <summary>True when the player has clicked because he has read the words.</summary>
    bool isRead;

    /// <summary>True when a new player has not yet seen the opening.</summary>
    public static bool IsDue => World.Current.Preferences.Get(SeenKey) == 0 && PlayerData.mIsNewPlayer && UIManager.hasView(View_Id.ui_opening);

    [Outside] public static ui_opening? showView(View_Id id = View_Id.ui_opening) => UIManager.loadView(id) as ui_opening;

    protected override void StartStep()
    {
        base.StartStep();
        World.Current.Preferences.Set(SeenKey, 1);
        World.Current.Preferences.Save();
        AudioManager.playMusic(AudioManager.m_defaultPlayer, MusicChoice.OpeningTale);
        SetExitFunc(keySkip);
        words.Alpha = 0;
        World.Current.PreparePictures([PictureOf(scenes[0])], () =>
        {
            if (this.Alive() && !IsFadingOut) Run(Tell());
        });
    }

    static string PictureOf(Scene scene) => GameConfigData.mChapterData[scene.Map].mMap;

    protected override void FrameStep()
    {
        if (IsFocusView && (World.Current.Input.KeyDown(Key.Enter) || World.Current.Input.KeyDown(Key.Space))) keyNext();
    }

    IEnumerator<Wait> Tell()
    {
        yield return Wait.Seconds(FirstPause);
        SceneObject? shown = null;
        foreach (var (place, scene) in scenes.Index())
        {
            shown = Unroll(scene, shown);
            skip.Active = true;
            text.Content = Msg.getMsgByKey(scene.Words);
            words.Tween(FadeSeconds).Delay(FadeSeconds).Alpha(1);
            isRead = false;
            var end = World.Current.Clock.Time + SceneSeconds - FadeSeconds;
            // Only a kept picture is still there when its turn comes: others are freed after three seconds in which nobody sees them. This map was
            // kept until now, so it must be seen before the next one takes its place.
            yield return Wait.Frame;
            if (place + 1 < scenes.Length) World.Current.KeepPicture(PictureOf(scenes[place + 1]));
            yield return Wait.Until(() => isRead || World.Current.Clock.Time >= end);
            words.Tween(FadeSeconds).Alpha(0);
            yield return Wait.Seconds(FadeSeconds);
        }
        End();
    }

    SceneObject Unroll(Scene scene, SceneObject? before)
    {
        var map = World.Current.New("map", maps);
        var image = map.Add<Image>();
        (image.Sprite, image.Touch) = (PictureOf(scene), false);
        image.SetOwnSize();
        map.Place.LocalScale = new(scene.ZoomFrom, scene.ZoomFrom, 1);
        map.Place.LocalPosition = new(-scene.From * scene.ZoomFrom, 0);
        map.Tween(SceneSeconds + 1, Ease.SineInOut).Scale(new Vector3(scene.ZoomTo, scene.ZoomTo, 1)).LocalPosition(new(-scene.To * scene.ZoomTo, 0));
        foreach (var actor in scene.Actors) Enter(map, actor);
        if (before == null)
        {
            image.Alpha = 0;
            map.Tween(FadeSeconds).Alpha(1);
        }
        else
        {
            turn.Play(before, forward: true);
            before.Destroy();
        }
        return map;
    }

    static void Enter(SceneObject map, Actor actor)
    {
        var place = World.Current.New("actor", map);
        place.AddBox().Size = new(actor.Size * 1.5f, actor.Size);
        var figure = place.Add<FigureGraphic>();
        (figure.Side, figure.Troop, figure.Mirror, figure.Squad, figure.Touch) = (actor.Side, actor.Unit, actor.Mirror, true, false);
        figure.Player.Play(actor.Clip, loop: true);
        place.Place.LocalPosition = new(actor.From, 0);
        place.Tween(SceneSeconds).LocalPosition(new(actor.To, 0));
    }

    public void keyNext() => isRead |= !World.Current.Input.IsAgain;

    public void keySkip()
    {
        if (IsFadingOut) return;
        AudioManager.playAudio("click_button");
        End();
    }

    void End()
    {
        if (IsFadingOut) return;
        // One Escape too many would ask whether to leave the game.
        World.Current.Input.MeansWords = true;
        UIManager.loadViewWithFade(View_Id.ui_campSelect, View_Id.None, this, FadeSeconds);
    }
}
