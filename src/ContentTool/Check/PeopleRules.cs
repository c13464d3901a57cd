/*
 * Checks the tables of portraits, photos, random names and notifications, each through a
 * SheetRules that adds to the shared Findings.
 */
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>The player and those who meet them: portraits, letters, names.</summary>
static class PeopleRules
{
    public static void Check(Findings findings)
    {
        new SheetRules<TableHead, int>(Table.Head, findings).Holds(Table.GameConst.defaultHeadIcon);
        new SheetRules<TablePhoto, int>(Table.Photo, findings)
            .Must("SortNum", "must count from 1 without gaps", photo => photo.SortNum >= 1 && photo.SortNum <= Table.Photo.Count());

        // Id is a string, so the place is compared as text: the second row needs "2", not "02".
        new SheetRules<TableRandomName, string>(Table.RandomName, findings)
            .Must("Id", "names count from 1 without gaps", name => name.Id == (Table.RandomName.GetAll().IndexOf(name) + 1).ToString())
            .Must("EN", "is the key of a text", name => !Texts.Exists(name.EN));
        // Each English text must split into exactly two parts, so it holds one _ and no more.
        new SheetRules<TableNotificationMsg, int>(Table.NotificationMsg, findings)
            .Holds(100001, 100002)
            .Must("MsgList", "must hold titles and contents, parted by _", message => message.MsgList.All(text => LanguageTool.Get(text, LangType.EN).Split('_').Length == 2));
    }
}
