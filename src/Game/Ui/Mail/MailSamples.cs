/*
 * Opens the letter screens as samples. Receive puts a letter into the mail box by its id and gets
 * it back; a sample then hands it to the screen, passes its id, or leaves the list to show what
 * the box holds.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Ui;

static class MailSamples
{
    static MailLogic Box => ActivityManager.Instance.MailLogic;

    [Sample("UIMailDetail")]
    static void Letter() => UIManager.Instance.ShowUI(UIModuleEnum.UIMailDetail, Receive(10001));

    [Sample("UIMailDetail/Photo")]
    static void WithPhoto() => UIManager.Instance.ShowUI(UIModuleEnum.UIMailDetail, Receive(117));

    [Sample("UIReceiveNewMail")]
    static void Closed()
    {
        Receive(6);
        UIManager.Instance.ShowUI(UIModuleEnum.UIReceiveNewMail, 6);
    }

    [Sample("UIReceiveNewMail/Theme")]
    static void InTheWeeksColour()
    {
        // The event begins before Closed opens the screen, so that it is already running when the
        // screen is built up.
        EventRehearsal.Begin(ActivityManager.Instance.ThemeActivity);
        Closed();
    }

    [Sample("UIMailListNew")]
    static void Several()
    {
        foreach (var id in (int[])[2, 14, 6, 10001])
            Receive(id);

        // Makes the same call as UIMailDetail on closing, so that letters 2 and 14 differ in the
        // list from the untouched 6 and 10001.
        Box.UpdateMaidDataOpenState(Box.GetMailById(2)!, isFromMailListUI: true);
        Box.UpdateMaidDataOpenState(Box.GetMailById(14)!, isFromMailListUI: true);
        UIManager.Instance.ShowUI(UIModuleEnum.UIMailListNew);
    }

    static MailData Receive(int id)
    {
        Box.AddNewMail(id);
        return Box.GetMailById(id)!;
    }
}
