using Nightward.Engine;

namespace Nightward.Game;

public sealed partial class Data_Manager : Component
{
    static Data_Manager? instance_;

    public static Data_Manager Instance => Services.Find(ref instance_);

    /// A number of the balance table. Rows are numbered as in a spreadsheet: the first one is row 2.
    public static float GetDataValue(int row, int column)
    {
        if (row < 2)
        {
            Log.Error("GetDataValue -1");
            return 0;
        }
        var data = Instance;
        if (!data || row - 2 >= data.Info_Data.Length) return 0;
        var values = data.Info_Data[row - 2];
        return column switch
        {
            0 => values.Value_0,
            1 => values.Value_1,
            2 => values.Value_2,
            3 => values.Value_3,
            4 => values.Value_4,
            5 => values.Value_5,
            6 => values.Value_6,
            7 => values.Value_7,
            _ => 0
        };
    }
}
