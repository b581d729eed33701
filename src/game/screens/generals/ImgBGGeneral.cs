/// <summary>The picture of a general whose signature skill can be learned. It is highlighted while his skill is marked.</summary>
public sealed class ImgBGGeneral : Component
{
    [Control("card")] SceneObject card = null!;
    [Control("Img_country")] Image flag = null!;

    int index;

    public void Init(int generalID, int place, ui_SkillLearning dialog)
    {
        index = place;
        GeneralCard.Show(card, generalID);
        flag.Sprite = GameConfigData.mCountryConfig[GameConfigData.mGeneralDatas[generalID].m_countryId].mFlagTexture;
        card.Get<Button>()!.Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            dialog.LookAt(index);
        });
        BroadcastCenter.addListener(ConstantData.SCROLLTOTARGETPAGE, Light);
    }

    void Light(string name, DataBundle? data) => card.Find("Chosen")!.Active = data?.getValue("Index", 0) == index;

    protected override void DestroyStep() => BroadcastCenter.removeAllListenersByActions(Light);
}
