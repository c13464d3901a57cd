using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Wordplay.Skills;

public sealed class SkillInfoTests : IDisposable
{
    readonly TestGame game = new();

    public SkillInfoTests() => StorageManager.Instance.Init();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Discounts_of_one_hint_follow_each_other_and_leave_the_others_alone()
    {
        var skills = DataManager.skillInfo;
        var (price, others) = (skills.hintCost, (skills.directedHintCost, skills.multiHintCost));
        var start = game.DeviceTime.LocalDateTime;
        Assert.False(skills.IsHintDiscountTime());

        skills.AddHintDiscountData(0.5f, 10);
        skills.AddHintDiscountData(0.75f, 10);
        Assert.Equal((price / 2, start.AddMinutes(20)), (skills.hintCost, skills.GetHintDiscountEndTime()));
        Assert.Equal(others, (skills.directedHintCost, skills.multiHintCost));

        game.DeviceTime += TimeSpan.FromMinutes(10);
        var later = SkillInfo.Make();
        Assert.Equal(price * 3 / 4, later.hintCost);

        game.DeviceTime += TimeSpan.FromMinutes(30);
        Assert.Equal((price, DateTime.MinValue), (later.hintCost, later.GetHintDiscountEndTime()));

        later.AddHintDiscountData(0.5f, 10);
        Assert.Equal(start.AddMinutes(50), later.GetHintDiscountEndTime());
    }
}
