/*
 * Checks signing in, signing out and tying accounts through DEVurizManager, with LoginModule in
 * place of the platform's module. The constructor installs the module and points every callback at
 * one list, heard, which receives either the result or, on failure, the error code. Tests send a
 * request through After, which returns the one answer that came.
 */
using Petalwheel.Sdk;

namespace Petalwheel.Tests.Sdk;

public sealed class LoginModuleTests : IDisposable
{
    const DEVurizPlatform Guest = DEVurizPlatform.DEVuriz_PLATFORM_Tourists, Town = DEVurizPlatform.DEVuriz_PLATFORM_Facebook;

    readonly TestGame game = new();
    readonly List<object?> heard = [];
    readonly DEVurizManager door;

    public LoginModuleTests()
    {
        SDKIniter.StandIn(static loop => new LoginModule(loop), DEVurizManager.ModuleClass, DEVurizManager.ConfigClass);
        door = DEVurizManager.GetInstance();
        door.onLoginInResultAction = (user, error) => heard.Add(user is null ? error.code : user);
        door.onLoginOutResultAction = (code, error) => heard.Add(error.code == 0 ? code : error.code);
        door.onBindSuccessAction = heard.Add;
        door.onBindFailedAction = (bean, error) => heard.Add(bean is null ? error.code : bean);
        door.onUnBindResultAction = (code, error) => heard.Add(error.code == 0 ? code : error.code);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void An_account_opens_the_guest_to_whom_it_was_tied_until_it_is_untied()
    {
        var guest = (DEVurizUserBean)After(() => door.Login(Guest, "a device"))!;
        Assert.Equal((DEVurizUserType.DEVuriz_USER_TYPE_Tourists, Guest), (guest.userType, guest.lastLoginPlatform));
        // The device id must not leak into the text form of the user.
        Assert.DoesNotContain("a device", guest.ToString());

        // The town account is tied to nobody yet, so it is refused with 2004. The guest then signs
        // in again before the account is tied to it.
        Assert.Equal(2004, After(() => door.Login(Town, "a device")));
        After(() => door.Login(Guest, "a device"));
        Assert.Equal(Town, (DEVurizPlatform)((ZQBindSuccessBean)After(() => door.BindPlatform(Town, guest.userID, "a device", "7"))!).accountRelateds[0].platform);
        Assert.Equal(DEVurizOutResultCode.DEVuriz_Out_Succ, After(door.LoginOut));
        // Another device reaches the same guest, because the tie belongs to the account. Tying it
        // to a second user fails and names the first, and only that first user can untie it.
        Assert.Equal(guest.userID, ((DEVurizUserBean)After(() => door.Login(Town, "another"))!).userID);
        Assert.Equal(guest.userID, ((ZQBindFailedBean)After(() => door.BindPlatform(Town, "somebody", "another", "8"))!).hasBoundUserId);
        Assert.Equal(ZQUnBindPlatformResultCode.Failed, After(() => door.UnBindPlatform(Town, "somebody")));
        Assert.Equal(ZQUnBindPlatformResultCode.Success, After(() => door.UnBindPlatform(Town, guest.userID)));
    }

    /// <summary>
    /// Each row sends raw text as the module's answer. Empty or malformed text gets a code that
    /// depends on the operation, while a readable error, such as 31, passes through unchanged.
    /// </summary>
    [Theory]
    [InlineData("LoginInResult", "", 2000)]
    [InlineData("LoginInResult", "[]", 2002)]
    [InlineData("LoginInResult", """{"user":{"userID":""},"error":{"code":31,"desc":"no"}}""", 31)]
    [InlineData("LoginOutResult", "", 2003)]
    [InlineData("LoginOutResult", "{", 2005)]
    [InlineData("BindPlatformSuccessResult", "", 2000)]
    [InlineData("BindPlatformSuccessResult", "no", 2002)]
    [InlineData("BindPlatformSuccessResult", "{}", 2007)]
    [InlineData("BindPlatformFailedResult", """{"bean":{"openId":"x"},"error":{"code":32}}""", 32)]
    [InlineData("UnBindPlatformResult", "", 2003)]
    [InlineData("UnBindPlatformResult", "7", 2005)]
    public void An_answer_that_cannot_be_understood_reaches_the_game_as_an_error(string operation, string text, int code) =>
        Assert.Equal(code, After(() => game.Loop.Modules.SendMessage(nameof(DEVurizManager), operation, text)));

    [Fact]
    public void Nothing_is_asked_of_the_module_without_the_ids_it_needs()
    {
        door.Login(Guest, "");
        door.BindPlatform(Town, "user", "device", "");
        door.UnBindPlatform(Town, "");
        // No frame has run, so these refusals are given within the calls themselves.
        Assert.Equal([2005, 2005, 2005], heard);
    }

    /// <summary>
    /// The list is emptied first and must hold exactly one entry afterwards, so a missing or
    /// doubled answer fails every test that goes through here.
    /// </summary>
    object? After(Action action)
    {
        heard.Clear();
        action();
        game.Run(0.1);
        return Assert.Single(heard);
    }
}
