namespace Petalwheel.Server.Accounts;

/// <summary>Ties the player's account to a pass, which then opens it from other devices too. A pass that opens another villa already tells whose.</summary>
sealed class BindUser(PassBook passes) : IHandler
{
    public string Request => "QBindUser";

    public ValueTask<Reply> Answer(Call call)
    {
        var (type, id, token) = (call.Text("type"), call.Text("id"), call.Text("thirdtoken"));
        return call.Write(rows => type == Links.Pass && passes.IsProof(rows, token, id)
            ? Links.Tie(rows, call.Account, call.Session.Device, id) is var code && code == Code.PassOwnsAnother ? DescribeOwner(rows, id) : Reply.Refused(code)
            : Reply.Refused(Code.PassWrong));
    }

    static Reply DescribeOwner(Database rows, string id)
    {
        var (name, head, level) = rows.First("""
            select nick_name, head_icon, story_level from account join link using (pid) where type = ?1 and platform_id = ?2
            """, row => (row.GetString(0), row.GetInt32(1), row.GetInt32(2)), Links.Pass, id);
        return Reply.With(json =>
        {
            json.WriteString("name", name);
            json.WriteNumber("head", head);
            json.WriteNumber("level", level);
        }, code: Code.PassOwnsAnother);
    }
}
