namespace vorn;

/// <summary>The spring event: when it runs, and until when its eggs can be exchanged.</summary>
public static partial class Global
{
    const int SpringDays = 9, ExchangeDays = 11, LastSpringDay = 13;

    /// <summary>The first day of the spring event.</summary>
    public static DateTime EasterActivityStartTime;

    public static bool IsEasterActivityOver;
    [Outside] public static bool IsEasterActivityStart, IsEasterExchangeTimeOver;

    /// <summary>The state of the spring event: 0 unknown, 1 running, 2 over.</summary>
    [Outside] public static int IsEatserActivityOver2;

    static void ResetSpringEvent()
    {
        EasterActivityStartTime = new(2021, 4, 1);
        IsEasterActivityStart = IsEasterActivityOver = IsEasterExchangeTimeOver = false;
        IsEatserActivityOver2 = 0;
    }

    static void RefreshSpringEvent()
    {
        if (m_serverTime >= EasterActivityStartTime && m_serverTime <= new DateTime(EasterActivityStartTime.Year, EasterActivityStartTime.Month, LastSpringDay)) IsEasterActivityStart = true;
        var days = (m_serverTime - EasterActivityStartTime).TotalDays;
        if (days >= 0)
        {
            IsEasterActivityOver = days > SpringDays;
            IsEatserActivityOver2 = IsEasterActivityOver ? 2 : 1;
        }
        if (days > ExchangeDays) IsEasterExchangeTimeOver = true;
    }
}
