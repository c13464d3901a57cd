/*
 * Turns calls from all over the game into named events with text values and hands them to
 * AnalyticsTool. Each event method wraps its arguments with Named.Value, which takes the name of
 * the parameter as the key, and passes them to Send. Send fills one dictionary in the order given,
 * spreading a dictionary argument into single pairs. Renaming a parameter therefore renames a key
 * in the reports, and renaming a method renames its event wherever nameof is used. The order of
 * the arguments matters too, since a null or doubled one ends the filling and those after it are
 * left out.
 */
using static Petalwheel.Sdk.Named;

namespace Petalwheel.Sdk;

/// <summary>Every event that the game reports about its players, one method each. An event carries its arguments under their own names.</summary>
public static class TableBI
{
    /// <summary>
    /// The id comes first, so without it the event goes out with no values at all.
    /// </summary>
    public static void RegisterTime(string realDevID, int timeStamp, int year, int month, int day) =>
        Send(nameof(RegisterTime), Value(realDevID), Value(timeStamp), Value(year), Value(month), Value(day));

    /// <summary>
    /// The file's name stands last, so a null there costs only that one key.
    /// </summary>
    public static void LoadProgress(int type, int count, int dProgress, int dSize, int dTotalSize, string fileName) =>
        Send(nameof(LoadProgress), Value(type), Value(count), Value(dProgress), Value(dSize), Value(dTotalSize), Value(fileName));

    public static void Progress(int step, int curCount, int totalCount) => Send(nameof(Progress), Value(step), Value(curCount), Value(totalCount));

    /// <summary>
    /// Capitals in parameter names are part of the keys, so they stay even where C# would use small
    /// letters.
    /// </summary>
    public static void Version_Updating(string OldAppVersion, string NewAppVersion, string OldAssetVersion, string NewAssetVersion) =>
        Send(nameof(Version_Updating), Value(OldAppVersion), Value(NewAppVersion), Value(OldAssetVersion), Value(NewAssetVersion));

    public static void SpecificDownload(string tags, int step, int totalSize, long timeStamp) =>
        Send(nameof(SpecificDownload), Value(tags), Value(step), Value(totalSize), Value(timeStamp));

    public static void Login(int Time, int NoticeStatus) => Send(nameof(Login), Value(Time), Value(NoticeStatus));
    public static void BindAccount(int accountType, string accountId) => Send(nameof(BindAccount), Value(accountType), Value(accountId));
    public static void ErrorMsg(string msg, string action) => Send(nameof(ErrorMsg), Value(msg), Value(action));
    /// <summary>
    /// An event without arguments is still sent, with an empty dictionary.
    /// </summary>
    public static void Open_Cheat() => Send(nameof(Open_Cheat));

    /// <summary>
    /// The pairs of Action stand beside the other keys: an Action of task = 10005 with source 3
    /// gives task and source on one level. If Action itself has a key named source, adding the
    /// argument fails, and source, ResType, NewNum and ChangeNum are missing from the event.
    /// </summary>
    public static void Resources(Dictionary<string, string>? Action, int source, int ResType, long NewNum, long ChangeNum) =>
        Send(nameof(Resources), Value(Action), Value(source), Value(ResType), Value(NewNum), Value(ChangeNum));

    /// <summary>
    /// Action comes first, so a null there sends the event empty; an empty dictionary keeps the
    /// rest.
    /// </summary>
    public static void Goods(Dictionary<string, string>? Action, int source, int GoodsId, long NewNum, long ChangeNum) =>
        Send(nameof(Goods), Value(Action), Value(source), Value(GoodsId), Value(NewNum), Value(ChangeNum));

    public static void Skin(Dictionary<string, string>? Action, int source, int SkinId) =>
        Send(nameof(Skin), Value(Action), Value(source), Value(SkinId));

    /// <summary>
    /// The id keys of these events are spelled each in its own way, avatarId here and SkinId or
    /// HeadId nearby, and the reports carry them just so.
    /// </summary>
    public static void Avatar(Dictionary<string, string>? Action, int source, int avatarId) =>
        Send(nameof(Avatar), Value(Action), Value(source), Value(avatarId));

    public static void PaidScene(Dictionary<string, string>? Action, int source, int paidSceneId) =>
        Send(nameof(PaidScene), Value(Action), Value(source), Value(paidSceneId));

    public static void HeadIcon(Dictionary<string, string>? Action, int source, int HeadId) =>
        Send(nameof(HeadIcon), Value(Action), Value(source), Value(HeadId));

    public static void petal_Exchange(int GoodsId, int Consume, int OldPetalNum, int NewPetalNum) =>
        Send(nameof(petal_Exchange), Value(GoodsId), Value(Consume), Value(OldPetalNum), Value(NewPetalNum));

