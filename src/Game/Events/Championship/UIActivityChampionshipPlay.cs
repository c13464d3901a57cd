namespace Petalwheel.Events;

/// <summary>A level of the Butterfly Derby. Butterflies settle on its board one after the other, and every one that is caught is a point.</summary>
public sealed class UIActivityChampionshipPlay : UIActivityPlay
{
    const string EnterTip = "UIs/ActivityUIs/CommonUI/Butterflies";
    const float LettersLand = 0.5f;

    [Bind("UILayer/Butterflies")] LevelButterflyComponent butterfyComponent = null!;
    [Bind("UILayer/StatusBar (1)/Content/AwardInfo/Icon")] Picture collectIcon = null!;
    [Bind("UILayer/StatusBar (1)/Content/AwardInfo/Text")] Text collectProgress = null!;

    static RankChampionshipLogic Logic => ActivityManager.Instance.RankChampionshipLogic;

    static int Most => LevelManager.CurComboAward?.comboMax ?? 0;

    public override bool IsCollect => CollectButterfly < Most;

    /// <summary>Those that were caught here. They are kept where other levels keep their best combo, as there is none to be made.</summary>
    int CollectButterfly { get => m_HighestCombo; set => m_HighestCombo = value; }

    public override void AddCollect(int n = 1)
    {
        CollectButterfly++;
        Logic.SendScore(1);
        DataManager.userInfo.ChangeGoodsCount(Logic.CurrencyType, 1, 0, BIAction);
        SoundPlay.PlaySFX(Table.Sound.sfx_extra_collect);
        butterfyComponent.SetCollectAnim(LettersLand, () =>
        {
            UpdateScore();
            butterfyComponent.Trigger();
        });
    }

    public override void Release()
    {
        base.Release();
        butterfyComponent.Release();
    }

    protected override void OnInitData()
    {
        base.OnInitData();
        SetCombo(false);
        butterfyComponent.Init(this, collectIcon.Object);
        collectIcon.Sprite = Logic.CurrencyIcon;
        UpdateScore();
        FinishLayout = Explain;
    }

    void Explain()
    {
        if (Logic.IsFinishEnterLevelTip)
        {
            butterfyComponent.Trigger();
            return;
        }

        Logic.IsFinishEnterLevelTip = ShowEnterTip(EnterTip, butterfyComponent.Trigger);
    }

    void UpdateScore() => collectProgress.Value = string.Format("{0}/{1}", CollectButterfly, Most);
}
