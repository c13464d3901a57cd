namespace Petalwheel.Events;

/// <summary>How a run of an event looks, whoever has scheduled it.</summary>
public interface IActivityConfig
{
    int Id { get; }
    string Title { get; }
    string HelpDesc { get; }

    /// <summary>Lower ones are announced first.</summary>
    int Rank { get; }
    string EnterIcon { get; }

    /// <summary>0 tells nobody, 2 tells the player every day, anything else once.</summary>
    int PopAnnouncementType { get; }
    string AnnouncementText { get; }
    string AnnouncementPicture { get; }

    /// <summary>The tasks whose cutscenes open and close it.</summary>
    int PreTaskId { get; }
    int LastTaskId { get; }

    /// <summary>What it brings for the villa, as soon as the player joins.</summary>
    List<Goods> PreGoodSkin { get; }

    /// <summary>Where to look when everything that it can bring is shown in place, and what would hide it there.</summary>
    float[] CamPosSize { get; }
    string[] HideList { get; }

    /// <summary>The goods that are collected for it, and between which parts of the main view they fly.</summary>
    int CurrencyID { get; }
    string FlyStartPath { get; }
    string FlyTargetPath { get; }
    string UIName { get; }
    string ExtraParams { get; }

    /// <summary>The order of its page among the events; lower ones come first.</summary>
    int Priority { get; }
    bool IsInActivityEntry { get; }
}
