using System.Numerics;

namespace Petalwheel.Story;

/// <summary>The petals of a brass wheel turn until its word stands there, and the door opens on a new chapter. Closes by itself, or at a tap.</summary>
public sealed class UIDoorOpens : BaseUI
{
    const string Turning = "Open", Letter = "Letter";
    const double Fade = 0.35, FirstLetter = 0.5, LetterGrows = 0.2;

    [Bind("All")] GroupFade all = null!;
    [Bind("All/Doorway/Door/Wheel/Petals/Petal")] SceneObject petal = null!;
    [Bind("All/Doorway/Petals")] Emitter wind = null!;
    [Bind("All/Chapter")] Text chapterText = null!;
    [Bind("All/Title")] Text titleText = null!;
    [Bind] MotionPlayer motions = null!;

    [NotCopied] List<SceneObject> petals = [];
    [NotCopied] string word = "";
    [NotCopied] TweenChain? letters;

    /// <param name="chapter">0 when it has begun behind another door.</param>
    /// <param name="title">The key of what is written above.</param>
    public static BaseUI? Open(string word, int chapter, string title) =>
        UIManager.Instance.ShowUI<UIDoorOpens>(UIModuleEnum.UIDoorOpens, door => door.Show(word, chapter, title));

    public void Leave() => Hide();

    public void Unlock()
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_room_opens);
        wind.Play();
    }

    void Show(string word, int chapter, string title)
    {
        this.word = word;
        chapterText.Value = chapter > 0 ? string.Format(LanguageTool.Get("Interlude_Chapter"), chapter) : "";
        titleText.Value = LanguageTool.Get(title);
        petals = [.. petal.Repeat(word.Length)];
        for (var i = 0; i < petals.Count; i++)
            Arrange(petals[i], i);

        all.Alpha = 0;
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        motions.Play(Turning);
        letters = Loop.Tweens.Chain().Wait(FirstLetter);
        for (var i = 0; i < word.Length; i++)
        {
            var number = i + 1;
            letters.Call(() => LineDrawer.PlayClickLetterSound(number)).Append(petals[i].Child(Letter)!.ScaleTo(1, LetterGrows).With(Ease.OutBack));
        }
    }

    protected override void OnHideBegin()
    {
        letters?.Kill();
        base.OnHideBegin();
    }

    protected internal override void PlayAnimation(Action callback, bool isEnter) =>
        all.FadeTo(isEnter ? 1 : 0, Fade).Replacing().Then(callback);

    /// <summary>Around the wheel, with its letter upright.</summary>
    void Arrange(SceneObject one, int index)
    {
        var turn = new Vector3(0, 0, -360f * index / word.Length);
        var letter = one.Child(Letter)!;
        one.Place.LocalTurn = turn;
        letter.Place.LocalTurn = -turn;
        letter.Place.LocalScale = Vector3.Zero;
        letter.Get<Text>()!.Value = word[index].ToString();
    }
}
