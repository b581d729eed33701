/// <summary>
/// Web requests as tasks. A component runs them; if it is destroyed, nothing is called back.
/// The state in a callback is 1 for success, and 0 for a failure with its reason.
/// </summary>
public static class HttpUtils
{
    public delegate void httpCallBack(int state, string data);
    public delegate void httpCallBackWithBuffer(int state, byte[]? data, string msg);

    public static IEnumerator<Wait> GET(string url, IReadOnlyDictionary<string, string>? query, httpCallBack callback)
    {
        using var request = WebRequest.Get(url, query is { Count: > 0 } ? query : null);
        yield return Wait.Until(() => request.Done);
        var answer = request.Answer!;
        if (answer.Ok) callback(1, answer.Text);
        else callback(0, Logged(answer));
    }

    [Outside] public static IEnumerator<Wait> GET(string url, IReadOnlyDictionary<string, string>? query, httpCallBackWithBuffer callback)
    {
        using var request = WebRequest.Get(url, query is { Count: > 0 } ? query : null);
        yield return Wait.Until(() => request.Done);
        var answer = request.Answer!;
        if (answer.Ok) callback(1, answer.Bytes, "success");
        else callback(0, null, Logged(answer));
    }

    /// <summary>Uploads a file in the form field "gamedata".</summary>
    public static IEnumerator<Wait> uploadFile(
        string url, IReadOnlyDictionary<string, string> query, byte[] file, string fileName, httpCallBackWithBuffer? callback, float limit = WebRequest.UsualLimit)
    {
        using var request = WebRequest.Post(url, query, ("gamedata", fileName, file), limit);
        yield return Wait.Until(() => request.Done);
        var answer = request.Answer!;
        if (answer.Status == 200) callback?.Invoke(1, answer.Bytes, answer.Text);
        else callback?.Invoke(0, null, Logged(answer));
    }

    /// <summary>Downloads a file. An answer that does not give its length is no file but a message to the player, and counts as a failure.</summary>
    public static IEnumerator<Wait> DownLoadFile(string url, IReadOnlyDictionary<string, string> query, httpCallBackWithBuffer? callback)
    {
        using var request = WebRequest.Post(url, query);
        yield return Wait.Until(() => request.Done);
        var answer = request.Answer!;
        if (answer.Status != 200) callback?.Invoke(0, null, Logged(answer));
        else if (answer.HasLength) callback?.Invoke(1, answer.Bytes, "success");
        else
        {
            World.Current.Log.Info(answer.Text);
            callback?.Invoke(0, null, answer.Text);
        }
    }

    static string Logged(WebAnswer answer)
    {
        World.Current.Log.Warning("httpError :" + answer.Error);
        return answer.Error;
    }
}
