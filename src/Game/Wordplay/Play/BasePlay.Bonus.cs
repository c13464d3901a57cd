using System.Numerics;

namespace Petalwheel.Wordplay;

// Words that no board asked for: each flies into the jar, and so many of them win something.
public partial class BasePlay
{
    const string OpenBox = "UIs/GameWord/Effect/box_open_2";
    const float Swell = 0.5f, Rest = 0.1f, IntoJar = 0.7f, BoxFlight = 0.4f, BoxOpens = 1.2f, BoxSeconds = 3;

    /// <summary>The jar of bonus words.</summary>
    [Bind("UILayer/ExtraWord")] public SceneObject extraWordBtnObj = null!;

    protected virtual void ExtraAnswer(string answer)
    {
        ExtraAnswerAction?.Invoke();
        SoundPlay.PlaySFX(Table.Sound.sfx_bouns_win);
        LockScreen(true);
        AddFlower(Table.GameConst.bonusAwardFlower);
        var award = LevelManager.AddExtraWordCount();
        if (award is not null)
        {
            DataManager.userInfo.ChangeGoodsCountWithFly(award);
            DataManager.userInfo.ChangeGoodsCount(award, Const.FormatAction(DataAction.Bouns));
        }

        var word = answerPreview.previewBg.Object.Copy(Object, keepWorldPlace: true);
        answerPreview.previewBg.Object.Active = false;
        answerPreview.RightAnimation();
        Loop.Tweens.Chain()
            .Append(word.ScaleTo(1.8f, Swell))
            .Wait(Rest)
            .Append(word.ScaleTo(0, IntoJar))
            .Join(word.MoveTo(extraWordBtnObj, IntoJar))
            .Then(() => Collected(word, award));
        TableBI.BonusWords(DataManager.userInfo.ExtraWordCount, answer);
    }

    void Collected(SceneObject word, List<Triangle<int, int, int>>? award)
    {
        word.Destroy();
        SoundPlay.PlaySFX(Table.Sound.sfx_addScore);
        if (award is null)
        {
            LockScreen(false);
            return;
        }

        var jar = extraWordBtnObj.Copy(Object, keepWorldPlace: true);
        Loop.Tweens.Chain().Append(jar.ScaleTo(0.3f, BoxFlight)).Join(jar.MoveTo(this, BoxFlight)).Then(() =>
        {
            jar.Destroy();
            ShowAward(award);
        });
    }

    void ShowAward(List<Triangle<int, int, int>> award)
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_common_gift_open);
        var box = PlayEffectManager.CreateEffect(OpenBox, Object, Vector3.Zero, Vector3.One);
        Loop.Routines.After(BoxSeconds, () => Res.Recycle(box), this);
        Loop.Routines.After(BoxOpens, () =>
        {
            LockScreen(false);
            UIManager.Instance.ShowUI(UIModuleEnum.UIGetReward, award, LanguageTool.Get("AWARD"));
        }, this);
    }
}
