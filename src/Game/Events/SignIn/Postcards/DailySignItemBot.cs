namespace Petalwheel.Events;

/// <summary>One of the goods that come with a postcard.</summary>
public sealed class DailySignItemBot : Component
{
    [Bind("Icon")] Picture icon = null!;
    [Bind("Count")] Text textNum = null!;
    [Bind("Plus")] SceneObject textAdd = null!;

    /// <param name="isFirst">The others follow with a plus sign.</param>
    public void SetData(Goods reward, bool isFirst)
    {
        icon.Sprite = reward.Picture;
        textNum.Value = reward.Count > 1 ? CommonUtil.Times(reward.Count) : "";
        textAdd.Active = !isFirst;
    }

    /// <summary>It is grey when its day has passed in vain.</summary>
    public void RefreshState(bool isMissed) => CommonUtil.SetImgGray(icon, isMissed);
}
