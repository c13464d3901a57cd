using System.Globalization;

namespace Petalwheel.Events;

/// <summary>Something that a level gives when it is solved for the first time.</summary>
public sealed class UITimeLimitedLvlConfirmEnterAwardItem : Component
{
    [Bind("Icon")] Picture ImgIcon = null!;
    [Bind("Count")] Text TxtCount = null!;
    [Bind("Got")] SceneObject ObjRewardGotMark = null!;
    [Bind("Look")] LookButton look = null!;

    public void SetData(Goods goods, bool isGot)
    {
        ImgIcon.Sprite = goods.Picture;
        TxtCount.Value = CommonUtil.Times(goods.Count);
        ObjRewardGotMark.Active = isGot;
        look.SetData(goods, isOwn: isGot);
    }
}

/// <summary>One of the fastest players of a level.</summary>
public sealed class UITimeLimitedLvlConfirmEnterRankItem : Component
{
    const int LongestName = 8;

    [Bind] Picture ground = null!;
    [Bind("Medal")] Picture ImgRankMark = null!;
    [Bind("Head")] ProfileItem HeadInfo = null!;
    [Bind("Name")] Text TxtName = null!;
    [Bind("Record")] Text TxtRecord = null!;

    public Sprite? own, usual;

    /// <summary>For the first, the second and the third.</summary>
    public Sprite[] medals = [];

    public void SetData(TimeLimitedLevelRankDataPlayer row, int rank)
    {
        var isMine = row.PID == StorageManager.Account.Uid;
        ground.Sprite = isMine ? own : usual;
        ImgRankMark.Sprite = medals[rank - 1];
        HeadInfo.InitData(isMine ? DataManager.userInfo.HeadIconID : row.HeadIcon);
        TxtName.Value = isMine ? LanguageTool.Get("Acitvity_LimitLevel_List3") : Markup.Plain(Shorten(row.NickName is { Length: > 0 } name ? name : $"guest_{row.PID}"));
        TxtRecord.Value = Seconds(row.RecordTime);
    }

    /// <summary>A time in seconds with one place after the point, and none where it is zero.</summary>
    public static string Seconds(int milliseconds) => string.Format(LanguageTool.Get("Clock_Seconds"),
        Math.Round(Math.Max(milliseconds, TimeLimitedLevelLogic.ShortestRecord) / 1000m, 1, MidpointRounding.AwayFromZero));

    static string Shorten(string name)
    {
        var signs = new StringInfo(name);
        return signs.LengthInTextElements > LongestName ? signs.SubstringByTextElements(0, LongestName - 1) + "..." : name;
    }
}
