namespace Petalwheel.Ui;

/// <summary>Asks the player for a name, and has ideas of its own.</summary>
public sealed class UISetName : BaseUI
{
    [Bind("Bg/Name")] Input inputFied = null!;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        inputFied.Value = DataManager.userInfo.NickName is { Length: > 0 } name ? name : LanguageTool.GetRandomName();
    }

    void RandomNameClick() => inputFied.Value = LanguageTool.GetRandomName();

    void Confirm()
    {
        var name = inputFied.Value;
        if (name.Trim() == "" || !NickNameTool.SetNickName(name))
        {
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get(name.Trim() == "" ? "suiji_02" : "Name_wrong"));
            return;
        }

        DataManager.userInfo.NickName = name;
        Hide();
    }
}
