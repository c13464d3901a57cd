namespace Petalwheel.Desktop;

static class Program
{
    static void Main()
    {
    }
}
