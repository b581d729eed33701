/// <summary>
/// Web requests as tasks: a component runs them, and when it ends nobody is called back.
/// State 1 is success, 0 a failure with its reason.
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

    public static IEnumerator<Wait> GET(string url, IReadOnlyDictionary<string, string>? query, httpCallBackWithBuffer callback)
    {
        using var request = WebRequest.Get(url, query is { Count: > 0 } ? query : null);
        yield return Wait.Until(() => request.Done);
        var answer = request.Answer!;
        if (answer.Ok) callback(1, answer.Bytes, "success");
        else callback(0, null, Logged(answer));
    }

    /// <summary>Sends a file in the form field "gamedata".</summary>
    public static IEnumerator<Wait> uploadFile(
        string url, IReadOnlyDictionary<string, string> query, byte[] file, string fileName, httpCallBackWithBuffer? callback, float limit = WebRequest.UsualLimit)
    {
        using var request = WebRequest.Post(url, query, ("gamedata", fileName, file), limit);
        yield return Wait.Until(() => request.Done);
        var answer = request.Answer!;
        if (answer.Status == 200) callback?.Invoke(1, answer.Bytes, answer.Text);
        else callback?.Invoke(0, null, Logged(answer));
    }

    /// <summary>Fetches bytes. The service marks data by their length; without one the reply is a message to the player.</summary>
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
