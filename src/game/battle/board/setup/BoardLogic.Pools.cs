/// <summary>Creates marks and effects that battles need often beforehand, so that they appear without delay.</summary>
public sealed partial class BoardLogic
{
    SceneObject? m_tmpEffect;

    /// <summary>The parent object for short effects of scripts.</summary>
    public SceneObject TmpTurnEffect => m_tmpEffect ??= World.Current.New("TmpEffect");

    static readonly (string? Template, int Count)[] pooled =
    [
        (ConstantData.m_attackFlag, 10), (ConstantData.m_assistFlag, 20), (ConstantData.m_moveFlag, 10), (ConstantData.HPState, 50),
        (ConstantData.m_AloneMoveFlag, 10), (ConstantData.m_occupyEffect, 1), (ConstantData.occupyflag, 3),
        (ConstantData.m_atk_effectBallista, 2), (ConstantData.m_atk_effectCatapult, 2), (ConstantData.m_atk_effectCavalry, 2),
        (ConstantData.m_atk_effectSpear, 5), (ConstantData.m_atk_effectSpearthrowing, 2), (ConstantData.m_atk_effectSword, 2), (ConstantData.m_atk_effectArrow, 2),
        (ConstantData.m_hurt_Ballista, 2), (ConstantData.m_hurt_Catapult, 2), (ConstantData.m_hurt_Spear, 2), (ConstantData.m_hurt_Sword, 2),
        (ConstantData.m_hurt_effectSpearthrowing, 2), (ConstantData.m_hurt_Arrow, 2), (ConstantData.m_hurt_build_melee, 2), (ConstantData.mCollapseEffect, 1),
        (ConstantData.m_eft_citysmoke, 10), (ConstantData.m_eft_wavemov, 2), (ConstantData.m_bujiFlag, 6), (ConstantData.m_buildFlag, 6),
        (ConstantData.m_shiqiUpEffect, 5), (ConstantData.m_shiqiDownEffect, 5),
    ];

    static void FillPools()
    {
        foreach (var (template, count) in pooled) GameobjectPool.getIntance().addPools(template, count);
    }

    /// <summary>
    /// Creates marks and effects a few per frame, so that the screen before the battle keeps moving. Whatever is missing is created with the board.
    /// </summary>
    public static IEnumerator<Wait> FillPoolsSlowly()
    {
        const int inAFrame = 8;
        var made = 0;
        foreach (var (template, count) in pooled)
            for (var size = 1; size <= count; size++)
            {
                GameobjectPool.getIntance().addPools(template, size);
                if (++made % inAFrame == 0) yield return Wait.Frame;
            }
    }
}
