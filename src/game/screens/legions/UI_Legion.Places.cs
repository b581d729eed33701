/// <summary>Putting generals and troops into the places of a legion. The lists for choosing them report the choice by broadcasts.</summary>
public sealed partial class UI_Legion
{
    void OpenGeneralPicker(LegionPositon pos)
    {
        AudioManager.playAudio("click_button");
        if (!RefuseWhileAway(list.Current)) UI_LegionGeneral.showDialog(new LegionPlace(list.Current, pos, Legion[pos]!.mGeneralId));
    }

    void OpenTroopPicker(LegionPositon pos)
    {
        AudioManager.playAudio("click_button");
        if (!RefuseWhileAway(list.Current)) ui_LegionTroop.showDialog(new LegionPlace(list.Current, pos, Legion[pos]!.mSpecialTroopId));
    }

    void PutGeneral(string name, DataBundle? data)
    {
        GoToBattleGeneral(LegionOf(data), PositionOf(data), data!.getValue("GeneralId", -1));
        Changed();
    }

    void PutTroop(string name, DataBundle? data)
    {
        GoToBattleTroop(LegionOf(data), PositionOf(data), data!.getValue("TroopId", -1));
        Changed();
    }

    void PutNoTroop(string name, DataBundle? data)
    {
        Legions.RemoveTroop(LegionOf(data), PositionOf(data));
        Changed();
    }

    static int LegionOf(DataBundle? data) => data!.getValue("LegionId", 0);
    static LegionPositon PositionOf(DataBundle? data) => data!.getValue("LegionPosition", LegionPositon.MainGeneralPos);

    static void GoToBattleGeneral(int legion, LegionPositon pos, int general) =>
        GoToBattle(legion, pos, general, Legions.getLegionInfoByGeneral, Legions.PlaceGeneral, static army => army.mGeneralId);

    static void GoToBattleTroop(int legion, LegionPositon pos, int troop) =>
        GoToBattle(legion, pos, troop, Legions.PlaceOfTroop, Legions.GoIntoBattleTroop, static army => army.mSpecialTroopId);

    /// <summary>Gives a general or a troop a place. Within a legion he changes places with whoever has it. His place in another legion becomes free.</summary>
    /// <param name="who">The general or the troop; -1 to leave the place empty.</param>
    static void GoToBattle(int legion, LegionPositon pos, int who, Func<int, ChangeLegionInfo> find, Action<int, LegionPositon, int> place, Func<ArmyData, int> whoIsIn)
    {
        if (who != -1 && find(who) is { LegionId: >= 0 } before)
        {
            // A legion in a saved battle keeps its generals and troops.
            if (Legions.JudgeLegionIsUsed(before.LegionId)) return;
            place(before.LegionId, before.Pos, before.LegionId == legion ? whoIsIn(Legions.GetLegionByIdx(legion)[pos]!) : -1);
        }
        place(legion, pos, who);
    }

    /// <summary>
    /// Fills all empty places with the best who are free: generals get troops that they lead well, and troops get the general who leads their kind best. A
    /// general with a skill for the whole legion goes to the middle first, because it works only there.
    /// </summary>
    void autoDeploy()
    {
        AudioManager.playAudio("click_button");
        var (legion, generals, troops) = (list.Current, new List<int>(), new List<int>());
        if (RefuseWhileAway(legion)) return;
        var isChanged = PutLegionSkill(legion);
        for (var pos = LegionPositon.MainGeneralPos; pos < LegionPositon.Max; pos++)
        {
            Legions.getAllGeneralNotInLegion(generals);
            Legions.getAllTroopNotInLegion(troops);
            if (generals.Count == 0 && (troops.Count == 0 || pos == LegionPositon.MainGeneralPos && !Legions.isDeployGeneral(legion, pos))) break;
            if (!Legions.isDeployTroop(legion, pos) && troops.Count > 0)
            {
                GoToBattleTroop(legion, pos, BestFor(Legions.GetLegionByIdx(legion)[pos]?.mGeneralId ?? -1, troops));
                isChanged = true;
            }
            if (!Legions.isDeployTroop(legion, pos) || Legions.isDeployGeneral(legion, pos) || generals.Count == 0) continue;
            GeneralManager.Instance.sortGenralLs(generals, Legions.getLegionTroopType(legion, pos));
            GoToBattleGeneral(legion, pos, generals[0]);
            isChanged = true;
        }
        if (isChanged) Changed();
        if (!Legions.GetLegionByIdx(legion).isFullLegion()) TellWhoLacks();
    }

