/// <summary>Shows the tips of a screen, one after the other. A click leads to the next tip and Escape ends them. When the screen closes, they close, too.</summary>
public sealed class ui_tipsView : Component
{
    static ui_tipsView? open;

    readonly Queue<TipItem> mItemList = [];
    BaseUI m_targetView = null!;
    GuidView? overlay;

    public static bool IsOpen => open.Alive();

    static void Reset() => open = null;

    internal void Tell(BaseUI screen, IEnumerable<TipItem> tips)
    {
        open = this;
        m_targetView = screen;
        foreach (var tip in tips) mItemList.Enqueue(tip);
        nextTips();
    }

    /// <summary>Shows the next tip whose part of the screen is visible. After the last one the view closes.</summary>
    public void nextTips()
    {
        Hide();
        while (mItemList.TryDequeue(out var tip))
        {
            if (m_targetView.getCanvas()?.Object is not { } canvas || canvas.Find(tip.m_path) is not { ActiveInScene: true } thing || GuidView.Over(canvas) is not { } made) continue;
            overlay = made;
            made.Clicked = nextTips;
            made.setExitClickedCallback(() => { Hide(); keyReturn(); });
            made.showTipInfo();
            made.ShowHand(false);
            made.blockTouch();
            made.setTargetObject(thing, thing);
            made.setDescrib(Msg.getMsgByKey("key_" + tip.m_des));
            return;
        }
        keyReturn();
    }

    public void keyReturn() => Object.Destroy();

    protected override void DestroyStep() => Hide();

    void Hide()
    {
        if (overlay.Alive()) overlay.Object.Destroy();
        overlay = null;
    }
}
