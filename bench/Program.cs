namespace Petalwheel.Bench;

static class Program
{
    static void Main()
    {
    }
}
