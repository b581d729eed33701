/// <summary>Stands in for a shop, which the desktop has none of: the player is asked, and no money is taken.</summary>
public sealed class AskingPayment : IPayment
{
    public void Buy(PaymentRequest request, Action<PaymentResult> answer)
    {
        if (MsgDialog.showDialog() is not { } question)
        {
            Answer(false);
            return;
        }
        question.m_dialogType = DialogType.Choose;
        question.m_showMessage = $"{request.Name}  {request.Price}\n{Msg.getMsgByKey("key_confirmetobuy")}";
        question.m_ClickOk = () => Answer(true);
        question.m_ClickYes = () => Answer(false);

        // A shop takes its time, too: nobody is answered inside his own call.
        void Answer(bool bought) => World.Current.OnMainThread(() => answer(new(request, "", bought)));
    }
}
