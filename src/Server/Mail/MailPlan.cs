namespace Petalwheel.Server.Mail;

/// <summary>A letter of <c>mails.json</c> and when it is due. Without a time it is only sent by hand.</summary>
sealed record MailPlan
{
    const int Day = 24 * 3600;

    public required string Key { get; init; }

    /// <summary>Language keys, which the game translates.</summary>
    public required string Title { get; init; }
    public required string Content { get; init; }

    /// <summary>Goods as "id:count" or "id:count:extra id", separated by ";".</summary>
    public string Attachment { get; init; } = "";

    /// <summary>So many days after the account was made; 0 is the first login.</summary>
    public int? AccountDays { get; init; }

    /// <summary>At the return after so many days away.</summary>
    public int? DaysAway { get; init; }

    /// <summary>From this day on, for <see cref="Days"/> days, and again every <see cref="Every"/> days.</summary>
    public DateTimeOffset? From { get; init; }
    public int Days { get; init; } = 14;
    public int Every { get; init; }

    /// <summary>What makes this letter the same one for an account; null when it is not due.</summary>
    public string? DueAs(in Recipient player, long now)
    {
        if (AccountDays is { } age)
            return now - player.Created >= age * Day ? Key : null;
        if (DaysAway is { } away)
            return player.DaysAway >= away ? $"{Key} {player.Returned / Day}" : null;
        if (From is not { } from || now < from.ToUnixTimeSeconds())
            return null;

        var day = (int)((now - from.ToUnixTimeSeconds()) / Day);
        var (round, dayOfRound) = Every > 0 ? Math.DivRem(day, Every) : (0, day);
        return dayOfRound < Days ? $"{Key} {round}" : null;
    }
}

readonly record struct Recipient(int Account, long Created, long Returned, int DaysAway);
