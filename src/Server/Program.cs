namespace Petalwheel.Server;

static class Program
{
    static void Main()
    {
    }
}
