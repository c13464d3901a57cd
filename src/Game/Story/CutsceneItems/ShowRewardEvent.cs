using System.Numerics;

namespace Petalwheel.Story;

/// <summary>The reward of a task, in a box. It is the player's before the box opens, and only once, however often the cutscene is played.</summary>
public sealed class ShowRewardEvent : ScreenHold
{
    public int RewardID;

    protected override BaseUI? Open()
    {
        if (Table.TaskReward.Get(RewardID) is not { Rewards: var rewards })
        {
            Log.Error($"Task Reward {RewardID} doesn't exist!!!");
            return null;
        }

        var gained = StorageManager.Instance.GetStorage<StorageTaskInfo>().GainedTaskRewards;
        if (gained.Contains(RewardID))
            return null;

        gained.Add(RewardID);
        var reason = ((int)DataAction.Task).ToString();
        DataManager.userInfo.Give(rewards, new Dictionary<string, string> { ["Action"] = reason, ["V1"] = reason });
        return UIGetReward.OpenBox(rewards, Vector3.Zero);
    }
}
