/// <summary>
/// The registration under the player's real name, which one country demands on phones. No desktop needs it, so no button leads here. Name and number are
/// checked and not stored; the game only remembers that the player has registered.
/// </summary>
public sealed partial class ui_changLanguage
{
    const string RealNameForm = "Prefabs/account/real_name";
    const float SlideSeconds = 0.5f;
    const int Adult = 18;

    /// <summary>The regions of the country, as the first two digits of an identity number.</summary>
    static readonly HashSet<int> regions =
    [
        11, 12, 13, 14, 15, 21, 22, 23, 31, 32, 33, 34, 35, 36, 37, 41, 42, 43, 44, 45, 46, 50, 51, 52, 53, 54, 61, 62, 63, 64, 65, 71, 81, 82, 91,
    ];

    SceneObject? mSmrz;
    bool mIsInSmrzPanelAnima;

    SceneObject mSmrzPanel => mSmrz!.Find("smrzPanel")!;
    SceneObject mSmrzSuccessPanel => mSmrz!.Find("smrzSuccessPanel")!;

    bool IsRegistering => mSmrz is { Active: true };

    /// <summary>Opens the registration, unless the player has registered already.</summary>
    public void keySmrz()
    {
        if (mIsInSmrzPanelAnima) return;
        if (PlayerData.mIsHadSmrz != 0)
        {
            Toast(Msg.getMsgByKey("key_SMRZ_hadCross"));
            return;
        }
        if (mSmrz == null)
        {
            mSmrz = World.Current.Create(RealNameForm, Object.Find("Canvas/Panel"))!;
            mSmrzPanel.Get<Button>("btn_confirm").Click.Add(keyGoSmrz);
            mSmrzPanel.Get<Button>("btn_close").Click.Add(() => showSmrzPanel(false));
            mSmrzSuccessPanel.Get<Button>("btn_close").Click.Add(() => showSmrzNonagePanel(false));
        }
        showSmrzPanel(true);
    }

    void keyGoSmrz()
    {
        if (PlayerData.mIsHadSmrz == 1) return;
        var (name, number) = (mSmrzPanel.Get<TextInput>("InputField_xm"), mSmrzPanel.Get<TextInput>("InputField_sfz"));
        if (!checkSmrzName(name.Value) || !checkSfz(number.Value))
        {
            Toast(Msg.getMsgByKey("key_SMRZ_Error"));
            return;
        }
        if (checkNonage(number.Value))
        {
            showSmrzNonagePanel(true);
            return;
        }
        name.Value = number.Value = "";
        mSmrz!.Active = false;
        Toast(Msg.getMsgByKey("key_SMRZ_cross"));
        PlayerData.mIsHadSmrz = 1;
        PlayerData.saveToFile();
    }

    /// <summary>True for a real name: two to six Chinese characters or points between its parts.</summary>
    public static bool checkSmrzName(string text) => text.Length is >= 2 and <= 6 && text.All(static letter => letter is >= '\u4E00' and <= '\u9FA5' or '\u00B7');

    /// <summary>True for a valid identity number: a region, a date of birth, a serial number, and a check digit.</summary>
    public static bool checkSfz(string text)
    {
        if (text.Length != 18 || !text[..17].All(char.IsAsciiDigit) || !(char.IsAsciiDigit(text[17]) || text[17] is 'x' or 'X')) return false;
        if (!regions.Contains(Whole(text[..2]))) return false;
        if (!DateTime.TryParseExact(text[6..14], "yyyyMMdd", System.Globalization.CultureInfo.InvariantCulture, System.Globalization.DateTimeStyles.None, out _)) return false;
        var sum = 0;
        foreach (var letter in text) sum = (sum * 2 + (char.IsAsciiDigit(letter) ? letter - '0' : 10)) % 11;
        return sum == 1;
    }

    /// <summary>True for players below 18. Only the year of birth is compared.</summary>
    public static bool checkNonage(string number) => World.Current.Clock.Now.Year - Whole(number[6..10]) < Adult;

    static int Whole(string digits) => int.Parse(digits, System.Globalization.CultureInfo.InvariantCulture);

    void showSmrzPanel(bool show)
    {
        if (mIsInSmrzPanelAnima) return;
        mIsInSmrzPanelAnima = true;
        mSmrz!.Active = true;
        Slide(mSmrzPanel, show, () =>
        {
            mIsInSmrzPanelAnima = false;
            mSmrz.Active = show;
        });
    }

    void showSmrzNonagePanel(bool show) => Slide(mSmrzSuccessPanel, show, static () => { });

    static void Slide(SceneObject panel, bool show, Action then)
    {
        var way = World.Current.Screen.Height * 2 / 3;
        panel.FinishTweens();
        panel.Active = true;
        if (show) panel.Place.LocalPosition += new Vector3(0, way, 0);
        panel.Tween(SlideSeconds).LocalYBy(show ? -way : way).Then(() =>
        {
            if (!show)
            {
                panel.Place.LocalPosition -= new Vector3(0, way, 0);
                panel.Active = false;
            }
            then();
        });
    }
}
