using System.Numerics;

namespace Nightward.Game;

/// <summary>The stage's map and camera, for whoever holds no reference to them.</summary>
public sealed partial class Manager
{
    /// <summary>The walkable span of a floor that holds x. 0 outside stages.</summary>
    public int GetBlockNum(int _floorNum, float _posX) => sc_MapCombineCheck ? sc_MapCombineCheck.GetBlockNum(_floorNum, _posX) : 0;

    public void OnBlockCombine(int _floorNum, int _blockNum0, int _blockNum1)
    {
        if (sc_MapCombineCheck) sc_MapCombineCheck.OnBlockCombine(_floorNum, _blockNum0, _blockNum1);
    }

    public void OnBlockDivide(int _floorNum, float _posX)
    {
        if (sc_MapCombineCheck) sc_MapCombineCheck.OnBlockDivide(_floorNum, _posX);
    }

    public int GetNaviObjCount() => sc_MapCombineCheck ? sc_MapCombineCheck.sc_NaviObj_List.Count : 0;

    public NaviObj GetNaviObj(int _n) => sc_MapCombineCheck!.sc_NaviObj_List[_n];

    public void OnZombieSpawnObj(Vector3 _pos, float _dist)
    {
        if (!sc_MapCombineCheck) return;
        foreach (ZombieSpawnObj spawner in sc_MapCombineCheck.sc_ZombieSpawnObj_List)
            if (spawner && spawner.GetSpawn(_pos, _dist)) spawner.Spawn();
    }

    public void CameraAttach()
    {
        if (sc_Camera) sc_Camera.OnAttach(1);
    }
    public bool isCameraMoveStop() => StageCamera.isCameraMoveStop();
    public void CameraMoveStop() => StageCamera.CameraMoveStop();
    public void SetCameraPos(Vector3 _pos) => StageCamera.SetCameraPos(_pos);
    public float GetCamaraPosX() => StageCamera.Tm.Position.X;

    public float GetLightSizeX() => LightSizeX;
    public float GetLightSizeY() => LightSizeY;
}
