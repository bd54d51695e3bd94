using Nightward.Engine;

namespace Nightward.Game;

/// The save files of a player who begins.
public sealed partial class Loading : Component
{
    /// Writes each file that isn't there yet; those that are stay as they are.
    public static void CreateDataFile()
    {
        FileSaveLoad.CreateSaveDir();
        if (!FileSaveLoad.GetFileExists_ChrBaseInfo()) csKey.SetInt(csKey.TEST_PLAYTIME, 0);
        foreach (SaveRecord record in SaveRecord.All) record.CreateMissing();
    }
}
