/// <summary>
/// How far the aims are that name their targets. Soldiers are counted. Places and persons with names of their own are named while they are left,
/// as soon as one target is reached or lost: until then the aim itself says whom it means.
/// </summary>
sealed class TargetCounts(BoardLogic board)
{
    readonly List<string> left = [];
    bool hasBegun;

    /// <summary>Those who are left, in words; empty while nothing is reached or lost.</summary>
    public string NamesLeft => hasBegun && left.Count > 0 ? Msg.getMsgByKey("key_count_stillOpen", WordList.Names(left)) : "";

    /// <summary>Takes an aim in.</summary>
    /// <returns>The count of its targets without names of their own.</returns>
    public Tally Add(GameTaskData task, MainObjective kind)
    {
        var (all, targets) = (kind.Count(board, task), task.m_objList);
        // Of what has to be held nothing is told because of a success elsewhere.
        var hasLost = kind.Lasts && !all.IsFull;
        hasBegun |= hasLost || !kind.Lasts && all.Done > 0;
        if (Remaining(task, kind) is not { } remaining) return all;
        // A battle about every town lists none of them.
        var isAboutTowns = targets.Length == 0;
        hasBegun |= isAboutTowns && HasNamedTown;
        var named = OnesOfAKind(isAboutTowns ? remaining : [.. targets.OfType<PiecesLogic>()]);
        if (named.Count == 0 || isAboutTowns && named.Count < remaining.Length) return all;
        if (hasLost || !kind.Lasts) left.AddRange(remaining.Where(named.ContainsKey).Select(unit => named[unit]));
        PiecesLogic?[] others = [.. targets.Where(unit => unit == null || !named.ContainsKey(unit))];
        return Tally.Of(others, unit => kind.Lasts == (unit != null && remaining.Contains(unit)));
    }

    /// <summary>Whom the player still has to beat or take, or still holds; null where the aim is about something else.</summary>
    PiecesLogic[]? Remaining(GameTaskData task, MainObjective kind)
    {
        if (kind.StillTheirs is { } theirs) return [.. theirs(board, task)];
        return kind.Lasts ? [.. task.m_objList.OfType<PiecesLogic>().Where(unit => MainObjectives.IsHeld(board, unit))] : null;
    }

    bool HasNamedTown => PieceManager.mInstance!.getPieceDatasByCamp(board.getUserCamp()).Exists(unit => unit.CanBeCaptured() && WhoMatters.NameOn(board.Start.Board, unit.mPiecesData.mTag) != null);

    /// <summary>Targets with names that no other one has. Empty where two of them are called the same: then a number tells more.</summary>
    Dictionary<PiecesLogic, string> OnesOfAKind(PiecesLogic[] targets)
    {
        var named = new Dictionary<PiecesLogic, string>();
        foreach (var unit in targets)
        {
            var data = unit.mPiecesData;
            var isOneOfMany = WhoMatters.NameOn(board.Start.Board, data.mTag) != null && targets.Count(other => other.mPiecesData.mTag == data.mTag) > 1;
            var name = WhoMatters.NameOf(board.mBoardData, board.Start.Board, data);
            if (!isOneOfMany && name != data.TrueKind.mName) named[unit] = name;
        }
        return named.Values.Distinct().Count() == named.Count ? named : [];
    }
}
