namespace Petalwheel.Server.Accounts;

/// <summary>Ties the player's account to a pass, which then opens it from other devices too.</summary>
sealed class BindUser(PassBook passes) : IHandler
{
    public string Request => "QBindUser";

    public ValueTask<Reply> Answer(Call call)
    {
        var (type, id, token) = (call.Text("type"), call.Text("id"), call.Text("thirdtoken"));
        return call.Write(rows => type == Links.Pass && passes.IsProof(rows, token, id)
            ? Reply.Refused(Links.Tie(rows, call.Account, call.Session.Device, id))
            : Reply.Refused(Code.PassWrong));
    }
}
