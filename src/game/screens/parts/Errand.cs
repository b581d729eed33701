/// <summary>
/// A request to a service during which the screen takes no clicks. If it takes longer than a moment, the player sees a message and can cancel it with a button
/// or Escape.
/// </summary>
static class Errand
{
    /// <summary>The seconds after which the player is told what he waits for. Mostly it is over before.</summary>
    public const float Moment = 0.4f;

    /// <param name="request">Creates the request. It gets an action that it must call first when the answer has arrived.</param>
    /// <param name="givenUp">Called when the player cancels the request. The request is stopped then and calls nothing back.</param>
    /// <param name="mayGiveUp">False when the player has to wait for the answer.</param>
    public static void Run(BaseUI screen, string message, Func<Action, IEnumerator<Wait>> request, Action? givenUp = null, bool mayGiveUp = true)
    {
        var hold = screen.WholeScreen;
        // Another request is still running.
        if (!hold.Interactable) return;
        hold.Interactable = false;
        var isOut = true;
        var task = screen.Run(request(End));
        screen.Run(Tell());

        void End()
        {
            if (!isOut) return;
            isOut = false;
            mobileMethd.DisProgress();
            hold.Interactable = true;
        }

        IEnumerator<Wait> Tell()
        {
            try
            {
                yield return Wait.RealSeconds(Moment);
                if (isOut) mobileMethd.showProgress(message, mayGiveUp ? GiveUp : null);
                yield return Wait.Until(() => !isOut);
            }
            finally
            {
                // The request also ends if the screen is closed meanwhile.
                End();
            }
        }

        void GiveUp()
        {
            if (!isOut) return;
            task.Stop();
            End();
            givenUp?.Invoke();
        }
    }
}
