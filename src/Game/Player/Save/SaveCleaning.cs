/*
 * Removes duplicates in place after StorageManager.SetData has filled the sections of a running
 * game. A general pass handles lists of numbers and texts; the user and activity sections then get
 * passes of their own, because their records are compared by one member.
 */
namespace Petalwheel.Player;

/// <summary>Puts a save in order after another one has been read into it. None of this counts as a change.</summary>
static class SaveCleaning
{
    /// <summary>Leaves each item of a list once, and each letter of the server once.</summary>
    public static void RemoveRepeats(IReadOnlyList<StorageBase> sections)
    {
        foreach (var section in sections)
        {
            foreach (var list in section.GetType().GetProperties().Select(property => Inside(property.GetValue(section))))
            {
                if (list is List<int> numbers)
                    CommonUtil.trimMultiple(numbers);
                else if (list is List<string> words)
                    CommonUtil.trimMultiple(words);
            }

            if (section is StorageUserInfo user)
                RemoveRepeatedMails(user);
            else if (section is StorageActivityInfo events)
                RemoveRepeats(events.TourMatchActivityData);
        }
    }

    /// <summary>
    /// A property that is no collection of the save gives null, which matches neither list type and
    /// is passed over.
    /// </summary>
    static object? Inside(object? container) => (container as IStoredAs)?.Stored;

    static void RemoveRepeatedMails(StorageUserInfo user)
    {
        HashSet<int> known = [];
        List<int> handled = [];
        List<MailData> kept = [];
        foreach (var mail in user.MailData)
        {
            // Local mails share one id, so they are exempt; comparing them would leave only the
            // first.
            if (mail.ServerId != Player.MailData.LocalMail && !known.Add(mail.ServerId))
                continue;

            // With server mails 7, 7 and 9, of which 9 is read, one 7 stays, while mail 9 and its
            // read mark both go.
            if (mail.ServerId != Player.MailData.LocalMail && user.ReadServerMail.Contains(mail.ServerId))
                handled.Add(mail.ServerId);
            else
                kept.Add(mail);
        }

        handled.ForEach(id => user.ReadServerMail.Plain.Remove(id));
        user.MailData.Clear();
        user.MailData.AddRange(kept);
    }

    static void RemoveRepeats(TourMatchActivityStorageData tournament)
    {
        tournament.ClearRepeatData();
        HashSet<string?> pictures = [];
        // The first outfit with a given image name stays; null counts as a name too.
        tournament.RankShowDressupData.RemoveAll(outfit => !pictures.Add(outfit.imageName));
    }
}
