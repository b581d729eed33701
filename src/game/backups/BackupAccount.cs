/// <summary>The account under which this computer stores its backups. The id is the account's only key, so it is shown to its owner and never written into a log.</summary>
/// <param name="Type">The name of the service that knows the player.</param>
public sealed record BackupAccount(string Type, string Id, string Name)
{
    /// <summary>The type of all accounts that the game itself makes, because a desktop has no service that knows its players.</summary>
    public const string Local = "GameCenter";

    const string TypeKey = "account_type", IdKey = "account_id", NewIdKey = "account_id_new", NameKey = "account_name";

    static Preferences Preferences => World.Current.Preferences;

    /// <summary>The account that is signed in on this computer; null if there is none.</summary>
    public static BackupAccount? Current
    {
        get
        {
            var account = new BackupAccount(Preferences.Get(TypeKey, ""), Preferences.Get(IdKey, ""), Preferences.Get(NameKey, ""));
            return account.Type.Length == 0 || account.Id.Length == 0 || account.Name.Length == 0 ? null : account;
        }
    }

    /// <summary>The beginning of the names of this account's backups. It tells the account apart from others, but is no key to it.</summary>
    public string Place => BackupStore.PlaceOf(Type, Id, World.Current.Host.PackageName);

    /// <summary>Makes an account for a player who has never had a backup.</summary>
    public static BackupAccount New(string name) => new(Local, TypedCode.New(), name);

    /// <summary>Signs this account in: this computer stores its backups under it from now on. The army itself keeps the first account under which it was stored.</summary>
    public void SignIn()
    {
        if (!PlayerData.HasAccount)
        {
            PlayerData.accountId = Id;
            PlayerData.saveToFile();
        }
        Preferences.Set(IdKey, Id);
        Preferences.Set(NewIdKey, Id);
        Preferences.Set(TypeKey, Type);
        Preferences.Set(NameKey, Name);
        Preferences.Save();
    }

    /// <summary>Signs the account out on this computer. Its backups stay.</summary>
    public static void Forget()
    {
        Preferences.Set(IdKey, "");
        Preferences.Set(TypeKey, "");
        Preferences.Set(NameKey, "");
        Preferences.Save();
    }

    /// <summary>Signs out accounts of a social network, once. Older versions of the game used them, but no backups exist under them here.</summary>
    public static void LeaveOldNetwork()
    {
        if (Preferences.Get(TypeKey, "") != "facebook" || PlayerData.isLoginWithGooglePlay) return;
        PlayerData.isLoginWithGooglePlay = true;
        Preferences.Set(IdKey, "");
    }
}