    /// <summary>
    /// Every parameter is a string, so the compiler does not notice two that were swapped;
    /// arguments given by name are easier to check. One null cuts the event short: a null scene
    /// leaves only step.
    /// </summary>
    public static void ad_rewardvideo(string step, string scene, string watchTime, string goodsId, string goodsNum, string furnitureId,
        string furnitureType, string userPayType, string abTest, string maxTimes, string maxLevelTimes, string address, string leftCoin,
        string leftFlower, string leftStar, string adcount, string levelAdCount, string levelAdAddErrorNum, string levelAdConnectErrorNum,
        string levelAdAddNum, string levelAdClickInterval, string activityId, string platform, string placementId, string v1) =>
        Send(nameof(ad_rewardvideo), Value(step), Value(scene), Value(watchTime), Value(goodsId), Value(goodsNum), Value(furnitureId),
        Value(furnitureType), Value(userPayType), Value(abTest), Value(maxTimes), Value(maxLevelTimes), Value(address), Value(leftCoin),
        Value(leftFlower), Value(leftStar), Value(adcount), Value(levelAdCount), Value(levelAdAddErrorNum), Value(levelAdConnectErrorNum),
        Value(levelAdAddNum), Value(levelAdClickInterval), Value(activityId), Value(platform), Value(placementId), Value(v1));

    /// <summary>
    /// Strings throughout here as well. A null platform leaves out platform and placementId and
    /// keeps the ten before them.
    /// </summary>
    public static void ad_interstitial(string step, string scene, string watchTime, string userPayType, string abTest, string trigger,
        string interstitialtimes, string interstitialIntervals, string adcount, string activityId, string platform, string placementId) =>
        Send(nameof(ad_interstitial), Value(step), Value(scene), Value(watchTime), Value(userPayType), Value(abTest), Value(trigger),
        Value(interstitialtimes), Value(interstitialIntervals), Value(adcount), Value(activityId), Value(platform), Value(placementId));

    public static void Ad_ShowRewardVideoBtn(int type) => Send(nameof(Ad_ShowRewardVideoBtn), Value(type));
    /// <summary>
    /// SpecialEventLogger sends this at the fifth film of the first day, just before the milestone
    /// Subscribe.
    /// </summary>
    public static void Ad_FirstDayReward() => Send(nameof(Ad_FirstDayReward));

    /// <summary>
    /// The event is called Open_Shop and not by the method's name, so nameof here would change the
    /// report.
    /// </summary>
    public static void Open_Close_Shop(int state, int Source, int ShopType) => Send("Open_Shop", Value(state), Value(Source), Value(ShopType));
    public static void Custume_Click(string productId) => Send(nameof(Custume_Click), Value(productId));

    /// <summary>
    /// Reported as Recharge_info. A null orderId leaves only productId, so price and status are
    /// lost with it.
    /// </summary>
    public static void Recharge_status(string productId, string orderId, int price, string status, int callType, string official, int itemId,
        int actId) =>
        Send("Recharge_info", Value(productId), Value(orderId), Value(price), Value(status), Value(callType), Value(official), Value(itemId),
        Value(actId));

    public static void LimitGift(int type, int push, int giftId, long coin, int intervalTime, int showTime) =>
        Send(nameof(LimitGift), Value(type), Value(push), Value(giftId), Value(coin), Value(intervalTime), Value(showTime));

    public static void Open_Exchangeshop(int Page) => Send(nameof(Open_Exchangeshop), Value(Page));
    public static void Open_Collection_Shop(int state) => Send(nameof(Open_Collection_Shop), Value(state));

    public static void Maintask_Accept(int TaskId, int type, int CoinNum, int StarNum) =>
        Send(nameof(Maintask_Accept), Value(TaskId), Value(type), Value(CoinNum), Value(StarNum));

    /// <summary>
    /// Unlike Maintask_Accept, this carries no StarNum.
    /// </summary>
    public static void Maintask_Complete(int TaskId, int type, int CoinNum) =>
        Send(nameof(Maintask_Complete), Value(TaskId), Value(type), Value(CoinNum));

    public static void Branchtask_Speedup(int TaskId) => Send(nameof(Branchtask_Speedup), Value(TaskId));
    public static void Section_Complete(int ChapterId) => Send(nameof(Section_Complete), Value(ChapterId));

    public static void Section_Award(int ChapterId, int GoodsId, int Num) =>
        Send(nameof(Section_Award), Value(ChapterId), Value(GoodsId), Value(Num));

    public static void Long_Press(int FurnitureId, int ExitFurnitureId) => Send(nameof(Long_Press), Value(FurnitureId), Value(ExitFurnitureId));

    /// <summary>
    /// A bool is written as True or False, not as 1 or 0.
    /// </summary>
    public static void UISetSkinShowHideTime(int ShowSkinID, int HideSkinID, long time, bool isCutScene) =>
        Send(nameof(UISetSkinShowHideTime), Value(ShowSkinID), Value(HideSkinID), Value(time), Value(isCutScene));

