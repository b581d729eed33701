/// <summary>
/// Counts how far objectives with named targets are. Soldiers are counted in numbers. Places and persons with names of their own are listed by name
/// as long as they are left, but only after the first target was reached or lost, because the objective's text names them anyway.
/// </summary>
sealed class TargetCounts(BoardLogic board)
{
    readonly List<string> left = [];
    bool hasBegun;

    /// <summary>The names of the targets that are left, in words; empty while none has been reached or lost.</summary>
    /// <param name="isCounting">True when some of those who are only counted are left, too.</param>
    public string NamesLeft(bool isCounting = false) => hasBegun && left.Count > 0 ? Msg.getMsgByKey(isCounting ? "key_count_alsoOpen" : "key_count_stillOpen", WordList.Names(left)) : "";

    /// <summary>Adds an objective to the count.</summary>
    /// <returns>The count of the targets that have no names of their own.</returns>
    public Tally Add(GameTaskData task, MainObjective kind)
    {
        var (all, targets) = (kind.Count(board, task), task.m_objList);
        // A success elsewhere is no reason to list what has to be held.
        var hasLost = kind.Lasts && !all.IsFull;
        hasBegun |= hasLost || !kind.Lasts && all.Done > 0;
        if (Remaining(task, kind) is not { } remaining) return all;
        // A battle for every town names no single town in its text.
        var isAboutTowns = targets.Length == 0;
        hasBegun |= isAboutTowns && HasNamedTown;
        var named = OnesOfAKind(isAboutTowns ? remaining : [.. targets.OfType<PiecesLogic>()]);
        if (named.Count == 0 || isAboutTowns && named.Count < remaining.Length) return all;
        if (hasLost || !kind.Lasts) left.AddRange(remaining.Where(named.ContainsKey).Select(unit => named[unit]));
        PiecesLogic?[] others = [.. targets.Where(unit => unit == null || !named.ContainsKey(unit))];
        // Who had fallen when the battle was saved has no name any more, and whoever is left of his kind looks like a single one. His name says enough then.
        if (!kind.Lasts && Array.TrueForAll(others, static unit => unit == null) && remaining.Any(named.ContainsKey)) return default;
        return Tally.Of(others, unit => kind.Lasts == (unit != null && remaining.Contains(unit)));
    }

    /// <summary>The targets that the player still has to beat or capture, or still holds; null if the objective is about something else.</summary>
    PiecesLogic[]? Remaining(GameTaskData task, MainObjective kind)
    {
        if (kind.StillTheirs is { } theirs) return [.. theirs(board, task)];
        return kind.Lasts ? [.. task.m_objList.OfType<PiecesLogic>().Where(unit => MainObjectives.IsHeld(board, unit))] : null;
    }

    bool HasNamedTown => PieceManager.mInstance!.getPieceDatasByCamp(board.getUserCamp()).Exists(unit => unit.CanBeCaptured() && WhoMatters.NameOn(board.Start.Board, unit.mPiecesData.mTag) != null);

    /// <summary>The targets with a name that no other target has. Empty if two of them share a name, because a number then says more.</summary>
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
