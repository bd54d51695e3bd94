using Nightward.Engine;

namespace Nightward.Game;

/// <summary>New equipment takes its grade from a shuffled deck, so that good finds come at a steady pace.</summary>
public sealed partial class Manager
{
    const int DeckRow = 463;

    public int AddGrade_Value;
    public int[] GradeInfo_All = [], GradeInfo_Magic_Rare = [];
    /// <summary>One place in whichever deck is drawn from.</summary>
    public int Grade_ItemDropNum;

    public void GradeInfo_Init()
    {
        Grade_ItemDropNum = 0;
        AddGrade_Value = (int)Data_Manager.GetDataValue(462, 0);
        int normal = DeckValue(0) + Rng.Int(0, DeckValue(3));
        int magic = DeckValue(1) + Rng.Int(0, DeckValue(4));
        int rare = DeckValue(2);
        GradeInfo_All = Shuffled(normal, magic, rare, 10);
        GradeInfo_Magic_Rare = Shuffled(0, magic, rare, 5);
    }

    /// <summary>The next grade of the deck that fits; a used-up deck is built anew.</summary>
    public int GetGrade(bool nor, bool magic, bool rare, bool epic)
    {
        if (!rare)
        {
            Grade_ItemDropNum++;
            return 0;
        }
        bool all = nor && magic;
        if (Grade_ItemDropNum >= (all ? GradeInfo_All : GradeInfo_Magic_Rare).Length) GradeInfo_Init();
        int[] deck = all ? GradeInfo_All : GradeInfo_Magic_Rare;
        int place = Grade_ItemDropNum++;
        if (!magic) return 2;
        return place < deck.Length ? deck[place] : 0;
    }

    /// <summary>Moves on to a random place of the deck that fits.</summary>
    public void Grade_ItemDropValue_Random(bool nor, bool magic, bool rare, bool epic)
    {
        if (!magic || !rare) return;
        Grade_ItemDropNum = Rng.Int(0, (nor ? GradeInfo_All : GradeInfo_Magic_Rare).Length - 1);
    }

    static int DeckValue(int column) => (int)Data_Manager.GetDataValue(DeckRow, column);

    static int[] Shuffled(int normal, int magic, int rare, int swaps)
    {
        var deck = new int[normal + magic + rare];
        deck.AsSpan(normal, magic).Fill(1);
        deck.AsSpan(normal + magic).Fill(2);
        for (int i = 0; i < swaps && deck.Length > 0; i++)
        {
            int a = Rng.Int(0, deck.Length), b = Rng.Int(0, deck.Length);
            (deck[a], deck[b]) = (deck[b], deck[a]);
        }
        return deck;
    }
}
