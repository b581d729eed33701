/// <summary>Numbers and words that rise from a unit when it is hit.</summary>
public sealed partial class PiecesLogic
{
    const string Digits = "UI/common/battle_c/effect_";

    /// <summary>The number of the minus sign in a picture of digits. It comes after the ten digits.</summary>
    const int Sign = 10;

    /// <summary>The distance from the middle of the tile, so that numbers cover neither the figures nor their bars.</summary>
    const float AboveHeads = 0.8f;

    /// <summary>How long a number or a word rises from a unit, in seconds.</summary>
    const float RisingSeconds = 1;

    public void showDamage(int damage, PiecesLogic? dealer, bool isCritical, bool isKill)
    {
        if (damage <= 0 || !IsWatched) return;
        Gestures.Shrink(dealer);
        if (isKill)
        {
            showSlay();
            return;
        }
        // The colour of the digits shows which kind of unit has the upper hand.
        var suppression = dealer?.getSuppressData(getPieceType()) ?? 1;
        var (sheet, scale) = isCritical ? ("1", 1.2f) : suppression > 1 ? ("4", 1.2f) : suppression < 1 ? ("2", 0.8f) : ("3", 1f);
        if (World.Current.Create("Prefabs/damage") is not { } number || number.Find("txt") is not { } first) return;
        if (number.Get<SpriteView>() is { } splash) splash.Enabled = isCritical;
        number.Place.LocalScale = new(scale);
        number.Place.Position = Place.Position + new Vector3(0, 0, AboveHeads);
        WriteDigits(number, first, Digits + sheet, damage);
        Rise(number, 0.4f);
    }

    static void WriteDigits(SceneObject number, SceneObject first, string sheet, int value)
    {
        const float pixelsPerUnit = 100;
        var resources = World.Current.Resources;
        var digits = NumberText.Of(value);
        var before = Width($"{sheet}/{Sign}");
        // The whole number is centred above the unit.
        var at = first.Place.LocalPosition with { X = -digits.Sum(digit => Width($"{sheet}/{digit}")) / 2 };
        first.Place.LocalPosition = at;
        first.Get<SpriteView>()!.Sprite = $"{sheet}/{Sign}";
        foreach (var digit in digits)
        {
            var name = $"{sheet}/{digit}";
            var width = Width(name);
            at.X += (before + width) / 2;
            before = width;
            var copy = World.Current.Copy(first, number);
            copy.Place.LocalPosition = at;
            copy.Get<SpriteView>()!.Sprite = name;
        }

        float Width(string sprite) => (resources.Sprite(sprite)?.Width ?? 0) / pixelsPerUnit;
    }

    public void showMiss() => ShowWord(Msg.getMsgByKey("key_miss"));

    /// <summary>Tells the player that the unit's move has ended in an ambush.</summary>
    public void showAmbushed() => ShowWord(Msg.getMsgByKey("key_ambush"), AboveHeads);

    /// <summary>Tells the player why the unit leaves the field.</summary>
    internal void ShowGivingUp()
    {
        if (IsSeenByPlayer) ShowWord(Msg.getMsgByKey("key_givesUp"), AboveHeads);
    }

    public void showSlay() => ShowWord(Msg.getMsgByKey("key_slay"));

    /// <summary>Says above a tile why a click on it did nothing for this unit. Where the words would cover a unit, only the line below the board says it.</summary>
    internal void SayWhyNot(string words, BoardTileLogic clicked)
    {
        var area = ScreenArea.OnBoard(clicked.Object, (Side: 2.4f, Above: 2.4f, Below: 0));
        var isFree = mBoardLogic.mDicBoard.Values.All(tile => tile.SeenTop == null || tile.Place.Position - clicked.Place.Position is not { X: > -2.5f and < 2.5f, Z: > 0.5f and < 2.2f });
        if (isFree && area == area.Within(Room.BetweenBars())) ShowWord(words, 1.4f, way: 0.25f, clicked.Place.Position);
    }

    /// <param name="above">How far above the unit the word begins. A damage number may rise at the same time.</param>
    /// <param name="place">Where the word appears; null for the unit's own place.</param>
    void ShowWord(string words, float above = AboveHeads / 2, float way = 1, Vector3? place = null)
    {
        if (!IsWatched || World.Current.Create("Prefabs/effect_slay") is not { } word) return;
        word.Place.Position = (place ?? Place.Position) + new Vector3(0, 0, above);
        if (word.Find("text")?.Get<WorldText>() is { } text) (text.Content, text.Layer, text.Order) = (words, "Effect", 100);
        word.Place.LocalScale = Vector3.Zero;
        word.Tween(0.3f).Scale(1);
        Rise(word, way);
    }

    void Rise(SceneObject shown, float way)
    {
        shown.Tween(RisingSeconds).PositionBy(new(0, 0, way));
        shown.Destroy(RisingSeconds);
        mBoardLogic.NumbersFade = World.Current.Clock.Time + RisingSeconds;
    }

    /// <summary>Shows a text that rises from the unit after a delay.</summary>
    /// <param name="image">The path of a picture beside the text, or empty.</param>
    /// <param name="size">The size of the text; 1 is the size of a title.</param>
    public void showToastText(string message, Colour colour, float delay, float riseTime, string image, float size = 1)
    {
        var toast = World.Current.New("msg_txt");
        toast.Place.Position = Place.Position + new Vector3(0, 0, 0.5f);
        toast.Place.LocalTurn = new(ConstantData.Camera_RotateX, 0, 0);
        var text = toast.Add<WorldText>();
        (text.Content, text.Colour, text.Bold, text.Plated, text.Layer, text.Order) = (message, colour, true, true, "UI", 100);
        text.CharacterSize *= size;
        if (image.Length > 0)
        {
            var picture = World.Current.New("msg_img", toast);
            picture.Place.LocalPosition = new(message.Length > 0 ? -0.7f : 0, 0, 0);
            var sprite = picture.Add<SpriteView>();
            (sprite.Sprite, sprite.Layer) = (image, "UI");
        }
        if (delay > 0)
        {
            toast.Place.LocalScale = Vector3.Zero;
            toast.Tween(0.01f).Scale(1).Delay(delay);
        }
        toast.Tween(riseTime).LocalZBy(1).Delay(delay);
        toast.Destroy(delay + 1);
    }
}
