namespace vorn.Common;

public sealed partial class GeneralData
{
    const int MostStars = 6;

    public float getAbilityVal(int abilityIdx, int Level) => m_Ability_coe[abilityIdx] * Level + m_Ability[abilityIdx];

    /// <summary>The general's ability with the class to which a kind of unit belongs; 0 if it belongs to no class.</summary>
    public float getCoeByPieceType(pieces_type type, int Level)
    {
        var main = Global.getMainPieceType(type);
        return ConstantData.PIECES_TYPE.Contains(main) ? getAbilityVal((int)main - 1, Level) : 0;
    }

    /// <summary>The number of stars that show an ability: 0 to 6, one for every six points.</summary>
    public int getStarNum(int abilityIdx, int Level)
    {
        var ability = getAbilityVal(abilityIdx, Level);
        if (ability < 1) return 0;
        var stars = (ability - 1) / 6;
        return stars + 1 > MostStars ? MostStars : (int)stars + 1;
    }
}