    public static void Furniture_Selected(int FurnitureId, int suitId) => Send(nameof(Furniture_Selected), Value(FurnitureId), Value(suitId));
    public static void Rehandling_Press(int FurnitureId) => Send(nameof(Rehandling_Press), Value(FurnitureId));
    public static void Public_Furniture_Click(int state, int Num) => Send(nameof(Public_Furniture_Click), Value(state), Value(Num));

    /// <summary>
    /// Keys tell capitals apart: taskId and furnitureId here are other keys than TaskId and
    /// FurnitureId in the events above.
    /// </summary>
    public static void UnlockFurnitureRewards(int taskId, int furnitureId, int progress) =>
        Send(nameof(UnlockFurnitureRewards), Value(taskId), Value(furnitureId), Value(progress));

    public static void Skin_Suit_Buy(int SuitId, int FlowerNum) => Send(nameof(Skin_Suit_Buy), Value(SuitId), Value(FlowerNum));
    public static void EnterSkinShopSuitRoom(string roomName) => Send(nameof(EnterSkinShopSuitRoom), Value(roomName));

    /// <summary>
    /// Here the key is suitId, while Skin_Suit_Buy writes SuitId.
    /// </summary>
    public static void Suit(int type, int suitId, int furnitureId, long leftCoin, long leftFlower, long leftStar, long leftActCoin) =>
        Send(nameof(Suit), Value(type), Value(suitId), Value(furnitureId), Value(leftCoin), Value(leftFlower), Value(leftStar), Value(leftActCoin));

    public static void BuySuit(int type, int storyId, int taskId, int remainCoin, int remainACoin, int remainOrnament, int suitId) =>
        Send(nameof(BuySuit), Value(type), Value(storyId), Value(taskId), Value(remainCoin), Value(remainACoin), Value(remainOrnament),
        Value(suitId));

    /// <summary>
    /// Activity ids go by several keys: ActyId here, actId, activityId or ActId in other events. A
    /// query over all of them has to name each spelling.
    /// </summary>
    public static void Try_Word_Num(int LevelId, int TryNum, int ActyId) => Send(nameof(Try_Word_Num), Value(LevelId), Value(TryNum), Value(ActyId));
    public static void BonusWords(int addNum, string word) => Send(nameof(BonusWords), Value(addNum), Value(word));

    /// <summary>
    /// The pairs of reward land between totalTime and hardLevelId. A null reward keeps the four
    /// values before it and loses hardLevelId; a pair called levelId in it fails, as that key is
    /// already there.
    /// </summary>
    public static void LevelByActivity(int actId, int state, int levelId, int totalTime, Dictionary<string, string>? reward, string hardLevelId) =>
        Send(nameof(LevelByActivity), Value(actId), Value(state), Value(levelId), Value(totalTime), Value(reward), Value(hardLevelId));

    /// <summary>
    /// A null word ends the filling after actId, so even the numbers behind it are missing.
    /// </summary>
    public static void LevelRightWordByActivity(int actId, string word, int levelId, int totalTime, int rank, int continuousCount, int errorCount) =>
        Send(nameof(LevelRightWordByActivity), Value(actId), Value(word), Value(levelId), Value(totalTime), Value(rank), Value(continuousCount),
        Value(errorCount));

    public static void ComboReward(int actId, int level) => Send(nameof(ComboReward), Value(actId), Value(level));
    public static void EnterLevelByActivity(int activityId, string desc) => Send(nameof(EnterLevelByActivity), Value(activityId), Value(desc));

    /// <summary>
    /// Not to be mixed up with the milestone PayAction, which goes through SpecialEventLogger.
    /// </summary>
    public static void PlayAction(Dictionary<string, string>? Action, int mode, int state) =>
        Send(nameof(PlayAction), Value(Action), Value(mode), Value(state));

    public static void Skip_Dialog(int DialogId) => Send(nameof(Skip_Dialog), Value(DialogId));
    public static void StoryState(int action, int id, int count) => Send(nameof(StoryState), Value(action), Value(id), Value(count));

    /// <summary>
    /// Begins with the same three keys as StoryState and adds the dialog and what was consumed.
    /// </summary>
    public static void Story(int action, int id, int count, int dialogId, int consumeNum) =>
        Send(nameof(Story), Value(action), Value(id), Value(count), Value(dialogId), Value(consumeNum));

    public static void Choice(int id, int count, int action, int groupId, int index) =>
        Send(nameof(Choice), Value(id), Value(count), Value(action), Value(groupId), Value(index));

    public static void AvatarChange(string changeIds, string newIds, int action, int id, int storyId, int storyDialogId) =>
        Send(nameof(AvatarChange), Value(changeIds), Value(newIds), Value(action), Value(id), Value(storyId), Value(storyDialogId));

