/// <summary>The signs of the effects that make a challenge harder or easier, as the player has chosen them. A click on a sign explains its effect.</summary>
sealed class ChallengeEffects(SceneObject list, SceneObject explained)
{
    const string BuffItem = "Prefabs/Item/Item_ChallengeBuff", BuffPictures = "UI/common/Challenge/";

    /// <summary>The alpha of a sign that covers a fight on the board.</summary>
    const float Faint = 0.15f;

    /// <summary>The number of the effect that is explained now.</summary>
    int shown;

    public void List(BattleStart battle)
    {
        if (battle.Mode != GameMode.GAME_MODE_CHALLENGE) return;
        foreach (var id in battle.Buffs.Take(battle.Difficulty))
        {
            if (!GameConfigData.mChallengeBuffData.TryGetValue(id, out var buff) || World.Current.Create(BuffItem, list) is not { } item) continue;
            item.Get<Image>()!.Sprite = BuffPictures + buff.mBottomBuffImg;
            item.Get<Image>("img_mark").Sprite = BuffPictures + buff.mMarkBuffImg;
            item.Get<HoverHint>()!.m_words = buff.mDesc;
            item.Get<Button>()!.Click.Add(() =>
            {
                AudioManager.playAudio("click_button");
                Explain(buff);
            });
        }
    }

    /// <summary>Explains an effect. A second click on its sign closes the explanation, and so does any click on the board.</summary>
    void Explain(ChallengeBuff buff)
    {
        explained.Active = !explained.Active || shown != buff.mId;
        shown = buff.mId;
        explained.Get<Text>("img_buffInfo/sv_des/txt_buffDes").Content = buff.mDesc;
    }

    /// <summary>Lets signs fade that cover a fight on the board. They have fixed places and cannot move away.</summary>
    public void GiveWay(IEnumerable<Shown> fight)
    {
        if (list.ChildCount == 0) return;
        Shown[] shown = [.. fight];
        foreach (var sign in list.Children)
        {
            var alpha = Array.Exists(shown, part => ScreenArea.Of(sign).Covers(part.Area) > 0) ? Faint : 1;
            foreach (var picture in sign.GetAllBelow<Image>())
                if (picture.Alpha != alpha) picture.Alpha = alpha;
        }
    }

    /// <returns>True when an explanation was open.</returns>
    public bool Close()
    {
        if (!explained.Active) return false;
        explained.Active = false;
        return true;
    }
}
