using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The save files of a player who begins.</summary>
public sealed partial class Loading : Component
{
    /// <summary>Writes each file that isn't there yet; those that are stay as they are.</summary>
    public static void CreateDataFile()
    {
        FileSaveLoad.CreateSaveDir();
        if (!FileSaveLoad.GetFileExists_ChrBaseInfo()) csKey.SetInt(csKey.TEST_PLAYTIME, 0);
        foreach (SaveRecord record in SaveRecord.All) record.CreateMissing();
    }
}
