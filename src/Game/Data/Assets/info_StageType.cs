using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The list of stages: what kind each one is, and what its marker shows.</summary>
public sealed class info_StageType : DataAsset
{
    public List<Menu_MeshStageNum.TYPE> Type = [];
    public List<bool> Boss = [], Money = [];

    /// <summary>The last playable stage up to this one; 0 when there is none.</summary>
    [Agreed]
    public int GetSceneNum(int _n)
    {
        for (int i = Math.Min(_n, Type.Count - 1); i > 0; i--)
            if (Type[i] == Menu_MeshStageNum.TYPE.Stage) return i;
        return 0;
    }
}
