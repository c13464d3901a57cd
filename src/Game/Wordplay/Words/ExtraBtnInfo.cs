using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>The jar of bonus words: each new one flies into it, and a full jar opens and gives something.</summary>
public sealed class ExtraBtnInfo : Component
{
    const string OpenBox = "UIs/GameWord/Effect/box_open_2";
    const float Largest = 1.8f, Margin = 40, Swell = 0.5f, Rest = 0.1f, IntoJar = 0.7f, BoxFlight = 0.4f, BoxOpens = 1.2f, BoxSeconds = 3;

    [Bind] MotionPlayer anim = null!;
    [Bind("Caption/ProgressText")] Text progressTxt = null!;

    SceneObject Screen => Object.GetAbove<BaseUI>()!.Object;

    /// <summary>
    /// Counts a new bonus word and pays what it wins, then lets it fly from where it was spelled. The caller keeps the player from the board until the end.
    /// </summary>
    /// <param name="whenSeen">The player has also closed the screen with what it has won.</param>
    public void ExtraAnswer(string answer, SceneObject spelled, Action whenDone, Action? whenSeen = null)
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_bouns_win);
        var award = LevelManager.AddExtraWordCount();
        if (award is not null)
        {
            // Whoever left now, or drew the last word of the board, would not see it.
            whenDone += Loop.InputBlocks.Hold("a full jar opens", this).Release;
            DataManager.userInfo.Give(award, Const.FormatAction(DataAction.Bouns));
        }

        TableBI.BonusWords(DataManager.userInfo.ExtraWordCount, answer);
        PlayFlyWord();
        var word = spelled.Copy(Screen, keepWorldPlace: true);
        spelled.Active = false;
        Loop.Tweens.Chain()
            .Append(word.ScaleTo(Math.Min(Largest, (Screen.Box.Width - Margin) / word.Box.Width), Swell))
            .Wait(Rest)
            .Append(word.ScaleTo(0, IntoJar))
            .Join(word.MoveTo(this, IntoJar))
            .Then(() =>
            {
                word.Destroy();
                ExtraWordSuccess(award, whenDone, whenSeen);
            });
    }

    protected override void OnCreated() => UpdateProgress();

    void UpdateProgress()
    {
        UIExtraWord.GetRewardStageInfo(out var size, out var found);
        progressTxt.Set($"{found}/{size}");
    }

    void PlayNormal() => anim.Play("bouns_words_a1");

    void PlayFlyWord() => anim.Play("bouns_words_a2");

    /// <summary>The word is in the jar.</summary>
    void ExtraWordSuccess(List<Goods>? award, Action whenDone, Action? whenSeen)
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_addScore);
        UpdateProgress();
        if (award is null)
        {
            whenDone();
            whenSeen?.Invoke();
            return;
        }

        var jar = Object.Copy(Screen, keepWorldPlace: true);
        Loop.Tweens.Chain().Append(jar.ScaleTo(0.3f, BoxFlight)).Join(jar.MoveTo(Screen, BoxFlight)).Then(() =>
        {
            jar.Destroy();
            ShowAward(award, whenDone, whenSeen);
        });
    }

    void ShowAward(List<Goods> award, Action whenDone, Action? whenSeen)
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_common_gift_open);
        var box = PlayEffectManager.CreateEffect(OpenBox, Screen, Vector3.Zero, Vector3.One);
        Loop.Routines.After(BoxSeconds, () => Res.Recycle(box), this);
        Loop.Routines.After(BoxOpens, () =>
        {
            whenDone();
            if (Open(award) is { } reward)
                reward.closedEvent += whenSeen;
            else
                whenSeen?.Invoke();
        }, this);
    }

    /// <summary>Coins have a screen of their own, where they can be doubled.</summary>
    static BaseUI? Open(List<Goods> award) =>
        award.Exists(static goods => goods.Kind == Table.GoodsId.Coin) ? UIShowExtraWordAward.Open(award) : UIGetReward.Open(award);
}