    /// <summary>
    /// Award is one text under one key; it is not spread into pairs as the dictionary in
    /// LevelByActivity is.
    /// </summary>
    public static void Activity_Award(string ActId, string Award) => Send(nameof(Activity_Award), Value(ActId), Value(Award));
    public static void ActRankUpload(int score, int serverTime) => Send(nameof(ActRankUpload), Value(score), Value(serverTime));
    public static void OpenRankUI() => Send(nameof(OpenRankUI));
    public static void RisingRanking() => Send(nameof(RisingRanking));
    public static void OpenAccumulationUI() => Send(nameof(OpenAccumulationUI));

    public static void ActLocal(int id, int type, int state, int totalProgress, int progress) =>
        Send(nameof(ActLocal), Value(id), Value(type), Value(state), Value(totalProgress), Value(progress));

    /// <summary>
    /// This reward is a string and stays whole under its key. Making it a dictionary would choose
    /// the other Value method and spread its pairs.
    /// </summary>
    public static void SlotMachine(int actId, int type, string reward, int score, int coin, int ticket) =>
        Send(nameof(SlotMachine), Value(actId), Value(type), Value(reward), Value(score), Value(coin), Value(ticket));

    /// <summary>
    /// As an int, isRoll is written as a number, unlike the bool in UISetSkinShowHideTime.
    /// </summary>
    public static void PlayDice(int type, int isRoll) => Send(nameof(PlayDice), Value(type), Value(isRoll));
    public static void EnterLevelFromBattlePass() => Send(nameof(EnterLevelFromBattlePass));
    public static void ReachBattlePassLevel(int unlockCondition) => Send(nameof(ReachBattlePassLevel), Value(unlockCondition));
    public static void Daily_Sign(int DayNum, int type) => Send(nameof(Daily_Sign), Value(DayNum), Value(type));

    public static void UIAction(int action, int mode, int type, int id) => Send(nameof(UIAction), Value(action), Value(mode), Value(type), Value(id));
    public static void NoticeUIAction(int type, int NoticeCount) => Send(nameof(NoticeUIAction), Value(type), Value(NoticeCount));
    public static void Reviews(int type, int showNum, int showTime) => Send(nameof(Reviews), Value(type), Value(showNum), Value(showTime));
    /// <summary>
    /// FBTool.LogTaskParams passes the number of an FBTaskParamType, so FollowGetReward arrives as
    /// 105 and InviteGetReward as 205. Renumbering that enum changes the meaning of the reports.
    /// </summary>
    public static void FaceBookAction(int type) => Send(nameof(FaceBookAction), Value(type));
    public static void FBGuideOpen() => Send(nameof(FBGuideOpen));
    public static void Guild_succeed(int StepId, string GuideId) => Send(nameof(Guild_succeed), Value(StepId), Value(GuideId));
    /// <summary>
    /// NativeTool.ShowATT sends this with opType 1 before it answers no.
    /// </summary>
    public static void ATTAction(int ShowPos, int opType) => Send(nameof(ATTAction), Value(ShowPos), Value(opType));

    /// <summary>Adds the pairs of one dictionary to another. A key that is there already throws.</summary>
    public static void AddDicToDic(Dictionary<string, string> dic, Dictionary<string, string>? dic2)
    {
        // Null throws before a pair is added, a doubled key in the middle: the pairs before it
        // stay in dic. Both exceptions are ArgumentExceptions, which Send catches; another caller
        // has to expect them itself.
        foreach (var (key, value) in dic2 ?? throw new ArgumentNullException(nameof(dic2)))
            dic.Add(key, value);
    }

    /// <summary>An event that cannot be filled is sent with what it has.</summary>
    static void Send(string name, params ReadOnlySpan<Named> values)
    {
        var content = new Dictionary<string, string>();
        // The try surrounds the whole loop, so the first failure ends the filling and what was
        // added before it is kept. With values a = 1, b = null and c = 3, only a is sent.
        try
        {
            foreach (var value in values)
            {
                // The flag comes from the declared type of the argument, so the cast fits, and a
                // null dictionary still arrives here and throws in AddDicToDic.
                if (value.IsDictionary)
                    AddDicToDic(content, (Dictionary<string, string>?)value.Content);
                else
                    content.Add(value.Name, value.Content?.ToString() ?? throw new ArgumentNullException(value.Name));
            }
        }
        catch (Exception error) when (error is ArgumentException)
        {
            // Covers null and doubled keys, as ArgumentNullException is an ArgumentException too.
            // The message names the event and the game goes on; an exception of another kind still
            // reaches the caller.
            DebugUtil.LogError(name + ":" + error.Message);
        }

        // Stands after the catch, so an event that failed halfway is sent as well.
        AnalyticsTool.Analytics(name, content);
    }
}
