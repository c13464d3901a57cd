using System.Globalization;
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>The player and those who meet them: portraits, letters, names, clothes.</summary>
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

        CheckClothes(findings);
    }

    static void CheckClothes(Findings findings)
    {
        new SheetRules<TableDress, int>(Table.Dress, findings)
            .Text("Name", dress => dress.Name)
            .Condition("UnlockCondition", dress => dress.UnlockCondition)
            .Refers("ChildId", Table.Dress, dress => dress.ChildId)
            .Refers("AvatarCameraId", Table.DressCamera, dress => dress.AvatarCameraId)
            .Must("CurrencyType", "must be coins, blossoms, emeralds or clovers", dress => dress.Price == 0 || dress.CurrencyType is 1 or 3 or 5 or 9)
            .Must("Id", "lies in a range that means something else", dress => dress.Id is > 500 and < 500000);
        new SheetRules<TableDressWallpaper, int>(Table.DressWallpaper, findings)
            .Text("Name", paper => paper.Name)
            .Condition("UnlockCondition", paper => paper.UnlockCondition)
            .Must("Path", "must end in the last two digits of its number", paper => paper.Path.EndsWith($"{paper.Id % 100:00}", StringComparison.Ordinal));
        new SheetRules<TableDressCamera, int>(Table.DressCamera, findings).Holds(1);
        new SheetRules<TableDefaultDress, int>(Table.DefaultDress, findings).Holds(0, 1).Refers("DefaultAvatarIds", Table.Dress, outfit => outfit.DefaultAvatarIds);
    }
}
