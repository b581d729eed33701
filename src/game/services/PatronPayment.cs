/// <summary>Pays for entries of the shop with the money of the patron. A dialog asks the player first.</summary>
public sealed class PatronPayment : IPayment
{
    public void Buy(PaymentRequest request, Action<PaymentResult> answer)
    {
        if (PatronDialog.showDialog(request, Answer) == null) Answer(false);

        // The answer is given in the next frame, because callers do not expect it before their call has returned.
        void Answer(bool isPaid) => World.Current.OnMainThread(() => answer(new(request, isPaid ? $"{World.Current.Clock.Now:yyMMddHHmmss}-{request.Entry}" : "", isPaid)));
    }
}
