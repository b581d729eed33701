using System.Text;

static partial class ScreenSamples
{
    static readonly BackupAccount marcus = new(BackupAccount.Local, "K7QM3XRA9DTH", "Marcus");

    /// <summary>Fills the backup screen with a sample. Its backup service is not real and stores nothing.</summary>
    static void FillBackup(ui_backupView backup, string form)
    {
        if (form != "First") ArmyMarks.Set();
        var save = PlayerData.ToImage();
        if (form is "Older" or "Parted" or "Strangers") save = PlayerData.LookInto(save, () => PlayedOn(745, 2580, isStranger: form == "Strangers"));
        if (form is "Newer" or "Parted") PlayedOn(310, 1140, isStranger: false);
        var facts = new BackupFacts((int)PlayerData.m_playTime, new DateTimeOffset(World.Current.Clock.Now).AddDays(-3));
        World.Current.OwnService = request => form == "Failed" ? new(0, [], "", false)
            : request.Path == BackupProtocol.Download ? new(200, new BackupPayload(save, "version,").ToBytes(), "", HasLength: true)
            : new(200, Encoding.UTF8.GetBytes(form is "First" or "Missing" ? BackupProtocol.None : BackupProtocol.Tell(facts)), "", HasLength: true);
        backup.SetSample(form == "SignedOut" ? null : marcus, form == "Kept" ? KeptSamples(save) : null);
    }

    /// <summary>Changes the present army as if it had won something, and returns its file.</summary>
    static byte[] PlayedOn(int silver, int seconds, bool isStranger)
    {
        Treasury.Give(RewardType.TYPE_MONEY, silver);
        PlayerData.m_playTime += seconds;
        if (isStranger) ArmyMarks.Forget();
        return PlayerData.ToImage();
    }

    /// <summary>Samples of three armies that were replaced by a backup: the present one, another one, and one from a later version of the game.</summary>
    static IReadOnlyList<ListedArmy> KeptSamples(byte[] save)
    {
        var now = World.Current.Clock.Source();
        var another = PlayerData.LookInto(save, static () => PlayedOn(745, 2580, isStranger: false));
        byte[] ofLaterGame = [5, .. "9.0.0"u8, .. save[6..]];
        return [Listed(now, save, KeptWhy.Here), Listed(now.AddDays(-1), another, KeptWhy.Backup), Listed(now.AddDays(-9), ofLaterGame, KeptWhy.Unknown)];

        static ListedArmy Listed(DateTimeOffset since, byte[] save, KeptWhy why) =>
            new(new(KeptArmy.NewName(since, why), since, why, save), Restore.WhyNot(save) == null ? SavedArmy.In(save, since.LocalDateTime) : null, []);
    }
}
