namespace Sandtable.Game.Tests;

/// <summary>A player save, value by value.</summary>
internal static class SaveListing
{
    private const string Never = "1/1/1970 12:00:00 AM", Now = "3/5/2025 9:00:00 AM";

    public static void FixedPart(BinaryWriter w)
    {
        w.Write(typeof(PlayerData).Assembly.GetName().Version!.ToString(3));
        ints(w, 0, 0, 0); // opened levels
        w.Write(3); // opened difficulties
        ints(w, 0, 0, 0, 0);
        ints(w, 0);
        ints(w, 0, 0, 0);
        w.Write(3); // stars
        foreach ((byte camp, int levels) in new (byte, int)[] { (1, 4), (2, 1), (3, 3) })
        {
            w.Write(camp);
            w.Write(levels);
            w.Write(new byte[levels * 12]);
        }
        w.Write(1); // troops
        troop(w);
        w.Write(0); // held troops
        w.Write(2); // generals
        general(w, 1);
        general(w, 2);
        w.Write(0); // held generals
        put(w, 1200, 0, 0); // money, medals, advertisements
        flags(w, true, false, false); // open camps
        put(w, false, false, false); // tutorials
        w.Write(0); // technologies
        put(w, 0, 0L, 0, 0, false, "1/1/0001 12:00:00 AM", 0, false); // purchases, sign-in, weekly VIP
        w.Write(0); // troop slots
        put(w, false, false, false, false, false, 0f);
        w.Write(0); // custom skills
        w.Write("1/1/2000 12:00:00 AM"); // weekly VIP
    }

    public static void NewPlayer(BinaryWriter w)
    {
        FixedPart(w);
        put(w, true, false, false); // new player, two tutorials
        put(w, 0, 0, 0, 0, "", false, 0); // star gifts, kept text, social page
        put(w, false, 1, 11, 3, false, false, 0); // tasks of the day
        put(w, 100, Now, 0, 1, 101, 1, false); // seven days
        put(w, "", "", false, false, false, false, false, false, false);
        put(w, "null", 0, Now, false); // invitations
        put(w, false, false, 0);
        put(w, Never, -1, Never, (byte)0, Now); // monthly card, last purchase
        put(w, Never, Never, 0, 0, false, 0); // roulette
        put(w, 0, false, 0);
        ints(w, 0, 0, 0, 0, 0, 0, 0);
        put(w, 0, 0);
        ints(w, -1, -1, -1, -1, -1);
        put(w, false, false, false, false, false, false, Never);
        ints(w, 104, 105, 106, 107, 108, 109);
        put(w, 0, (byte)0);
        put(w, -1, 0, 0); // weather
        flags(w, false, false, false);
        put(w, 0, 0, false, false, false, false);
        put(w, 1, 1, 1, 2, false); // new player's tasks
        put(w, 0, 0, 0);
        put(w, 0, 0, 0, 0); // event levels
        put(w, -1, "1/1/2000 12:00:00 AM", true, 0, 0, 0);
        put(w, 0, 0, 0, 0L, 0L, 0L);
        put(w, false, false, false, 0, false);
        put(w, -1, false); // level VIP
        put(w, "default", -1, false, 0, false);
        put(w, 0, 0, 0); // recharge
        put(w, 1, "1/1/2023 12:00:00 AM", 0); // daily gift
        put(w, -1, -1, -1, -1);
        put(w, 0, 0, true, true); // awakening
        put(w, 0, "1/1/2023 12:00:00 AM", 0, 0, 10);
        put(w, -1, "1/1/2023 12:00:00 AM", "1/1/2023 12:00:00 AM", 0, 0, 0); // battle pass
        put(w, false, true, true);
        flags(w, false, false, false, false);
        w.Write(0); // recycled troops
        put(w, 4, 1, 0, 2, 0, 3, 0, 999, 0); // difficulties
        put(w, 4, 1, 101, 2, 201, 3, 301, 999, 0); // chapters
        put(w, -1, -1);
        ints(w, 101, 301);
        put(w, false, false);
        put(w, false, 0, 0, 0, 1); // battle to go on with
        put(w, false);
    }

    private static void general(BinaryWriter w, int id)
    {
        put(w, id, 1, 0);
        ints(w, 100, -1, -1, -1, -1);
        ints(w, 0, 0, 0, 0, 0);
        put(w, 5, 4, 0, 7, 0, 6, 0, 3, 0, 1, 0);
    }

    private static void troop(BinaryWriter w)
    {
        put(w, 100000, "Fox", (byte)1, 10, 7, 0, 0, 150, 0);
        put(w, 1, 10, 10, 3, 150, 1f);
        ints(w, -1, -1, -1, -1, -1);
        put(w, 5, (byte)4, 0, (byte)7, 0, (byte)6, 0, (byte)1, 0, (byte)3, 0);
        put(w, 157, 14400, false, "1", "1", false, -1, false, -1, false);
    }

    private static void ints(BinaryWriter w, params int[] values)
    {
        w.Write(values.Length);
        foreach (int value in values) w.Write(value);
    }

    private static void flags(BinaryWriter w, params bool[] values)
    {
        w.Write(values.Length);
        foreach (bool value in values) w.Write(value);
    }

    private static void put(BinaryWriter w, params object[] values)
    {
        foreach (object value in values)
            switch (value)
            {
                case int whole: w.Write(whole); break;
                case long wide: w.Write(wide); break;
                case byte small: w.Write(small); break;
                case bool flag: w.Write(flag); break;
                case float part: w.Write(part); break;
                case string text: w.Write(text); break;
                default: throw new ArgumentException(value.ToString());
            }
    }
}
