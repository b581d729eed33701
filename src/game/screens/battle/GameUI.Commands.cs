/// <summary>The bar with the commands of the chosen unit, and its skills behind them.</summary>
public sealed partial class GameUI
{
    const string Command = "Prefabs/parts/command";
    internal const float Dull = 0.35f;
    const float HeadScale = 1.45f;

    [Control("Canvas/Panel/UI_UnderPart")] SceneObject mBottom = null!;
    [Control("Canvas/Panel/builePanel")] BuildView mBuildView = null!;

    /// <param name="skillsList">The skills that the unit can use now.</param>
    /// <param name="skillLevel">The levels of these skills, in the same order.</param>
    /// <param name="cmds">The commands to show, as tags of <see cref="GameCmd"/>.</param>
    public void showCmd(List<SkillConfig>? skillsList, List<int>? skillLevel, string[]? cmds)
    {
        mBottom.DestroyChildren();
        SkillList.Close();
        GildEndOfTurn(true);
        // During a lesson the bar is only shown when the lesson is about a command.
        var isTaughtElse = TeachManager.isActive() && TeachManager.getCurrentStep() != teach_step.teach_selectCMD;
        if (!isTaughtElse && cmds != null)
        {
            var isTown = mBoardLogic.CurSelectedTile?.Chosen?.isBuildPiece() == true && !cmds.Contains(GameCmd.CMD_TAG_STANDBY);
            foreach (var tag in WithPlaces(cmds))
            {
                if (IsOffered(tag)) AddCommand(tag, isReady: cmds.Contains(tag));
                // Towns have no command "Wait". A gap takes its place, so that "Recruit" never stands where "Wait" stands for units.
                if (isTown && tag == GameCmd.CMD_TAG_INFO) World.Current.New("gap", mBottom).AddBox().Size = mBottom.Child(0).Box!.Size;
            }
            if (mBoardLogic.CurSelectedTile?.Chosen is { } unit)
                for (var i = 0; i < skillsList?.Count; i++) AddSkillButton(unit, skillsList[i], skillLevel![i]);
        }
        mBottom.Active = mBottom.Children.Count > 0;
        mSkillsBtn.Object.Active = mBottom.Active && skillsList is { Count: > 0 };
    }

    /// <summary>Hides the bar with the commands.</summary>
    public void disCmdPanel() => showCmd(null, null, []);

    /// <summary>
    /// Adds "Wait" and "Build" to the commands of a unit that has already acted. They are dull and only keep their places, so that no other command moves under
    /// the player's next click.
    /// </summary>
    IEnumerable<string> WithPlaces(string[] commands)
    {
        if (commands is not [GameCmd.CMD_TAG_INFO, ..] || mBoardLogic.CurSelectedTile?.Chosen is not { } unit || !IsOwnSoldier(unit)) return commands;
        List<string> places = [.. commands];
        if (!places.Contains(GameCmd.CMD_TAG_STANDBY)) places.Insert(1, GameCmd.CMD_TAG_STANDBY);
        if (!places.Contains(GameCmd.CMD_TAG_BUILD) && BoardLogic.IsBuilder(unit))
            places.Insert(places.IndexOf(GameCmd.CMD_TAG_HELP_BUILD) is >= 0 and var help ? help : places.Count, GameCmd.CMD_TAG_BUILD);
        return places;

        bool IsOwnSoldier(PiecesLogic chosen) => chosen.PlayerId == mBoardLogic.getUserPlayerId() && !chosen.IsAi() && !chosen.isBuildPiece() && chosen.isShow();
    }

    /// <param name="isReady">False for a command that cannot be used now and only keeps its place.</param>
    void AddCommand(string tag, bool isReady)
    {
        if (AddButton(GameCmd.mDicCmd[tag].cmdIcon, Msg.getMsgByKey(GameCmd.mDicCmd[tag].cmdName)) is not { } made) return;
        // The button of the command "General" shows the portrait of the unit's general.
        if (tag == GameCmd.CMD_TAG_GENERAL && mBoardLogic.CurSelectedTile?.Chosen is { GeneralIdx: >= 0 } led) ShowHead(made, led.GeneralIdx);
        if (!isReady)
        {
            made.Get<Button>("Button").Interactable = false;
            made.Get<Image>("Button/Icon").Alpha = made.Get<Text>("Text").Alpha = Dull;
        }
        if (tag == GameCmd.CMD_TAG_PRODUCT && isReady && mBoardLogic.CurSelectedTile?.Chosen is { } town && mBoardLogic.CanRecruitNow(town)) GildRecruiting(made.Get<Button>("Button"));
        made.Name = made.Tag = tag;
        if (tag is GameCmd.CMD_TAG_STANDBY or GameCmd.CMD_TAG_BUILD or GameCmd.CMD_TAG_HELP_BUILD)
            made.Find("Button")!.Add<HoverHint>().m_msgTextKey = tag switch { GameCmd.CMD_TAG_STANDBY => "key_standbyTip", GameCmd.CMD_TAG_BUILD => "key_buildTip", _ => "key_helpBuildTip" };
        if (tag == GameCmd.CMD_TAG_BUILD && !isReady && mBoardLogic.CurSelectedTile?.Chosen is { } builder) SayWhyNotToBuild(made, builder);
        made.Get<Button>("Button").Click.Add(() => keyCmd(made));
    }

