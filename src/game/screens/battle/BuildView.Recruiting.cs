/// <summary>Recruits or builds the kind that is chosen in the list.</summary>
public sealed partial class BuildView
{
    /// <summary>
    /// Recruit takes the first pair whose type fits the new unit. A unit that fits none of them
    /// stays silent.
    /// </summary>
    static readonly (pieces_type Type, string Voice)[] voices =
    [
        (pieces_type.pieces_type_infantry, "voice_infantry_select1"), (pieces_type.pieces_type_mountedUnit, "voice_armoredforces_select1"),
        (pieces_type.pieces_type_rangedUnit, "voice_artillery_select1"), (pieces_type.pieces_type_siegeMachine, "voice_airforce_select1"),
        (pieces_type.pieces_type_navy, "voice_navy_select1"),
    ];

    /// <summary>
    /// Checks every obstacle first, then either lets the player pick a tile or recruits at once. A
    /// refusal or a failed recruitment returns early, so the panel stays open and the choice is
    /// kept.
    /// </summary>
    public void keyBuild()
    {
        if (!m_curSelectedCell.Alive()) return;
        AudioManager.playAudio("click_button");
        var row = GameConfigData.mPiecesConfig[m_curSelectedCell.Get<cellData>()!.m_pinessIdx];
        if (WhyNot(row) is { } reason)
        {
            Refuse(reason);
            return;
        }
        // A unit that builds must choose a tile first. The price is paid there.
        var builds = mEnablePage[0] == page.page_build || mProducter != null && !mProducter.typeOf(pieces_type.pieces_type_building);
        // The first page can be read without a check, because a cell can only be chosen if some
        // kind has a page.
        if (builds) boardLogic.showBuildTileByMovePieces(row.mIdx);
        else if (!Recruit(row)) return;
        AudioManager.playAudio("product_unit");
        keyExit();
        TeachManager.OnCommand(builds ? GameCmd.CMD_TAG_BUILD : GameCmd.CMD_TAG_PRODUCT);
    }

    /// <summary>True when another unit stands in the building, so that it has no room for a recruit.</summary>
    bool IsPlaceTaken => mProducter is { mBoardTileLogic: { } tile } && mProducter.isBuildPiece() && tile.getTopPieces() != mProducter;

    /// <summary>
    /// Gives the message key of the first obstacle, or null if there is none. A taken place comes
    /// before missing material, and the population limit is asked about only when none of the three
    /// materials is reported as lacking.
    /// </summary>
    string? WhyNot(PiecesConfig row) => IsPlaceTaken ? "key_placeTaken" : boardLogic.Lacks(row) switch
    {
        materials.materials_qian => "key_trs_morefund",
        materials.materials_wood => "key_trs_morewood",
        materials.materials_steel => "key_trs_moresteel",
        _ => boardLogic.canBuildPieces(row.mIdx) ? null : "key_populationMax",
    };

    /// <summary>
    /// Returns false when the board gives no unit; keyBuild then leaves the panel open.
    /// </summary>
    bool Recruit(PiecesConfig row)
    {
        if (boardLogic.Recruit(row) is not { } unit) return false;
        boardLogic.ProcessWork(reSelectedTileDelay());
        // Without a match, Find returns an empty pair whose Voice is null, so the pattern fails
        // and nothing is played.
        if (Array.Find(voices, voice => unit.typeOf(voice.Type)) is { Voice: { } words }) AudioManager.playAudio(words);
        Global.mProducePiecesCount++;
        // Every recruit is counted, but reported only on levels 0 to 2 of the first chapter. Level
        // 0 is reported as troproduce_1v1.
        if (Global.m_curSelectChapter == game_ChapterState.game_ChapterOne && Global.m_curFightLevel is >= 0 and <= 2)
            Global.OnEventTDU($"troproduce_1v{Global.m_curFightLevel + 1}", "count," + Global.mProducePiecesCount);
        return true;
    }

    /// <summary>
    /// Waits a frame before selecting the tile again, so that this doesn't happen in the middle of
    /// keyBuild, which still has to close the panel.
    /// </summary>
    IEnumerator<Wait> reSelectedTileDelay()
    {
        yield return Wait.Frame;
        boardLogic.reselectCurrentTile();
    }
}
