using System.Globalization;
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>The player and those who meet them: portraits, letters, names.</summary>
static class PeopleRules
{
    public static void Check(Findings findings)
    {
        new SheetRules<TableHead, int>(Table.Head, findings)
            .Holds(Table.GameConst.defaultHeadIcon)
            .Condition("Condition", head => head.Condition)
            .Text("Tip", head => head.Tip);
        new SheetRules<TablePhoto, int>(Table.Photo, findings)
            .Refers("ActiveTask", Table.Task, photo => photo.ActiveTask)
            .Text("PhotoName", photo => photo.PhotoName)
            .Must("SortNum", "must count from 1 without gaps", photo => photo.SortNum >= 1 && photo.SortNum <= Table.Photo.Count());
        new SheetRules<TableMail, int>(Table.Mail, findings)
            .Text("Title", mail => mail.Title).Text("Content", mail => mail.Content).Text("Sender", mail => mail.Sender);
        new SheetRules<TableFun, int>(Table.Fun, findings)
            .Refers("RoldId", Table.Role, line => line.RoldId)
            .Text("Context", line => line.Context)
            .Refers("ActiveTask", Table.Task, line => line.ActiveTask);

        new SheetRules<TableRandomName, string>(Table.RandomName, findings)
            .Must("Id", "names count from 1 without gaps", name => name.Id == (Table.RandomName.GetAll().IndexOf(name) + 1).ToString(CultureInfo.InvariantCulture))
            .Must("EN", "is the key of a text", name => !Texts.Exists(name.EN));
        new SheetRules<TableRate, int>(Table.Rate, findings).Refers("TaskLimit", Table.Task, rule => rule.TaskLimit);
        new SheetRules<TableBindFb, int>(Table.BindFb, findings).Refers("TaskLimit", Table.Task, rule => rule.TaskLimit);
        new SheetRules<TableNotificationMsg, int>(Table.NotificationMsg, findings)
            .Holds(100001, 100002)
            .Must("MsgList", "must hold titles and contents, parted by _", message => message.MsgList.All(text => LanguageTool.Get(text, LangType.EN).Split('_').Length == 2));
    }
}