    /// <summary>Makes the command "Recruit" golden instead of "End turn", because the chosen town still has something to do.</summary>
    void GildRecruiting(Button recruit)
    {
        GildEndOfTurn(false);
        recruit.Get<Image>()!.Sprite = "button-round-primary";
        recruit.Object.Get<Image>("Icon").Colour = onBronze;
        recruit.Object.Add<EnterKey>();
    }

    void GildEndOfTurn(bool isGolden)
    {
        mExitTurnBtn.Gild(isGolden);
        mExitTurnBtn.Object.Get<Image>("Icon").Colour = isGolden ? onBronze : onWalnut;
        mExitTurnBtn.Get<HoverHint>()!.m_key = isGolden ? "key_keyEnter" : "";
        if (mExitTurnBtn.Interactable) flushUnControlNum();
    }

    /// <summary>Shows on the command "Build" why the unit cannot build. If it is busy, that is the number of turns left, as for a skill that rests.</summary>
    static void SayWhyNotToBuild(SceneObject command, PiecesLogic builder)
    {
        var hint = command.Get<HoverHint>("Button");
        if (builder.IsConstructing)
        {
            hint.m_words = WorkOf(builder);
            command.Find("img_cd")!.Active = true;
            command.Get<Text>("img_cd").Content = NumberText.Of(builder.TurnsOfWorkLeft);
        }
        else if (BoardLogic.CanBuild(builder)) hint.m_msgTextKey = "key_buildNoPlace";
    }

    static void ShowHead(SceneObject command, int general)
    {
        var icon = command.Find("Button/Icon")!;
        icon.Get<Image>()!.Sprite = $"general/{general}.head";
        icon.Place.LocalScale = new(HeadScale);
    }

    SceneObject? AddButton(string icon, string name)
    {
        if (World.Current.Create(Command, mBottom) is not { } made) return null;
        made.Get<Image>("Button/Icon").Sprite = icon;
        made.Get<Text>("Text").Content = name;
        return made;
    }

    /// <summary>False for commands that could not do anything, because their panel would be empty or the game does not have their screen.</summary>
    bool IsOffered(string tag) => tag switch
    {
        GameCmd.CMD_TAG_INFO or GameCmd.CMD_TAG_STANDBY or GameCmd.CMD_TAG_HELP_BUILD => true,
        GameCmd.CMD_TAG_PRODUCT or GameCmd.CMD_TAG_BUILD => mBoardLogic.getCurrentTileProductList() is { Count: > 0 },
        GameCmd.CMD_TAG_GENERAL => mBoardLogic.CurSelectedTile?.Chosen is { } unit && (unit.GeneralIdx >= 0 ? UIManager.hasView(View_Id.ui_generalDetail) : HasGenerals && CanTakeGeneral(unit)),
        _ => false,
    };

    /// <param name="button">The button that was clicked. Its tag says which command it is.</param>
    public void keyCmd(SceneObject button)
    {
        AudioManager.playAudio("click_button");
        SkillList.CloseBox();
        switch (button.Tag)
        {
            case GameCmd.CMD_TAG_PRODUCT or GameCmd.CMD_TAG_BUILD:
                showProductView();
                break;
            case GameCmd.CMD_TAG_STANDBY:
                mBoardLogic.setCurSelectedTileStandby();
                break;
            case GameCmd.CMD_TAG_INFO when mBoardLogic.CurSelectedTile?.Chosen?.isBuildPiece() == true:
                showBuildInfoPanel();
                break;
            case GameCmd.CMD_TAG_INFO:
                showInfoPanel();
                break;
            case GameCmd.CMD_TAG_HELP_BUILD:
                mBoardLogic.visiableHelpTiles(true);
                TeachManager.onPieceHelpBuild();
                break;
            case GameCmd.CMD_TAG_GENERAL:
                ShowGeneral();
                keyAddGeneral();
                break;
        }
    }

    /// <summary>Opens the page of the general who leads the chosen unit. For a general whom the level has lent it shows his values in this battle.</summary>
    void ShowGeneral()
    {
        if (mBoardLogic.CurSelectedTile?.Chosen is not { GeneralIdx: >= 0 } unit) return;
        ui_generalDetail.showDialog(unit.HasLentGeneral || unit.IsAi() ? new GeneralAsHeIs(unit) : new(unit.GeneralIdx));
    }

    /// <summary>Opens the list of what the chosen building can recruit or the chosen unit can build.</summary>
    void showProductView()
    {
        if (mBoardLogic.getCurrentTileProductList() is not { Count: > 0 } kinds) return;
        mBuildView.boardLogic = mBoardLogic;
        mBuildView.mGamUI = this;
        mBuildView.setEnableIdxs(kinds, mBoardLogic.CurSelectedTile?.Chosen);
        mBuildView.Panel.Open();
    }
}
