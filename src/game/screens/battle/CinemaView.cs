/// <summary>A dialogue over the board. Its picture is still to come: until then nobody opens, and whoever asks for one goes on at once.</summary>
public sealed class CinemaView : BaseUI
{
    /// <summary>Hears that the dialogue has ended, and which it was.</summary>
    public Action<int>? mEndCallBack;

    /// <returns>None when there is no such screen.</returns>
    public static CinemaView? showDialog(int cinemaId) => UIManager.LoadDialg(View_Id.CinemaView, new uiParam().setValue("cinemaId", cinemaId)) as CinemaView;
}
