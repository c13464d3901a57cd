/*
 * Opens story screens in a chosen state, so that a line, a choice or a chat can be seen without
 * playing up to it. Prepare writes a record as if the player had left there, and Resume hands it
 * to ChoicePlayer. Tales open through their detail screen instead.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Story;

/// <summary>Stories with choices, at lines worth looking at.</summary>
static class ChoiceSamples
{
    [Sample(UIModuleEnum.UIChoice)]
    static void Speaking() => Open(20104, 20105, 3);

    [Sample(UIModuleEnum.UIChoice + "/Dressed")]
    static void InOilskins()
    {
        StorageManager.User.RoleUseAvatar[UserInfo.Heroine] = string.Join(',', Table.ChoiceSuit.Get(4021)!.DressIDs);
        Open(40206, 40206, 2);
    }

    [Sample(UIModuleEnum.UIChoice + "/Choices")]
    static void Choosing() => Open(20101, 20101, 4);

    [Sample(UIModuleEnum.UIChoice + "/First")]
    static void ChoosingForTheFirstTime()
    {
        _ = GuideMananger.Instance;
        Choosing();
    }

    [Sample(UIModuleEnum.UIChoice + "/Message")]
    static void Message() => Open(30101, 30101, 1);

    [Sample(UIModuleEnum.UIChoice + "/Call")]
    static void Call() => Open(30407, 30408, 1);

    [Sample(UIModuleEnum.UIChoice + "/Chat")]
    static void Chat()
    {
        var record = Prepare(30101, 30101, 8);
        record.TextIDs = [3010002, 3010003, 3010004, 3010005, 3010006, 3010007];
        Resume(record);
    }

    [Sample(UIModuleEnum.UIStoryActivityDetail)]
    static void Tale() => UIStoryActivityDetail.Open(1200001);

    [Sample(UIModuleEnum.UIStoryActivityDetail + "/Parts")]
    static void Parts()
    {
        const int tale = 1200002;
        // The list of parts opens only if DialogPath has an entry, so this comes before the press.
        StoryManager.Instance.configStory(tale, true).DialogPath = [900201, 900206];
        UIStoryActivityDetail.Open(tale)!.Object.Child<Button>("Buttons/Parts")!.Press();
    }

    static void Open(int clip, int group, int line) => Resume(Prepare(clip, group, line));

    /// <summary>As if the player had left the story at this line.</summary>
    static ChoiceDialogData Prepare(int clipGroup, int group, int line)
    {
        ChoicePlayer.Instance.init();
        UICommonLogic.Instance.Init();
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Ornament, 36);
        // clipGroup must be the first group of a clip, which gives the clip its name; group must
        // come after another step, whose parameter becomes the background below.
        var clip = ChoicePlayer.Instance.initWithTable().clips.Find(clip => clip.clipName == ChoiceEpisodeConfig.NameOf(clipGroup))!;
        var step = clip.steps.FindIndex(step => step.addtionParams[0] == $"{group}");
        // Group 20105 gives story 201, which is now the current one for the steps.
        var record = StoryManager.Instance.configStory(group / 100, false);
        // Comes before the fields below are filled, since it zeroes step and line and turns
        // isResume off.
        record.setData();
        (record.CutsceneName, record.CutsceneDuration, record.DialogGroupID, record.DialogIndex) = (clip.clipName, step, group, line);
        (record.isResume, record.MainBG) = (true, clip.steps[step - 1].addtionParams[0]);
        return record;
    }

    static void Resume(ChoiceDialogData record) => ChoicePlayer.Instance.resumeClip(record.CutsceneName!, (int)record.CutsceneDuration);
}
