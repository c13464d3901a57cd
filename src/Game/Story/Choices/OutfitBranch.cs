namespace Petalwheel.Story;

/// <summary>A point at which the heroine gets dressed, and the story goes on as her clothes suggest.</summary>
static class OutfitBranch
{
    const int Rompers = 2, Top = 4, Pants = 5, AnyOutfit = 0;

    /// <summary>Offers the clothes that make a difference.</summary>
    public static void Open(DialogData? line)
    {
        if (line is not { SelectBtnData.Count: > 0 })
        {
            Log.Error(" 当前对话数据为空！！!");
            return;
        }

        int[] suits = [.. line.SelectBtnData.Where(static way => way.V2 != AnyOutfit).SelectMany(static way => Table.ChoiceSuit.Get(way.V2)?.BuySuitIDs ?? [])];
        UIStoryDress.Open(suits, StoryManager.Instance.currentStoryID, line.GroupId, line.Id);
    }

    /// <summary>The group that suits what she wears: the first outfit that matches, or else the way for all others.</summary>
    public static int? GroupFor(TableChoice? line)
    {
        if (line is not { SelectBtnData.Count: > 0 })
            return null;

        var worn = WornByPart();
        foreach (var way in line.SelectBtnData.Where(static way => way.V2 != AnyOutfit))
        {
            if (Table.ChoiceSuit.Get(way.V2) is { } suit && Matches(suit, worn))
                return way.V1;
        }

        return line.SelectBtnData.FindLast(static way => way.V2 == AnyOutfit)?.V1;
    }

    static Dictionary<int, int> WornByPart()
    {
        Dictionary<int, int> worn = [];
        foreach (var id in Table.string2ArrayInt(StorageManager.User.RoleUseAvatar.GetValueOrDefault(UserInfo.Heroine) ?? ""))
        {
            if (Table.Dress.Get(id) is { } dress && !worn.TryAdd(dress.AvatarPartID, id))
                Log.Error($"  具有相同的AvatarPartID  ：{dress.AvatarPartID}");
        }

        return worn;
    }

    /// <summary>Rompers and a top with pants stand for each other: what she does not wear of the two is not asked for.</summary>
    static bool Matches(TableChoiceSuit suit, Dictionary<int, int> worn)
    {
        var wanted = suit.DressIDs.Select(Table.Dress.Get).OfType<TableDress>().ToLookup(static dress => dress.AvatarPartID, static dress => dress.Id);
        int[] ignored = !wanted.Contains(Rompers) || !(wanted.Contains(Top) || wanted.Contains(Pants)) ? []
            : worn.ContainsKey(Rompers) ? [Top, Pants]
            : [Rompers];
        return wanted.Where(part => !ignored.Contains(part.Key)).All(part => worn.TryGetValue(part.Key, out var id) && part.Contains(id));
    }
}
