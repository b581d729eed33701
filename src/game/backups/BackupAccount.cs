/// <summary>Under whom this computer keeps its backups. The id is the account's only key, so it is shown to its owner and written into no log.</summary>
/// <param name="Type">The service that knows the player.</param>
public sealed record BackupAccount(string Type, string Id, string Name)
{
    /// <summary>The desktop has no such service, so the game keeps its own players.</summary>
    public const string Local = "GameCenter";

    const string TypeKey = "account_type", IdKey = "account_id", NewIdKey = "account_id_new", NameKey = "account_name";

    static Preferences Preferences => World.Current.Preferences;

    /// <summary>Who is signed in.</summary>
    public static BackupAccount? Current
    {
        get
        {
            var account = new BackupAccount(Preferences.Get(TypeKey, ""), Preferences.Get(IdKey, ""), Preferences.Get(NameKey, ""));
            return account.Type.Length == 0 || account.Id.Length == 0 || account.Name.Length == 0 ? null : account;
        }
    }

    /// <summary>Somebody who has never had a backup.</summary>
    public static BackupAccount New(string name) => new(Local, TypedCode.New(), name);

    /// <summary>From now on this computer keeps its backups under this account. The army belongs to the first that it was kept under.</summary>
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

    /// <summary>This computer forgets who was signed in. His backups stay.</summary>
    public static void Forget()
    {
        Preferences.Set(IdKey, "");
        Preferences.Set(TypeKey, "");
        Preferences.Set(NameKey, "");
        Preferences.Save();
    }

    /// <summary>Accounts of a network that older games knew have no backups here: once, whoever has one is signed out.</summary>
    public static void LeaveOldNetwork()
    {
        if (Preferences.Get(TypeKey, "") != "facebook" || PlayerData.isLoginWithGooglePlay) return;
        PlayerData.isLoginWithGooglePlay = true;
        Preferences.Set(IdKey, "");
    }
}
