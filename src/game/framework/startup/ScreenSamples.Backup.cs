using System.Text;

static partial class ScreenSamples
{
    static readonly BackupAccount marcus = new(BackupAccount.Local, "K7QM3XRA9DTH", "Marcus");

    /// <summary>A backup of this army that nobody made, from a service that stores nothing.</summary>
    static void FillBackup(ui_backupView backup, string form)
    {
        var (save, playTime) = (PlayerData.ToImage(), PlayerData.m_playTime);
        var ahead = form switch { "Behind" => -2580, "Same" or "Restored" => 0, _ => 11640 };
        if (form == "Parted")
        {
            PlayerData.m_playTime -= 2580;
            Parting.Note(marcus);
            PlayerData.m_playTime = playTime;
        }
        if (form != "Behind") PlayerData.m_playTime += ahead;
        else save = PlayerData.LookInto(save, () =>
        {
            PlayerData.m_playTime = playTime -= ahead;
            return PlayerData.ToImage();
        });
        var facts = new BackupFacts((int)playTime, new DateTimeOffset(World.Current.Clock.Now).AddDays(ahead > 0 ? -3 : 0));
        World.Current.OwnService = request => form == "Failed" ? new(0, [], "", false)
            : request.Path == BackupProtocol.Download ? new(200, new BackupPayload(save, "version,").ToBytes(), "", HasLength: true)
            : new(200, Encoding.UTF8.GetBytes(form == "First" ? BackupProtocol.None : BackupProtocol.Tell(facts)), "", HasLength: true);
        if (form != "SignedOut") backup.SetSample(marcus, form == "Restored");
    }
}
