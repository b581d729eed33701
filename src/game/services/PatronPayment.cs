/// <summary>How a shop entry is paid: the patron is asked, and the player decides.</summary>
public sealed class PatronPayment : IPayment
{
    public void Buy(PaymentRequest request, Action<PaymentResult> answer)
    {
        if (PatronDialog.showDialog(request, Answer) == null) Answer(false);

        // Nobody is answered inside his own call.
        void Answer(bool isPaid) => World.Current.OnMainThread(() => answer(new(request, isPaid ? $"{World.Current.Clock.Now:yyMMddHHmmss}-{request.Entry}" : "", isPaid)));
    }
}
