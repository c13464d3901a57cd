/*
 * Trades a name and a password at the server for a token and an id. Ask shows the screen and keeps
 * the callback; Make and Enter both go through Send, and Read either shows a problem and leaves
 * the screen open for another try, or answers and hides it. The callback is used up by its first
 * call, so that hiding the screen afterwards does not answer again.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Player;

/// <summary>Lets players show who they are with a name and a password, which the game server knows.</summary>
public sealed class UIVillaPass : BaseUI
{
    const string Name = "Tips/UIVillaPass", Door = "/platform/login";

    [Bind("Bg/Content")] Text content = null!;
    [Bind("Bg/Name")] Input nameField = null!;
    [Bind("Bg/Password")] Input passwordField = null!;
    [Bind("Bg/Problem")] Text problem = null!;
    [Bind("Bg/Buttons/New")] Button newButton = null!;
    [Bind("Bg/Buttons/Open")] Button openButton = null!;

    [NotCopied] Action<string?, string?>? answered;

    [Sample(Name)]
    static void Show() => Ask((_, _) => { });

    /// <summary>Answers with a token and the pass's id, or with nothing when the player leaves.</summary>
    public static void Ask(Action<string?, string?> answered)
    {
        if (UIManager.Instance?.ShowUI<UIVillaPass>(Name) is { } screen)
            screen.answered = answered;
        else
            answered(null, null);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        content.Value = LanguageTool.Get(GameConfig.Instance.IsAtHome ? "Pass_Home" : "Pass_Text");
    }

    void Make() => Send(isNew: true);

    void Enter() => Send(isNew: false);

    void Send(bool isNew)
    {
        // SetBusy greys both buttons together, so one stands for both: a second click sends
        // nothing while a call is on its way.
        if (newButton.Greyed)
            return;

        // Without an address it ends before SetBusy, since no reply would come to free the buttons
        // again.
        if (GameConfig.Instance.AddressOf(Door) is not { Length: > 0 } address)
        {
            problem.Value = LanguageTool.Get("Download_Conten02");
            return;
        }

        SetBusy(true);
        var call = WebCall.Post(address, JsonBody.Write(new { name = nameField.Value, password = passwordField.Value, @new = isNew }), HttpTimeoutConfig.GetTimeoutSeconds(Door));
        call.Ended += Read;
        Loop.Web.Send(call);
    }

    void Read(WebReply reply)
    {
        // This also empties the problem text, so it has to come before a new one is set.
        SetBusy(false);
        if (!JsonTree.TryParse(reply.Text, out var answer) || !answer["code"].Is(0))
        {
            problem.Value = LanguageTool.Get(ProblemOf(answer["code"].Int));
            return;
        }

        Answer(answer["token"].Text, answer["id"].Text);
        Hide();
    }

    void SetBusy(bool isBusy)
    {
        newButton.Greyed = openButton.Greyed = isBusy;
        problem.Value = "";
    }

    void Answer(string? token, string? id)
    {
        // Cleared before the call: after a success OnHideEnd comes with nulls, finds no callback
        // and tells nothing.
        var tell = answered;
        answered = null;
        tell?.Invoke(token, id);
    }

    protected override void OnHideEnd()
    {
        Answer(null, null);
        base.OnHideEnd();
    }

    /// <summary>
    /// A code without a text of its own, say -5, gets the same text as a missing address.
    /// </summary>
    static string ProblemOf(int code) => code switch
    {
        -20 => "Pass_Taken",
        -21 => "Pass_Wrong",
        -22 => "Pass_TooShort",
        -23 => "Pass_Locked",
        _ => "Download_Conten02",
    };
}
