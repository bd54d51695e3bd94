using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Says which hell stage must be cleared before a normal one opens.</summary>
public sealed class Menu_HellModeComplete_Check : Component
{
    const int Steps = 24, HellText = 6, StageText = 67;

    public Label Label_Stage = null!;

    /// <summary>Takes the numbers of the scenes.</summary>
    public void Open(int _stage, int _hellStage)
    {
        Object.On = true;
        for (int step = 0; step < Steps; step++)
        {
            Info.GetHellModeCompleteCheck_DataNum(step, out int column, out int row);
            if (Data_Manager.GetDataValue(row, column) > _stage) return;
            float needed = Data_Manager.GetDataValue(row + 1, column);
            if (needed > _hellStage) Label_Stage.Text = $"{Text(HellText)}{Languages.Colon}{Text(StageText)} {Num.Text(needed)}";
        }
    }

    public void btn_Close() => Object.On = false;

    static string Text(int number) => Text_Localization.GetLocalizationText(Text_Localization.TYPE.System, number, -1);
}
