using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Says which hell stage must be cleared before a normal one opens.</summary>
public sealed class Menu_HellModeComplete_Check : Component
{
    const int Steps = 24, HellText = 6, StageText = 67;

    public Label Label_Stage = null!;

    /// <summary>The first scene of the story that asks for hell.</summary>
    internal static int FirstGate
    {
        get
        {
            Info.GetHellModeCompleteCheck_DataNum(0, out int column, out int row);
            return (int)Data_Manager.GetDataValue(row, column);
        }
    }

    /// <summary>Takes the numbers of the scenes.</summary>
    public void Open(int _stage, int _hellStage)
    {
        Object.On = true;
        if (Missing(_stage, _hellStage) is > 0 and var needed) Label_Stage.Text = $"{SystemText(HellText)}{Languages.Colon}{SystemText(StageText)} {Num.Text(needed)}";
    }

    /// <summary>Up to which hell stage he has to come before he may play this one, 0 when he has.</summary>
    internal static float Missing(int stage, int hellStage)
    {
        float missing = 0;
        for (int step = 0; step < Steps; step++)
        {
            Info.GetHellModeCompleteCheck_DataNum(step, out int column, out int row);
            if (Data_Manager.GetDataValue(row, column) > stage) break;
            float needed = Data_Manager.GetDataValue(row + 1, column);
            if (needed > hellStage) missing = needed;
        }
        return missing;
    }

    public void btn_Close() => Object.On = false;
}
