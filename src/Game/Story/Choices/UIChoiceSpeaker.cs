/*
 * Stages one speaker: figure, name and words. For a newcomer the dialog calls configSpeaker,
 * SetSpeaker, SetContentText and AnimIn in that order. When the same one goes on, AnimOut clears
 * only the words, then InitRoleSpineAnimation and SetContentText bring the next line. Where no
 * figure is bound, the box works alone.
 */
using System.Numerics;

namespace Petalwheel.Story;

/// <summary>Who speaks: the figure comes in from its side, the box with the words fades in.</summary>
public sealed class UIChoiceSpeaker : Component, IDilatoryOp
{
    const int NamedOnly = 1000;

    [Bind("Figure")] Box? figure = null;
    [Bind("Figure/Role")] Puppet? roleSpine = null;
    [Bind("Box")] GroupFade bgCvs = null!;
    [Bind("Box/Content")] Text contentLabel = null!;
    [Bind("Box/Content")] GroupFade contentCvs = null!;
    [Bind("Box/Name/Text")] Text roleNameTxt = null!;
    [Bind("Box/GoOn")] SceneObject goOnSign = null!;

    /// <summary>Where the figure stands, and where it waits out of sight.</summary>
    public float standsAt, waitsAt;

    [NotCopied] float roleSpineDuration, dialogFadeDuration;

    /// <summary>
    /// Nothing here has to be finished by a tap, so forceComplete is empty.
    /// </summary>
    public bool isComplete => true;

    /// <summary>A tap leads on.</summary>
    [NotCopied] public bool WantsTap { set => goOnSign.Active = value; }

    public void forceComplete()
    {
    }

    public void show(bool isShown) => Object.Active = isShown;

    public void configSpeaker(float roleDuration, float fadeDuration) => (roleSpineDuration, dialogFadeDuration) = (roleDuration, fadeDuration);

    /// <summary>A new speaker, still out of sight.</summary>
    public void SetSpeaker(DialogData line)
    {
        bgCvs.Alpha = 0;
        roleNameTxt.Value = NameOf(line);
        if (figure is null || roleSpine is null)
            return;

        figure.AnchoredPosition = figure.AnchoredPosition with { X = waitsAt };
        figure.Object.Active = !IsNamedOnly(line);
        // Emptied first, so that the previous puppet does not remain when the role is only named.
        roleSpine.Data = null;
        if (IsNamedOnly(line))
            return;

        var (path, skin) = line.Position == DialogPosition.Spot ? ("Roles/" + DataTransfer.GetRunTimeRole(line.RoleId)?.HalfSpineName, line.RoleSkinName) : HeadOf(line);
        roleSpine.Data = AvatarPortrait.Instance.Dress(line.Stranger == 1 ? "" : line.RoleId, Res.LoadResource<PuppetData>(path));
        if (!roleSpine.HasState)
        {
            Log.Error("_roleSpine.SkeletonData is null roleSpineName:" + path);
            return;
        }

        RoleController.PutToBox(roleSpine);
        roleSpine.Box.AnchoredPosition += new Vector2(0, line.offset);
        roleSpine.Skin = skin;
        InitRoleSpineAnimation(line.RoleEmoj);
    }

    /// <summary>Puts on the face that goes with the words.</summary>
    public void InitRoleSpineAnimation(string emotion)
    {
        // Also reached for speakers without a puppet, because the dialog calls it for every
        // further line.
        if (roleSpine is not { HasState: true })
            return;

        if (roleSpine.Has(emotion))
            roleSpine.Play(0, emotion, loop: true);
        else
            Log.Error($"{roleSpine.Skin} doesn't find ani :{emotion}");
    }

    public void SetContentText(string text)
    {
        // AnimOut with isStaying has faded the words to 0; without this the new ones would stay
        // invisible.
        contentCvs.Alpha = 1;
        contentLabel.Value = text;
    }

    public void AnimIn()
    {
        figure?.AnchorXTo(standsAt, roleSpineDuration).Replacing();
        bgCvs.FadeTo(1, dialogFadeDuration).Replacing();
    }

    /// <summary>Clears the words when the same one goes on, or else leaves.</summary>
    public void AnimOut(bool isStaying, Action whenGone)
    {
        if (isStaying)
        {
            contentCvs.FadeTo(0, dialogFadeDuration).Replacing().Then(whenGone);
            return;
        }

        figure?.AnchorXTo(waitsAt, roleSpineDuration).Replacing();
        // The continuation hangs on the box, not on the figure: with 0.3 seconds for the figure
        // and 0.6 for the fade, the figure is already away when it runs.
        bgCvs.FadeTo(0, dialogFadeDuration).Replacing().Then(whenGone);
    }

    /// <summary>
    /// Middle is tested first, so the role id does not matter there.
    /// </summary>
    internal static string NameOf(DialogData line) => line.Position == DialogPosition.Middle ? LanguageTool.Get("ASideName")
        : IsNamedOnly(line) ? LanguageTool.Get("name_" + line.RoleId)
        : RoleController.NameOf(line.RoleId);

    /// <summary>
    /// "999" gets a figure, "1000" only a name. An id that is no number fails to parse and counts
    /// as one with a figure.
    /// </summary>
    static bool IsNamedOnly(DialogData line) => int.TryParse(line.RoleId, out var role) && role >= NamedOnly;

    static (string Path, string Skin) HeadOf(DialogData line)
    {
        CommonUtil.GetDialogRoleSpinePathAndSkinName(line.RoleId, out var path, out var skin, line.Stranger);
        return (path, skin);
    }
}
