/// <summary>The portraits from which the player can choose, ten on a page. First those of his own generals, then those that are still locked.</summary>
public sealed partial class UI_PlayerInfoPanel
{
    const string Page = "Prefabs/Item/item_headcontent", Dot = "Prefabs/Item/item_scrollBottomdot";

    /// <summary>The general whose portrait every player may use, even if he does not have this general.</summary>
    const int generalid = 101;

    [Control("Canvas/Panel/bg/rightPanel/ScrollRect")] PageStrip mPages = null!;
    [Control("Canvas/Panel/bg/rightPanel/ScrollRect/ViewPort/content")] SceneObject mContent = null!;
    [Control("Canvas/Panel/bg/rightPanel/bottom")] SceneObject mDots = null!;
    [Control("Canvas/Panel/bg/rightPanel/btn_previous")] Button mPrevious = null!;
    [Control("Canvas/Panel/bg/rightPanel/btn_next")] Button mNext = null!;

    /// <summary>
    /// Maps the id of a general to the "head_using" mark in his slot. SetFace fills it and
    /// RefreshContent goes through it, so a general without a slot has no entry.
    /// </summary>
    readonly Dictionary<int, SceneObject> marks = [];

    static bool MayWear(int general) => general == generalid || GeneralManager.Instance.hasGeneral(general);

    void InitPortraits()
    {
        var generals = GameConfigData.mGeneralDatas.Values;
        // The two filters exclude each other, so nobody gets two slots. A general who may not be
        // worn and cannot be bought is left out.
        GeneralData[] faces = [.. generals.Where(static general => MayWear(general.m_idx)), .. generals.Where(static general => !MayWear(general.m_idx) && general.m_canBuy)];
        SceneObject? page = null;
        foreach (var (place, general) in faces.Index())
        {
            // The prefab decides how many slots a page has. With ten, places 0 to 9 fill the first
            // page, and place 10 gives 10 % 10 == 0, which starts the second page and its dot.
            if (page == null || place % page.ChildCount == 0)
            {
                page = World.Current.Create(Page, mContent)!;
                // SetFace shows the slots that it fills, so the unused ones on the last page stay
                // hidden.
                foreach (var slot in page.Children) slot.Active = false;
                World.Current.Create(Dot, mDots);
            }
            SetFace(page.Child(place % page.ChildCount), general);
        }
        RefreshContent();
        mPages.Turned = ShowPage;
        mPrevious.Click.Add(() => Turn(-1));
        mNext.Click.Add(() => Turn(1));
        ShowPage();
    }

    void SetFace(SceneObject slot, GeneralData general)
    {
        // The click handler captures this value, so a general won later stays locked here until
        // the slots are built again.
        var mayWear = MayWear(general.m_idx);
        slot.Active = true;
        slot.Get<Image>("head").Sprite = GeneralCard.HeadOf(general.m_idx);
        if (!mayWear) slot.Get<Image>("head").Alpha = 0.5f;
        slot.Find("image_lock")!.Active = !mayWear;
        slot.Get<Text>("Text").Content = general.m_name;
        marks[general.m_idx] = slot.Find("head_using")!;
        slot.Get<Button>()!.Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            if (mayWear) Wear(general.m_idx);
            else Toast(Msg.getMsgByKey("key_getGeneralXXXToUnlock").Replace("XXX", general.m_name, StringComparison.Ordinal));
        });
    }

    void Wear(int general)
    {
        // This comes first because ShowPortrait and RefreshContent both read it, and the save must
        // contain it.
        PlayerData.mPlayerHeadIconId = general;
        ShowPortrait();
        RefreshContent();
        PlayerData.saveToFile();
    }

    void RefreshContent()
    {
        foreach (var (general, mark) in marks) mark.Active = general == PlayerData.mPlayerHeadIconId;
    }

    void Turn(int way)
    {
        AudioManager.playAudio("click_button");
        // The range is not checked here. ShowPage keeps it by hiding the arrow that would lead
        // past the first or last page.
        mPages.TurnTo(mPages.Page + way);
    }

    void ShowPage()
    {
        mPrevious.Object.Active = mPages.Page > 0;
        mNext.Object.Active = mPages.Page < mPages.Count - 1;
        mDots.Active = mPages.Count > 1;
        foreach (var (place, dot) in mDots.Children.Index()) dot.Find("Image")!.Active = place == mPages.Page;
    }
}
