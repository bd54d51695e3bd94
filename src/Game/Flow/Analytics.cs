using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What the makers want to know about how far players get. Events go into the log; nothing leaves the machine.</summary>
public static class Analytics
{
    public static void LevelComplete(string levelName, int levelIndex) => Log.Info($"event level_complete {levelName} {levelIndex}");

    public static void GameOver(string levelName, int levelIndex, int floorNum, int posX) =>
        Log.Info($"event game_over {levelName} {levelIndex} FloorNum={floorNum} PosX={posX}");
}
