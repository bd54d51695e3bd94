using System.Globalization;
using System.Text;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A weighted deck: values with their weights. A draw takes nothing out.</summary>
public sealed class Kb_Random
{
    public readonly List<int> Probability = [];
    public readonly List<int> ReturnValue = [];

    public void Init()
    {
        Probability.Clear();
        ReturnValue.Clear();
    }

    public void AddProbability(int _n, int _probability)
    {
        Probability.Add(_probability);
        ReturnValue.Add(_n);
    }

    /// <summary>The first value has one outcome more than its weight; others of weight 0 are never drawn. An empty deck gives 0.</summary>
    public int GetRandom()
    {
        int left = Rng.Int(0, Total() + 1);
        for (int i = 0; i < Probability.Count; i++)
        {
            if (left < Probability[i]) return ReturnValue[i];
            left -= Probability[i];
        }
        return ReturnValue.Count > 0 ? ReturnValue[0] : 0;
    }

    /// <summary>Takes out the first entry of that value.</summary>
    [Agreed]
    public void DelKey(int _n)
    {
        int i = ReturnValue.IndexOf(_n);
        if (i < 0) return;
        Probability.RemoveAt(i);
        ReturnValue.RemoveAt(i);
    }

    /// <summary>A line for each entry with its share in percent.</summary>
    [Agreed]
    public string GetRandomPercent(string _name)
    {
        float total = Math.Max(Total(), 1);
        var text = new StringBuilder();
        for (int i = 0; i < Probability.Count; i++) text.Append(CultureInfo.InvariantCulture, $"{ReturnValue[i]} : {Probability[i] / total * 100:F1}%\n");
        return text.ToString();
    }

    int Total()
    {
        int total = 0;
        for (int i = 0; i < Probability.Count; i++) total += Probability[i];
        return total;
    }
}
