/// <summary>The bar with the commands of the chosen unit.</summary>
public sealed partial class GameUI
{
    const string Command = "Prefabs/parts/command";

    [Control("Canvas/Panel/UI_UnderPart")] SceneObject mBottom = null!;
    [Control("Canvas/Panel/builePanel")] BuildView mBuildView = null!;

    /// <summary>Shows skills and commands. Without any the bar is empty.</summary>
    public void showCmd(List<SkillConfig>? skills, List<int>? levels, string[]? commands)
    {
        mBottom.DestroyChildren();
        foreach (var tag in commands ?? [])
        {
            if (!IsOffered(tag) || World.Current.Create(Command, mBottom) is not { } made) continue;
            var command = GameCmd.mDicCmd[tag];
            made.Name = tag;
            made.Get<Image>("Button/Icon").Sprite = command.cmdIcon;
            made.Get<Text>("Text").Content = Msg.getMsgByKey(command.cmdName);
            made.Get<Button>("Button").Click.Add(() => keyCmd(tag));
        }
        mBottom.Active = mBottom.Children.Count > 0;
    }

    /// <summary>Commands whose panels the game does not have yet are not shown, nor the way into an empty panel.</summary>
    bool IsOffered(string tag) => tag switch
    {
        GameCmd.CMD_TAG_INFO or GameCmd.CMD_TAG_STANDBY or GameCmd.CMD_TAG_HELP_BUILD => true,
        GameCmd.CMD_TAG_PRODUCT or GameCmd.CMD_TAG_BUILD => mBoardLogic.getCurrentTileProductList() is { Count: > 0 },
        _ => false,
    };

    void keyCmd(string tag)
    {
        AudioManager.playAudio("click_button");
        if (tag == GameCmd.CMD_TAG_STANDBY) mBoardLogic.setCurSelectedTileStandby();
        else if (tag == GameCmd.CMD_TAG_INFO) ShowInfo();
        else if (tag == GameCmd.CMD_TAG_HELP_BUILD) mBoardLogic.visiableHelpTiles(true);
        else showProductView();
    }

    /// <summary>What the chosen building recruits or the chosen unit builds.</summary>
    void showProductView()
    {
        if (mBoardLogic.getCurrentTileProductList() is not { Count: > 0 } kinds) return;
        mBuildView.boardLogic = mBoardLogic;
        mBuildView.mGamUI = this;
        mBuildView.setEnableIdxs(kinds, mBoardLogic.CurSelectedTile?.getTopPieces());
        mBuildView.Panel.Open();
    }

    // They come with the first skills.
    public void disSkillPanel() { }
    public void disSkillDetailPanel() { }
    public void unselectMainSkill() { }
}
