/*
 * Shows one group on the story screen and leads the clip on once the screen reports that this same
 * group has ended.
 */
namespace Petalwheel.Story;

/// <summary>Lets people speak the lines of one group.</summary>
public sealed class ChoiceStepDialog : ChoiceStepBase
{
    int dialogId;

    public override void execute()
    {
        if (Screen is not { } screen || StoryManager.Instance.loadCurrent() is not { } record)
            return;

        screen.uiChoiceDialog.dialogEndCallback = choiceDialogEndCallBack;
        screen.OpenByChoiceType(record.choiceType, dialogId, mStepIndex);

        void choiceDialogEndCallBack(int group)
        {
            if (group != dialogId)
                return;

            // Let go before finish, which starts the next step at once; clearing it afterwards
            // could wipe the callback that step has just set.
            screen.uiChoiceDialog.dialogEndCallback = null;
            Log.Info($"Finish Choice Dialog :{group}");
            finish();
        }
    }

    protected override void parseParams()
    {
        if (mParams.Length == 0)
            Log.Error("ChoiceStepDialog needs at least 1 param!");
        else
            dialogId = Number;
    }
}
