/*
 * Offers a name once shown; confirming stores it and closes, or keeps the screen open with a
 * message.
 */
namespace Petalwheel.Ui;

/// <summary>Asks the player for a name.</summary>
public sealed class UISetName : BaseUI
{
    [Bind("Bg")] SetName chosen = null!;

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        chosen.Offer();
    }

    void Confirm()
    {
        var name = chosen.Name;
        // A blank name is caught first, so SetNickName is never called with it.
        if (name.Trim() == "" || !NickNameTool.SetNickName(name))
        {
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get(name.Trim() == "" ? "suiji_02" : "Name_wrong"));
            chosen.TypeOn();
            return;
        }

        DataManager.userInfo.NickName = name;
        Hide();
    }
}
