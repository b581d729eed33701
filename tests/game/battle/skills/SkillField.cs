using vorn;
using vorn.Common;
using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle.Skills;

/// <summary>The small battlefield with the game's own tables. Two units stand side by side, and one of them has the skill under test.</summary>
public sealed class SkillField : IDisposable
{
    public const int Foot = 1001, Spear = 1501, Horse = 2001, Archers = 3001, Engine = 4001, Galley = 5001, Guard = 802, Barricade = 801;
    public const int Here = 4004, There = 4005;

    const int FirstKind = 900000;

    readonly Headless game = new();
    readonly Battlefield plain;
    int kinds = FirstKind;

    public SkillField()
    {
        GameLoader.parserConfig();
        plain = new(12, 12, on: game.World);
    }

    internal Battlefield Field => plain;
    internal BoardLogic Board => plain.Board;

    /// <summary>The unit with the skill. <see cref="Foe"/> is the enemy who stands next to it.</summary>
    internal PiecesLogic Me { get; private set; } = null!;
    internal PiecesLogic Foe { get; private set; } = null!;

    /// <summary>Prepares an empty plain with the two units on it.</summary>
    internal SkillField With(int skill, int me = Foot, int foe = Foot, int there = There, int player = User)
    {
        foreach (var unit in PieceManager.mInstance!.Pieces.Values.SelectMany(static units => units).ToArray()) unit.removeWithoutDie("");
        game.Frame();
        foreach (var tile in plain.Board.mDicBoard.Keys) plain.SetGround(tile, Land);
        plain.Turn(player);
        Me = Place(me, player, Here, skill);
        Foe = Place(foe, player == User ? Enemy : User, there);
        return this;
    }

    /// <param name="skill">The skill that the unit has by its kind, or 0 for none.</param>
    internal PiecesLogic Place(int kind, int player, int tile, int skill = 0)
    {
        var row = GameConfigData.mPiecesConfig[kind] with { mIdx = ++kinds, skillIdxs = skill > 0 ? [skill] : [], mAcetroopSkill = [] };
        GameConfigData.mPiecesConfig.Add(row.mIdx, row);
        var unit = plain.Place(row.mIdx, player, tile);
        unit.setShiqi(60);
        game.Frame();
        return unit;
    }

    internal void Ride(int tiles)
    {
        plain.Turn(Me.PlayerId);
        plain.Turn(Ally);
        Me.IsMoved = false;
        Me.findAndShowAlonePath(plain[Here - tiles]);
        Me.moveToTarget();
        plain.Turn(Me.PlayerId);
    }

    internal void Strength(PiecesLogic unit, float percent) => unit.mPiecesData.m_curHp = unit.getMaxHp() * percent / 100;

    /// <summary>Fights one attack to its end.</summary>
    internal void Fight(PiecesLogic attacker, PiecesLogic target)
    {
        var before = Board.CurRoundPlayerId;
        plain.Turn(Enemy);
        attacker.triggerAttack(target);
        plain.Turn(before);
    }

    internal void Run(float seconds) => game.Run(seconds);

    /// <summary>What the unit's skills and buffs add to one of its values, in a blow that it begins and in one that it answers.</summary>
    internal (float Begun, float Answered) Value(FormulaType kind, PiecesLogic unit, PiecesLogic other)
    {
        var defends = kind is FormulaType.Formula_defPecent or FormulaType.Formula_MissRate or FormulaType.Formula_damageReducePecent;
        var (first, second) = defends ? (global::Fight.Between(other, unit), global::Fight.Between(unit, other, BlowPhase.Answer))
            : (global::Fight.Between(unit, other), global::Fight.Between(other, unit, BlowPhase.Answer));
        return (Percent(unit.getFormulaChainValue(kind, other, first)), Percent(unit.getFormulaChainValue(kind, other, second)));

        float Percent(float value) => MathF.Round(kind is FormulaType.Formula_atkPecent or FormulaType.Formula_defPecent or FormulaType.Formula_damageAddPecent
            or FormulaType.Formula_damageReducePecent or FormulaType.Formula_CriticalVal or FormulaType.Formual_bloodPercent ? value * 100 : value, 3);
    }

    public void Dispose()
    {
        plain.Dispose();
        game.Dispose();
    }
}
