namespace Petalwheel.Server.Requests;

/// <summary>Answers all requests of one name.</summary>
interface IHandler
{
    /// <summary>The request's name on the wire.</summary>
    string Request { get; }

    /// <summary>Requests without a session never get a session code.</summary>
    bool NeedsSession => true;

    ValueTask<Reply> Answer(Call call);

    /// <summary>The session has ended, or the account was opened on another device since, as the code tells; whatever this device still sends is refused.</summary>
    ValueTask<Reply> AnswerLate(Call call, int code) => new(Reply.Refused(code));
}
