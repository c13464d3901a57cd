namespace Petalwheel.Story;

/// <summary>Where the characters stand in the story book, this one stands for the tales of the town.</summary>
public sealed class UIStoryActivityCharacterItem : Component
{
    static readonly Color iconOff = new(140 / 255f, 134 / 255f, 134 / 255f);

    [Bind] Button btnRole = null!;
    [Bind("Icon")] Picture imgRoleIcon = null!;
    [Bind("Selected")] SceneObject imgLockedSelected = null!;
    [Bind("New")] SceneObject imgNew = null!;

    [NotCopied] Action? onBtnClick;

    public void Init(Action whenClicked) => onBtnClick = whenClicked;

    /// <summary>Another event may have begun since the book was last open.</summary>
    public void RefreshNew() => imgNew.Active = StoryManager.Instance.IsActivityCharacterNew;

    public void OnSelected() => Show(isSelected: true);

    public void OnUnselected() => Show(isSelected: false);

    protected override void OnCreated() => btnRole.Clicked += () =>
    {
        imgNew.Active = false;
        if (ServerDataManager.activityInfo.TryGetActivityItem((int)ActivityId.Choice, out var run))
            CPlayerPrefs.SetInt($"ActivityCharacter_New_{run.activity_id}", 0);

        onBtnClick?.Invoke();
    };

    void Show(bool isSelected)
    {
        imgLockedSelected.Active = isSelected;
        imgRoleIcon.Color = isSelected ? Color.White : iconOff;
    }
}
