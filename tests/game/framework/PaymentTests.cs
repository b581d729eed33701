public sealed class PaymentTests
{
    [Theory, InlineData(true), InlineData(false)]
    public void The_player_decides_and_the_answer_belongs_to_its_request(bool buys)
    {
        using var game = new Headless();
        GameLoader.initData();
        var answers = new List<PaymentResult>();
        var request = new PaymentRequest(104, "silver", "A chest of silver", "$4.99");
        new AskingPayment().Buy(request, answers.Add);
        game.Run(0.6f);
        Assert.Empty(answers);

        var question = (MsgDialog)UIManager.getCurActiveDialog()!;
        Assert.Contains("A chest of silver", question.m_showMessage, StringComparison.Ordinal);
        game.Click(buys ? question.getOkBtn() : question.getCancelBtn());
        game.Run(0.6f);
        Assert.Equal([new PaymentResult(request, "", buys)], answers);
    }
}
