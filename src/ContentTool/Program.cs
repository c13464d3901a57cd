namespace Petalwheel.ContentTool;

static class Program
{
    static void Main()
    {
    }
}
