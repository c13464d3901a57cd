/*
 * Checks that Exists can be called on null and answers false.
 */
namespace Petalwheel.Engine.Tests;

public class ExistsTests
{
    [Fact]
    public void Nothing_does_not_exist() => Assert.False(((EngineObject?)null).Exists());
}
