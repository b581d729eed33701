namespace vorn.UI;

/// <summary>
/// The named arguments with which a screen is opened. Each screen agrees on their names and types with the code that opens it;
/// the first value under a name stays.
/// </summary>
public sealed class uiParam : NamedValues<uiParam>
{
    /// <summary>Passes a single record to a screen instead of named arguments. The compiler then checks that nothing is missing.</summary>
    public static uiParam Of<TAbout>(TAbout about) where TAbout : class => new uiParam().setValue(typeof(TAbout).Name, about);

    /// <summary>The record with which a screen was opened. Callers outside pass named arguments instead, which <c>fromWords</c> turns into the record.</summary>
    public static TAbout Read<TAbout>(uiParam? param, Func<uiParam, TAbout> fromWords) where TAbout : class => param?.About<TAbout>() ?? fromWords(param ?? new());

    public TAbout? About<TAbout>() where TAbout : class => haskey(typeof(TAbout).Name) ? getValue<TAbout?>(typeof(TAbout).Name, null) : null;

    [Outside] public int GetIntValue(string key, int otherwise) => getValue(key, otherwise);
    [Outside] public float GetFloatValue(string key, float otherwise) => getValue(key, otherwise);
    [Outside] public string? GetStringValue(string key, string? otherwise) => getValue(key, otherwise);
    [Outside] public bool GetBoolValue(string key, bool otherwise) => getValue(key, otherwise);
    [Outside] public char GetCharValue(string key, char otherwise) => getValue(key, otherwise);
    [Outside] public object? GetObjectValue(string key, object? otherwise) => getValue(key, otherwise);

    [Outside] public uiParam PutIntValue(string key, int value) => setValue(key, value);
    [Outside] public uiParam PutFloatValue(string key, float value) => setValue(key, value);
    [Outside] public uiParam PutStringValue(string key, string? value) => setValue(key, value);
    [Outside] public uiParam PutBoolValue(string key, bool value) => setValue(key, value);
    [Outside] public uiParam PutCharValue(string key, char value) => setValue(key, value);
    [Outside] public uiParam PutObjectValue(string key, object? value) => setValue(key, value);

    [Outside] public void Claer() => m_dicParams.Clear();
}
