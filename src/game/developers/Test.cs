using System.Text;

/// <summary>
/// Copies the backup of one account to another. Debug builds open it with "--view Test"; players' builds do not have it. The army of the backup takes the place of
/// the one on this computer, and belongs to the new account from then on.
/// </summary>
public sealed class Test : Component
{
    const string Panel = """
        <object>
          <Test/>
          <object name="Canvas"><Canvas/>
            <object name="Panel" anchor="fill"><Image colour="#000000A0"/>
              <object name="bg" size="560 300"><Image sprite="panel-walnut"/>
                <object name="Old_id" anchor="center top" at="0 -36" size="480 48"><Image sprite="input-field"/><TextInput/>
                  <object name="Text" anchor="fill" margin="14 0 14 0"><Text role="reading" lines="1" touch="false"/></object>
                  <object name="Placeholder" anchor="fill" margin="14 0 14 0"><Text role="reading" lines="1" touch="false" content="from account"/></object>
                </object>
                <object name="New_id" anchor="center top" at="0 -100" size="480 48"><Image sprite="input-field"/><TextInput/>
                  <object name="Text" anchor="fill" margin="14 0 14 0"><Text role="reading" lines="1" touch="false"/></object>
                  <object name="Placeholder" anchor="fill" margin="14 0 14 0"><Text role="reading" lines="1" touch="false" content="to account"/></object>
                </object>
                <use template="Prefabs/parts/button_primary" name="Button" anchor="center bottom" at="0 36"><object name="Text"><Text content="Copy"/></object></use>
              </object>
            </object>
          </object>
        </object>
        """;

    const string Game = "com.ostrel.game.2021", AccountType = "GameCenter";

    [Control("Canvas/Panel/bg/Old_id")] TextInput oldId = null!;
    [Control("Canvas/Panel/bg/New_id")] TextInput newId = null!;
    [Control("Canvas/Panel/bg/Button")] Button copy = null!;

    static string DownloadUrl => ServiceAddresses.Backup + BackupProtocol.Download;
    static string UploadUrl => ServiceAddresses.Backup + BackupProtocol.Upload;

    public static void Open()
    {
        var world = World.Current;
        world.Create(TemplateReader.Read("Test", "Test.cs", new MemoryStream(Encoding.UTF8.GetBytes(Panel)), world.Resources.Template));
    }

    protected override void StartStep()
    {
        Object.GetBelow<Canvas>()!.Order = UIManager.m_maxCanvasSortLayer++;
        copy.Click.Add(Download);
    }

    void Download()
    {
        if (ServiceAddresses.Backup.Length == 0)
        {
            Tell("settings/services.xml names no backup service.");
            return;
        }
        mobileMethd.showProgress(Msg.getMsgByKey("key_loading"));
        Run(HttpUtils.DownLoadFile(DownloadUrl, new Dictionary<string, string>
        {
            ["platom"] = "IOS",
            ["accountType"] = AccountType,
            ["accountid"] = oldId.Value,
            ["game"] = Game,
        }, Downloaded));
    }

    void Downloaded(int state, byte[]? data, string message)
    {
        mobileMethd.DisProgress();
        if (state != 1)
        {
            Tell(message);
            return;
        }
        try
        {
            var save = BackupPayload.Read(data!).Save;
            World.Current.Log.Info("len:" + save.Length);
            PlayerData.loadFromBackup(save);
            PlayerData.accountId = newId.Value;
            PlayerData.saveToFile();
            Upload(PlayerData.ToImage());
        }
        catch (InvalidDataException exception)
        {
            Tell(exception.Message);
        }
    }

    void Upload(byte[] save)
    {
        var preferences = World.Current.Preferences;
        var account = newId.Value;
        var digest = BackupProtocol.DigestOf(account, Game);
        mobileMethd.showProgress(Msg.getMsgByKey("key_loading"));
        Run(HttpUtils.uploadFile(UploadUrl, new Dictionary<string, string>
        {
            ["accountType"] = AccountType,
            ["accountid"] = account,
            ["game"] = Game,
            ["platom"] = "Ios",
            ["md5"] = digest,
            ["playerName"] = preferences.Get("account_name", ""),
            ["playTime"] = NumberText.Of((long)PlayerData.m_playTime),
            ["appversion"] = World.Current.Host.Version,
        }, new BackupPayload(save, "version," + preferences.Get("version", "")).ToBytes(), digest + ".dat", Uploaded));
    }

    static void Uploaded(int state, byte[]? data, string message)
    {
        mobileMethd.DisProgress();
        Tell(state == 1 && message.Contains(BackupProtocol.Stored) ? "The backup was copied." : message);
    }

    static void Tell(string text) => mobileMethd.showMobileToast(text);
}
