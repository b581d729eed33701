namespace vorn.popup;

/// <summary>Functions of the game that answer questions of the popup rules.</summary>
public sealed partial class PopupManager
{
    /// <summary>Compares a level with the highest one that is open. 0: equal; 1: the open one is lower; 2: it is higher.</summary>
    public delegate int GetMissionOpenDelegate(int levelId);
    public delegate void PopupTrigged(IReadOnlyList<PopupConfigData> due);
    public delegate int GetItemNumDelegate(int itemType, int itemId);
    public delegate bool HadRateFuc();
    public delegate bool HadSginFuc();
    public delegate bool CompareFirstFlushLevelFuc(int first);
    public delegate bool CompareLastFinishLevelStateFuc(int levelId, int win);
    public delegate void ClearAfterTriggerFuc();
    public delegate bool NeedCheckSignFuc();
    public delegate bool NeedCheckRateFuc();

    static PopupTrigged? mOnPopupTrigged;
    static ClearAfterTriggerFuc? mClearAfterTrigger;

    public static GetMissionOpenDelegate? MissionOpenDelegate { private get; set; }
    public static GetItemNumDelegate? OnGetItemNumDelegate { private get; set; }
    public static HadRateFuc? HadRate { private get; set; }
    public static HadSginFuc? HadSign { private get; set; }
    public static CompareFirstFlushLevelFuc? CompareFirstFlushLevel { private get; set; }
    public static CompareLastFinishLevelStateFuc? CompareLastFinishLevelState { private get; set; }
    public static NeedCheckSignFuc? NeedCheckSign { private get; set; }
    public static NeedCheckRateFuc? NeedCheckRate { private get; set; }

    /// <summary>Called with the popup rules that are due, to show what they ask for.</summary>
    public static PopupTrigged? OnPopupTrigged { set => mOnPopupTrigged = value; }

    /// <summary>Called each time the popup rules have been checked, whether or not one was due.</summary>
    public static ClearAfterTriggerFuc? ClearAfterTrigger { set => mClearAfterTrigger = value; }

    static void ResetCallbacks()
    {
        MissionOpenDelegate = null;
        OnGetItemNumDelegate = null;
        HadRate = null;
        HadSign = null;
        CompareFirstFlushLevel = null;
        CompareLastFinishLevelState = null;
        NeedCheckSign = null;
        NeedCheckRate = null;
        mOnPopupTrigged = null;
        mClearAfterTrigger = null;
    }
}
