/// <summary>
/// A request for which a screen holds still. Who waits longer than a moment is told for what, and can give it up with a button or Escape.
/// </summary>
static class Errand
{
    const float Moment = 0.4f;

    /// <param name="request">Made with what is to be called first when the answer is there.</param>
    /// <param name="givenUp">The player does not wait any longer. Nobody is called back then.</param>
    public static void Run(BaseUI screen, string message, Func<Action, IEnumerator<Wait>> request, Action? givenUp = null)
    {
        var hold = screen.WholeScreen;
        // One is on its way already.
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
                if (isOut) mobileMethd.showProgress(message, GiveUp);
                yield return Wait.Until(() => !isOut);
            }
            finally
            {
                // Also when the screen goes meanwhile.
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