    /// <summary>
    /// Puts the best free general with a skill for the whole legion into its middle. False if the place is taken, if there is no such general, or no troop for
    /// him.
    /// </summary>
    static bool PutLegionSkill(int legion)
    {
        const LegionPositon middle = LegionPositon.MainGeneralPos;
        var (generals, troops) = (new List<int>(), new List<int>());
        Legions.getAllGeneralNotInLegion(generals);
        Legions.getAllTroopNotInLegion(troops);
        if (Legions.isDeployGeneral(legion, middle) || !Legions.isDeployTroop(legion, middle) && troops.Count == 0) return false;
        var leader = generals.Select(GeneralManager.Instance.getGeneralById).OfType<General>().Where(static general => general.hasLegionSkill()).MaxBy(static general => general.Level);
        if (leader != null) GoToBattleGeneral(legion, middle, leader.m_idx);
        return leader != null;
    }

    /// <summary>Tells the player why some places are still empty, although somebody is free.</summary>
    void TellWhoLacks()
    {
        if (!Legions.IsAnybodyFree) return;
        var generals = new List<int>();
        Legions.getAllGeneralNotInLegion(generals);
        Toast(Msg.getMsgByKey(generals.Count > 0 ? "key_noTroopFree" : "key_noGeneralFree"));
    }

    /// <summary>True when the next battle of the campaign is a sea battle.</summary>
    bool isSeaNext;

    void LookAhead()
    {
        var next = PlayerData.getHighOpenLevel();
        if (GameConfigData.mLevelDatas.Values.SelectMany(static levels => levels).FirstOrDefault(level => level.mId == next) is { } level)
            FieldPicture.Read(level.mPrefab, file: null, record => isSeaNext = Outlook.Of(record).IsAtSea);
    }

    /// <summary>
    /// The best free troop for a general: the strongest of the kind that he leads best. Ships come last unless the next battle is at sea, and troops without
    /// strength come last of all.
    /// </summary>
    int BestFor(int general, List<int> troops)
    {
        SpecialTroopManager.Instance.sortTroopLs(troops);
        var leader = GeneralManager.Instance.getGeneralById(general);
        return troops.OrderBy(HasNoStrength).ThenBy(id => IsShip(RowOf(id)) != isSeaNext).ThenByDescending(id => leader?.getCoeByType(RowOf(id).mType) ?? 0).First();

        static bool HasNoStrength(int id) => SpecialTroopManager.Instance.getTroopData(id)!.getHpPercent() <= 0;
        static PiecesConfig RowOf(int id) => SpecialTroopManager.Instance.getTroopData(id)!.Row;
        static bool IsShip(PiecesConfig row) => TroopCell.ClassOf(row) == pieces_type.pieces_type_navy;
    }

    void AskToDisband()
    {
        AudioManager.playAudio("click_button");
        var legion = list.Current;
        if (RefuseWhileAway(legion) || MsgDialog.showDialog() is not { } question) return;
        question.m_showMessage = Msg.getMsgByKey("key_legion_disbandtip");
        (question.m_dialogType, question.m_yesDoesHarm) = (DialogType.ChooseChangePos, true);
        question.m_ClickYes = () =>
        {
            Legions.GetLegionByIdx(legion).RemoveAllTroopAndGeneral();
            Changed();
        };
    }
}
