/*
 * Shows one task of a story pack as a row with its price, the pack's progress and, at times, a
 * cheaper offer for a film, and runs the payment. OnShow must come first: it sets the task and the
 * discount that both buttons read. The price button calls Begin directly; the film button goes
 * through Watch, which hands Begin to StarDiscount as a callback. Begin locks the row and runs
 * Pay, which plays the flight of the stars and books them only at its end.
 */
namespace Petalwheel.Tasks;

/// <summary>A task of a story pack in the task book. It costs the pack's own stars, fewer for a film now and then, and is done at once.</summary>
public sealed class UIPayTaskBranch : Component
{
    const double CostSeconds = 0.4;
    const float CostRises = 40, NameAlone = -7, NameAboveFilm = 11;

    [Bind("Image_TaskIcon")] Picture imageTaskIcon = null!;
    [Bind("Text_TaskName")] Text textTaskName = null!;
    [Bind("Text_PaySECTION")] Text textPaySection = null!;
    [Bind("Text_TaskProgress")] Text textTaskProgress = null!;
    [Bind("Start_NoTimeBack")] Button buttonCanClick = null!;
    [Bind("Start_NoTimeBack/Image_Reward")] Picture imageReward = null!;
    [Bind("Start_NoTimeBack/Text_RewardNum")] Text textRewardNum = null!;
    [Bind("Ads_Btn")] Button adsBtn = null!;
    [Bind("Ads_Btn/Text")] Text adsDeductText = null!;
    [Bind("Ads_Btn/Star")] Picture filmCurrency = null!;
    [Bind("Image_Fly")] Text imageFly = null!;

    [NotCopied] TableTask? task;

    /// <summary>So many stars less for watching a film.</summary>
    [NotCopied] int discount;
    /// <summary>
    /// Set by Begin and cleared only by OnShow, so a row that has begun to pay takes no second tap
    /// until it is shown anew.
    /// </summary>
    [NotCopied] bool isPaying;

    static TaskInfo Tasks => DataManager.taskInfo;
    static UserInfo Player => DataManager.userInfo;

    int Currency => Player.GetGoodsIDByTaskCurrencyType(task!.CurrencyType);

    public void OnShow(int taskID)
    {
        task = Table.Task.Get(taskID)!;
        isPaying = false;
        (buttonCanClick.Object.Active, imageFly.Object.Active) = (true, false);
        imageTaskIcon.Sprite = Res.LoadResource<Sprite>(UITaskBranch.GetTaskIconPath(task));
        textTaskName.Value = LanguageTool.Get(task.TaskName);
        textPaySection.Value = LanguageTool.Get(Table.PaidCutSceneConfig.GetAll().Find(pack => PaidCutSceneLogic.TypeOf(pack.Id) == task.Type)?.PayCutsceneName);
        // Tasks without a price count in neither number: a pack with 8 priced tasks, 3 of them
        // done, reads 3/8.
        var pack = Table.Task.GetAll().FindAll(other => other.Type == task.Type && other.Star > 0);
        textTaskProgress.Value = $"{pack.Count(static other => Tasks.PayTaskIsFinshed(other.Id))}/{pack.Count}";
        imageReward.Sprite = CommonUtil.GetItemSprite(Currency);
        textRewardNum.Value = $"{task.Star}";
        discount = StarDiscount.Of(task);
        ShowFilm(task);
    }

    protected override void OnCreated()
    {
        buttonCanClick.Clicked += () => Begin(off: 0);
        adsBtn.Clicked += Watch;
    }

    void ShowFilm(TableTask offered)
    {
        // At a price of 3, a discount of 1 shows 2 beside the star, while a discount of 3 shows
        // the free text and hides the star.
        var (isOffered, isFree) = (discount > 0, discount == offered.Star);
        adsBtn.Object.Active = isOffered;
        (textTaskName.Wraps, textTaskName.Shrinks) = (!isOffered, isOffered);
        textTaskName.Box.AnchoredPosition = textTaskName.Box.AnchoredPosition with { Y = isOffered ? NameAboveFilm : NameAlone };
        if (!isOffered)
            return;

        adsDeductText.Value = isFree ? LanguageTool.Get("Film_Free") : $"{offered.Star - discount}";
        filmCurrency.Sprite = imageReward.Sprite;
        filmCurrency.Object.Active = !isFree;
        StarDiscount.TellShown(offered);
    }

    void Begin(int off)
    {
        // HasStars stands last because it closes the book when the stars are too few; a locked or
        // empty row must not get that far.
        if (isPaying || task is null || !HasStars(task, task.Star - off))
            return;

        isPaying = true;
        if (discount == 0)
            StarDiscount.resetAds();

        Run(Pay(task, task.Star - off));
    }

    void Watch()
    {
        if (isPaying || task is null || !HasStars(task, task.Star - discount))
            return;

        // The lambda reads discount when it is called, not now, and Begin then checks the stars
        // again.
        StarDiscount.Watch(task, () => Begin(discount));
    }

    bool HasStars(TableTask wanted, int count)
    {
        if (CommonUtil.IsEnough(Currency, count))
            return true;

        Object.GetAbove<BaseUI>()!.Hide(immediately: true);
        UINotEnoughCurrencyTips.Open(Currency, "NotEnough_crown_Title", wanted.Type);
        return false;
    }

    /// <summary>The stars fly to the button, and the task is done. Whoever leaves the game before has paid nothing.</summary>
    IEnumerator<Wait> Pay(TableTask bought, int stars)
    {
        var hold = Loop.InputBlocks.Hold("payment of a task", this);
        try
        {
            SoundPlay.PlaySFX(Table.Sound.sfx_common_btn);
            var hasArrived = false;
            UITopBar.Instance.Fly(new TopBarFlyData(imageReward.Place.Position, Currency, stars, isFrom: true, TopBarFlyType.Virtual, callback: () => hasArrived = true));
            // Only the callback ends this wait, and input stays held until then.
            yield return Wait.Until(() => hasArrived);

            SoundPlay.PlaySFX(Table.Sound.sfx_common_starbeused);
            (buttonCanClick.Object.Active, imageFly.Object.Active) = (false, true);
            imageFly.Value = $"- {stars}";
            imageFly.Box.AnchoredPosition = buttonCanClick.Box.AnchoredPosition;
            imageFly.Object.AnchorYTo(buttonCanClick.Box.AnchoredPosition.Y + CostRises, CostSeconds);
            yield return Wait.Seconds(CostSeconds);
        }
        finally
        {
            hold.Release();
        }

        // The stars are taken here, after the hold is released. Both values were fixed when Pay
        // began, so showing another task in this row would not change what is booked.
        Tasks.StartPayTask(bought.Id, stars);
    }
}
