using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Walkable spans. Units chase and hurt only within their own; barricades split and join them.</summary>
public sealed partial class MapCombineCheck
{
    const float FirstX = -100, NoWall = 20000;

    List<Vector2>? Spans(int floor) => floor switch
    {
        0 => FloorBlockList_0,
        1 => FloorBlockList_1,
        2 => FloorBlockList_2,
        3 => FloorBlockList_3,
        4 => FloorBlockList_4,
        5 => FloorBlockList_5,
        _ => null
    };

    /// <summary>The number of the span that x lies in; 0 when none does.</summary>
    public int GetBlockNum(int _floorNum, float _posX) => Spans(_floorNum) is { } spans ? BlockNum(spans, _posX) : 0;

    public static int BlockNum(List<Vector2> _list, float _posX)
    {
        for (int i = 0; i < _list.Count; i++)
            if (_posX >= _list[i].X && _posX < _list[i].Y) return i;
        return 0;
    }

    public void OnBlockCombine(int _floorNum, int _block0, int _block1)
    {
        if (Spans(_floorNum) is { } spans) BlockCombine(spans, _block0, _block1);
    }

    /// <summary>Joins two neighbouring spans.</summary>
    public static void BlockCombine(List<Vector2> _list, int _block0, int _block1)
    {
        if (_block1 < 0 || _block1 >= _list.Count || _block0 < 0 || _block0 >= _list.Count - 1) return;
        _list[_block0] = new(_list[_block0].X, _list[_block1].Y);
        _list.RemoveAt(_block0 + 1);
    }

    public void OnBlockDivide(int _floorNum, float _posX)
    {
        if (Spans(_floorNum) is { } spans) BlockDivide(spans, _posX);
    }

    /// <summary>Splits the span around x, leaving a gap for the barricade. The last span of a floor is never split.</summary>
    public static void BlockDivide(List<Vector2> _list, float _posX)
    {
        for (int i = 0; i < _list.Count - 1; i++)
        {
            var span = _list[i];
            if (_posX <= span.X || _posX >= span.Y) continue;
            _list[i] = new(span.X, _posX - 0.1f);
            _list.Insert(i + 1, new(_posX + 0.1f, span.Y));
            return;
        }
    }

    /// <summary>Finds the spans of all floors by rays.</summary>
    public void OnBlockCheck()
    {
        RayLoopEnd = 0;
        for (int floor = 0; floor < 6; floor++)
        {
            var spans = Spans(floor)!;
            spans.Clear();
            float start = FirstX;
            for (int i = 0; i < 10; i++)
            {
                GetBlockNum(floor, start, out float end);
                bool last = end > NoWall - 1000;
                if (last) end = NoWall;
                spans.Add(new(start, end + 0.2f));
                if (last) break;
                start = end + 0.1f;
            }
        }
    }

    /// <summary>Where the span ends that begins at this x: at a wall that covers the whole height of the floor.</summary>
    public bool GetBlockNum(int _floorNum, float _startPosX, out float _endPosX)
    {
        float start = _startPosX;
        while (true)
        {
            if (++RayLoopEnd > 100)
            {
                Log.Info("Ray Loop 100");
                _endPosX = start + 0.1f;
                return true;
            }
            if (!GetBlockEndPosX(_floorNum, start, out _endPosX, 0.4f)) return true;
            float wall = _endPosX;
            if (!GetBlockEndPosX(_floorNum, wall, out _endPosX, -0.05f)) return true;
            start = wall;
        }
    }

    /// <summary>Ten rays to the right. False when one meets nothing, or when the farthest hit is still near the start.</summary>
    public static bool GetBlockEndPosX(int _floorNum, float _startPosX, out float _distance, float _offset)
    {
        _distance = FirstX;
        for (int i = 0; i < 10; i++)
        {
            var from = new Vector3(_startPosX + _offset, Info.FloorHeight * _floorNum + 0.1f * i, 0);
            if (!Rays.Cast(from, Vector3.UnitX, NoWall, Info.CollType_Bg, out var hit))
            {
                _distance = NoWall;
                return false;
            }
            _distance = MathF.Max(_distance, hit.Point.X);
        }
        return _distance >= -50 && _distance >= _startPosX + 0.5f;
    }
}
