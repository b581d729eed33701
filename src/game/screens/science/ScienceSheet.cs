/// <summary>The sheet about a science: what it does and for which units, how their values change, and which sciences must come first.</summary>
public sealed class ScienceSheet : Component
{
    const int Rome = (int)CountryType.type_Rome, ThePlayer = -1;

    static readonly string[] numerals = ["I", "II", "III"];

    [Control("SelectIcon/icon")] Image icon = null!;
    [Control("SelectIcon/name")] Text title = null!;
    [Control("SelectIcon/kind")] Text kindName = null!;
    [Control("Describe")] Text describe = null!;
    [Control("kinds")] SceneObject kinds = null!;
    [Control("values")] SceneObject values = null!;
    [Control("lockTip")] SceneObject lockTip = null!;
    [Control("known")] SceneObject known = null!;
    [Control("UnlockBtn")] PriceButton unlock = null!;

    public PriceButton Unlock => unlock;

    /// <summary>Shown instead of the button when there is nothing left to buy in this science.</summary>
    public SceneObject Known => known;

    /// <summary>Called with a science that must come first, when the player clicks it.</summary>
    public Action<int>? Chosen { private get; set; }

    /// <summary>The player's units of a kind, one for each rank.</summary>
    static PiecesConfig[] RanksOf(pieces_type kind) => [.. GameConfigData.getPieceIdsByCountry(Rome).Select(static id => GameConfigData.mPiecesConfig[id])
        .Where(row => row.mType == kind).OrderBy(static row => row.mQualityRank).DistinctBy(static row => row.mQualityRank)];

    public static string NameOf(pieces_type kind) => RanksOf(kind) is [var first, ..] ? first.m_typeName : "";

    public void Show(ScienceData science)
    {
        icon.Sprite = "UI/common/science_c/" + science.m_icon;
        title.Content = science.m_name;
        kindName.Content = NameOf(science.m_piecesType);
        describe.Content = science.m_describ;
        ShowKinds(science);
        ShowWorth(science);
        ShowMissing(science);
    }

    /// <summary>Shows the units that this science helps. Ranks that cannot be recruited yet are dark.</summary>
    void ShowKinds(ScienceData science)
    {
        var ranks = RanksOf(science.m_piecesType);
        for (var i = 0; i < kinds.ChildCount; i++)
        {
            var cell = kinds.Child(i);
            cell.Active = i < ranks.Length;
            if (i >= ranks.Length) continue;
            var (row, isKnown) = (ranks[i], ScienceManager.IsUnlocked(ranks[i].mIdx));
            cell.Get<Text>("name").Content = row.mName;
            cell.Get<Text>("rank").Content = numerals[Math.Clamp(row.mQualityRank, 1, numerals.Length) - 1];
            cell.Find("Chosen")!.Active = science.m_type == ScienceType.type_piece && science.m_unlockPiecesRank == row.mQualityRank;
            var figure = cell.Get<FigureGraphic>("Likeness");
            figure.Colour = (isKnown ? Colour.White : new(0.45f, 0.45f, 0.45f)) with { A = figure.Alpha };
            TroopCell.Pose(figure, row, "troop3");
        }
    }

    /// <summary>Compares the best unit that the player can recruit now with what the science makes of it.</summary>
    void ShowWorth(ScienceData science)
    {
        values.DestroyChildren();
        var (ranks, isKnown) = (RanksOf(science.m_piecesType), ScienceManager.IsPlayerHasScience(science.m_id));
        if (ranks.Length == 0) return;
        var best = ranks.LastOrDefault(static row => ScienceManager.IsUnlocked(row.mIdx)) ?? ranks[0];
        var then = science.m_type == ScienceType.type_piece ? Array.Find(ranks, row => row.mQualityRank == science.m_unlockPiecesRank) ?? best : best;
        var now = isKnown ? then : best;
        ValueNow.ShowAll(values, now, 0, otherRow: then);
        if (science.m_type == ScienceType.type_upate_level)
        {
            var level = ScienceManager.getScienceLevelVal(science.m_piecesType);
            var canRise = UI_TechnologyPanel.getTechUnlockStateWitId(science.m_id) != UI_TechnologyPanel.unLockState.unLockState_unlocked;
            ValueNow.Add(values, ValueNow.RecruitLevel, NumberText.Of(level + 1), canRise ? NumberText.Of(level + 2) : null);
        }
        if (science.m_type != ScienceType.type_base || isKnown) return;
        switch (science.m_effectType)
        {
            case Effect_Attribut.Attribut_atkValue: Raise(ValueNow.Attack, SpecialTroop.getAtkOfConfigData(now, 0, ThePlayer)); break;
            case Effect_Attribut.Attribut_defValue: Raise(ValueNow.Defence, SpecialTroop.getDefOnConfig(now, 0, ThePlayer)); break;
            case Effect_Attribut.Attribut_addMaxHP: Raise(ValueNow.Strength, SpecialTroop.getHpOfConfigData(now, ThePlayer)); break;
        }

        void Raise(ValueNow.Power power, float value) =>
            ValueNow.Add(values, power, NumberText.Of(MathF.Ceiling(value)), NumberText.Of(MathF.Ceiling(value + science.m_attributeValue)));
    }

    /// <summary>Names the sciences that must come first. A click leads to one of them.</summary>
    void ShowMissing(ScienceData science)
    {
        var missing = science.m_preId.Where(static before => !ScienceManager.IsPlayerHasScience(before) && GameConfigData.mScienceData.ContainsKey(before)).ToArray();
        lockTip.Active = missing.Length > 0 && !ScienceManager.IsPlayerHasScience(science.m_id);
        if (!lockTip.Active) return;
        lockTip.Get<Text>("Text").Content = Msg.getMsgByKey("key_studyFirst", string.Join(", ", missing.Select(static before => GameConfigData.mScienceData[before].m_name)));
        var lead = lockTip.Get<Button>()!;
        lead.Click.Clear();
        lead.Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            Chosen?.Invoke(missing[0]);
        });
    }
}
