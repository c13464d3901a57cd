namespace Petalwheel.Engine;

/// <summary>Asks the player whether to buy with play money. It stands above everything and lets nothing else be touched.</summary>
sealed class PurchasePanel
{
    PurchaseQuestion? asked;

    /// <summary>The player sees it once the frame is over that has drawn it first.</summary>
    double? seenAt;

    public PanelGui Gui { get; } = new();

    public bool IsOpen(GameLoop loop) => loop.Purchases is { Question: not null, Decide: null };

    public void Draw(GameLoop loop)
    {
        var (question, words, unit) = (loop.Purchases.Question!, loop.Purchases.Words, loop.Stage.PixelsPerUnit);
        (asked, seenAt) = (question, ReferenceEquals(question, asked) ? seenAt ?? loop.Clocks.Real : null);

        // Nobody has read it yet who presses so early: that is the second click of a double click on a price, or on the question before.
        if (Gui.Input.Click is { } click && (seenAt is null || (click.PressedWhen ?? loop.Clocks.Real) - seenAt <= Press.SlowDoubleClickWithin))
            Gui.Input.Forget();

        var (width, height) = (Units(520), Units(340));
        var (x, y) = ((Gui.WindowWidth - width) / 2, (Gui.WindowHeight - height) / 2);
        Gui.Ground(new PanelRect(0, 0, Gui.WindowWidth, Gui.WindowHeight), Color.Parse("#4a244099"));
        Gui.Radius = Units(46);
        Gui.Ground(new PanelRect(x, y + Units(8), width, height), Color.Parse("#d9a878"), rounded: true);
        Gui.Ground(new PanelRect(x, y, width, height), Color.Parse("#fff7e9"), rounded: true);

        (Gui.Font, Gui.Align, Gui.Spacing) = ("Baloo 2", TextAlign.Center, Units(16));
        using var card = Gui.At(x + Units(30), y + Units(24), width - Units(60));
        (Gui.FontSize, Gui.TextColor) = (Units(36), Color.Parse("#4a2440"));
        Gui.Label(words.Title, height: Units(50));
        Gui.FontSize = Units(48);
        Gui.Label($"${question.Price}", height: Units(58));
        (Gui.Font, Gui.FontSize, Gui.TextColor) = ("Nunito", Units(22), Color.Parse("#875b74"));
        Gui.Label(words.Remark, height: Units(56));

        (Gui.Font, Gui.FontSize, Gui.TextColor) = ("Baloo 2", Units(32), Color.White);
        (Gui.Radius, Gui.Lip) = (Units(30), Units(7));
        using var buttons = Gui.Row();
        var half = (width - Units(60) - Gui.Spacing) / 2;
        Gui.ButtonColor = Color.Parse("#b8a5aa");
        if (Gui.Button(words.No, half, Units(76)) || Gui.Input.Typed.Exists(static note => note is { Kind: InputKind.KeyDown, Key: Key.Escape }))
            loop.Purchases.Answer(false);

        Gui.ButtonColor = Color.Parse("#4fa83f");
        if (Gui.Button(words.Yes, half, Units(76)))
            loop.Purchases.Answer(true);

        int Units(float units) => (int)MathF.Round(units * unit);
    }
}
