namespace Petalwheel.Player;

/// <summary>What lies in a letter: goods, or something that the people who help players can set right, written as goods below 0.</summary>
static class MailRewards
{
    const int NextTask = -1, Level = -2, Photo = -3;

    static UserInfo Player => DataManager.userInfo;

    public static void Give(MailData mail)
    {
        var action = Const.FormatAction(DataAction.Mail, (mail.IsFromServer ? mail.ServerId : mail.Id).ToString());
        foreach (var reward in mail.Reward ?? [])
            Give(reward, action);
    }

    static void Give(Goods reward, Dictionary<string, string> action)
    {
        switch (reward.Kind)
        {
            case Level when reward.Count > 0:
                Player.Level = reward.Count;
                break;
            case NextTask when Table.Task.Get(reward.Count) is not null:
                DataManager.taskInfo.CheatToSkipToTask(reward.Count);
                break;
            case Photo when Table.Photo.GetAll().FirstOrDefault(photo => photo.ActiveTask == reward.Count) is { } photo:
                TaskInfo.forceAddTaskID(reward.Count);
                if (UIManager.HasScreen(UIModuleEnum.UIPopPhoto))
                    PopStackManager.Instance.Push(UIModuleEnum.UIPopPhoto, photo.Id, UIPopPhoto.JustFound);

                break;
            case var goods when goods == Table.GoodsId.NoInterstitialAd && reward.Item <= 0:
                // Without a length it is a moment; that never shortens what the player has.
                Player.NoAdExp = Math.Max(Player.NoAdExp, reward.Count);
                break;
            case > 0:
                Player.Give(reward, action);
                WonFurniture.ChooseAndShow(reward);
                break;
        }
    }
}
