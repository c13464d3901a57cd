/*
 * Builds the text of a save as JSON, the same for the same seed, by adding random activity entries
 * until the wanted length is reached.
 */
using System.Text;

namespace Petalwheel.Bench;

/// <summary>A save of about the size and the monotony of one that has been played for months.</summary>
static class SampleSave
{
    public static string Make(int size, int seed)
    {
        var random = new Random(seed);
        var save = new StringBuilder(size + 200);
        save.Append($$"""{"StorageAccountInfo":{"_Uid":0,"_DevId":"{{seed}}","_StorageVersion":1},"StorageUserInfo":{"_NickName":"Player {{seed}}","_HeadIconID":1,"_ReadServerMail":[]},"StorageActivityInfo":{"_LimitActivity_Data":{""");
        while (save.Length < size)
        {
            // The key's first part is the id divided by 100,000: 1400001 gives "14_1400001" and
            // ActivityType 14.
            var id = random.Next(100_000, 3_600_000);
            save.Append($$"""
                "{{id / 100_000}}_{{id}}":{"ActivityType":{{id / 100_000}},"ID":{{id}},"ballSelectTextureName":null,"levelSheet":null,"Dic":{"-1":{{random.Next(300)}},"-2":{{1_767_600_000 + random.Next(30_000_000)}},"30":{{random.Next(1000)}} } },
                """);
        }
        // Each entry ends in a comma, so a last empty member keeps the JSON valid.
        save.Append("\"0\":{}}}}");
        return save.ToString();
    }
}
