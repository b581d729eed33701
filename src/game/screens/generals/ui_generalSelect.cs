/// <summary>Gives a general to a unit during a battle. Each general can come into a battle only once.</summary>
public sealed class ui_generalSelect : GeneralPicker
{
    const string InUse = "command/attack", Withdrawn = "menu/back";

    BoardLogic? mBoardlogic;
    Action<int>? generalUpEvent;
    int m_curSelectGeneralId = Global.invalid;

    /// <param name="param">Its value "generalUpCallback" is called with the chosen general when this dialog is closed.</param>
    public static ui_generalSelect? showDialog(uiParam param, BoardLogic board, View_Id id = View_Id.ui_generalSelect)
    {
        if (UIManager.LoadDialg(id, param) is not ui_generalSelect dialog) return null;
        dialog.mBoardlogic = board;
        return dialog;
    }

    /// <summary>The general whom the first lesson lends to the player. He is then the only one in the list, and nothing is for sale. Null in all other battles.</summary>
    int? Lent => mBoardlogic?.Start.Lent;

    protected override List<int> Candidates => Lent is { } general ? [general] : base.Candidates;

    protected override bool IsThere(int general) => general == Lent || base.IsThere(general);

    internal SceneObject DeployButton => Deploy.Object;

    protected override void initView(uiParam? param)
    {
        generalUpEvent = param?.getValue<Action<int>?>("generalUpCallback", null);
        WantedFor = mBoardlogic?.CurSelectedTile?.Chosen?.ConfigData.mType;
        Skills.LeadsAlone = () => !IsUsing(List.Current);
        Begin(Global.invalid, general => !IsUsing(general), (card, general) =>
        {
            if (general == Lent)
            {
                card.Find("price")!.Active = false;
                card.Get<Image>("Window/Portrait").Colour = Colour.White;
            }
            card.Find("Away")!.Active = IsUsing(general);
            if (IsUsing(general)) card.Get<Image>("Away/Icon").Sprite = IsOnBoard(general) ? InUse : Withdrawn;
        });
    }

    protected override void DestroyStep()
    {
        if (m_curSelectGeneralId >= 0) generalUpEvent?.Invoke(m_curSelectGeneralId);
        base.DestroyStep();
    }

    bool IsUsing(int general) => mBoardlogic?.mBoardData.isGeneralIsUsing(general) == true;

    /// <summary>True when the unit of this general is still alive.</summary>
    bool IsOnBoard(int general) => mBoardlogic != null && PieceManager.mInstance?.getPlayerGeneralPieces(general) != null;

    protected override void OfferOwn(int general)
    {
        if (!IsUsing(general)) Offer("key_deploy", () => Come(general));
        else if (IsOnBoard(general)) Refuse("key_inUsed", "key_leadsUnitHere");
        else Refuse("key_Retreated", "key_backAfterBattle");
    }

    void Come(int general)
    {
        AudioManager.playAudio("general_deploy");
        m_curSelectGeneralId = general;
        UIManager.DestoryView(this);
    }
}
