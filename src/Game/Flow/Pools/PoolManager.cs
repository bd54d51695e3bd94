using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Copies of effects, zombies and things, lent by name. All are made while the game
/// loads, one pool a frame, so that nothing is made in play.</summary>
public sealed partial class PoolManager : Component
{
    /// <summary>Far below every stage.</summary>
    static readonly Vector3 store = new(-100, -1000, 0);

    const int UsualCopies = 10;

    static PoolManager? instance_;
    Queue<(string Folder, string Name)>? usual;

    /// <summary>The star that hangs over a zombie.</summary>
    public SceneObject? go_SpawnStar;
    /// <summary>Where zombies leave the effects that hung on them.</summary>
    public SceneObject? tm_Unit;
    /// <summary>Templates beyond the fixed list that need another number of copies than usual, and this number. Each pool has its template's name.</summary>
    public SceneObject[] go_Fx_List = [];
    public int[] FxCreateCount_List = [];
    [NotAuthored] public readonly Dictionary<string, ObjectPool> PoolDic = [];
    [NotAuthored] public PoolManager_Sub? sc_PoolManager_Sub;
    /// <summary>The names that were asked for in vain.</summary>
    [NotAuthored] public readonly HashSet<string> Missed = [];

    /// <summary>The next row of the fixed list, and of the templates.</summary>
    [NotAuthored] public int InitNum, InitNum_Prefab;

    public static PoolManager Instance => Services.Get(ref instance_, "1_ObjectPool");

    /// <summary>One step of making the fixed list's pools. True when all are there.</summary>
    public bool CreateEnd_FilePath()
    {
        if (!bInit) Init_Pool();
        if (InitNum >= CreateName.Count) return true;
        Create_ObjectPool_FilePath(CreateName[InitNum], CreatePath[InitNum], CreateCount[InitNum]);
        InitNum++;
        return false;
    }

    /// <summary>The same for the templates that need another number of copies than usual, and then for everything that no list names.</summary>
    public bool CreateEnd_Prefab()
    {
        if (!bInit) Init_Pool();
        if (InitNum_Prefab >= go_Fx_List.Length) return CreateEnd_Usual();
        SceneObject template = go_Fx_List[InitNum_Prefab];
        if (template)
        {
            if (PoolDic.ContainsKey(template.Name)) Log.Info("CreateObjectPool Exist : " + template.Name);
            else Create_ObjectPool_Prefab(template.Name, template, FxCreateCount_List[InitNum_Prefab]);
        }
        InitNum_Prefab++;
        return false;
    }

    /// <summary>Effects and shots have a pool because their file is there.</summary>
    bool CreateEnd_Usual()
    {
        usual ??= new(NamesIn("effects", "fx_*.effect").Select(name => ("Fx/", name))
            .Concat(NamesIn("templates/Prefab/Shot", "*.xml").Select(name => ("Prefab/Shot/", name))));
        while (usual.TryDequeue(out var next))
        {
            if (PoolDic.ContainsKey(next.Name)) continue;
            Create_ObjectPool_FilePath(next.Name, next.Folder + next.Name, UsualCopies);
            return false;
        }
        return true;

        static IEnumerable<string> NamesIn(string folder, string pattern) =>
            Directory.GetFiles(Content.PathOf(folder), pattern).Select(path => Path.GetFileNameWithoutExtension(path)).Order(StringComparer.Ordinal);
    }

    public float GetCreateStage_Percent()
    {
        int rows = CreateName.Count + go_Fx_List.Length;
        return rows == 0 ? 0 : (float)(InitNum + InitNum_Prefab) / rows;
    }

    public void Create_ObjectPool_FilePath(string _name, string _pathName, int _count)
    {
        if (PoolDic.ContainsKey(_name))
        {
            Log.Info("CreateObjectPool Exist : " + _pathName);
            return;
        }
        // an effect needs no template of its own: its recipe has the pool's name
        bool plain = _pathName.StartsWith("Fx/", StringComparison.Ordinal) && !Content.Exists($"templates/{_pathName}.xml");
        Create_ObjectPool_Prefab(_name, Content.Template(plain ? "templates/Fx/Effect" : "templates/" + _pathName), _count);
        if (!plain) return;
        foreach (SceneObject copy in PoolDic[_name].PoolList) copy.Get<Effect>()!.Recipe = _name;
    }

    public void Create_ObjectPool_Prefab(string _name, SceneObject? _prefab, int _count)
    {
        var pool = PoolDic[_name] = new ObjectPool();
        if (!_prefab)
        {
            Log.Error("Create_ObjectPool Null : " + _name);
            return;
        }
        for (int i = 0; i < _count; i++)
        {
            SceneObject copy = _prefab.CopyAsleep(Object);
            copy.Position = store;
            copy.Name = $"{_name}_{i}";
            pool.Add(copy);
        }
    }

    /// <summary>A copy at the place, none when there is no pool of the name.</summary>
    [Living]
    public SceneObject? Show_ObjectPool_Go(string name, Vector3 pos)
    {
        if (PoolDic.TryGetValue(name, out ObjectPool? pool) && pool.HasFree) return pool.Spawn(pos, true);
        // a stage may need more of a kind than the game keeps
        int n = sc_PoolManager_Sub ? sc_PoolManager_Sub.GetContains(name) : -1;
        if (n >= 0) pool = sc_PoolManager_Sub!.PoolObj[n];
        if (pool != null) return pool.Spawn(pos, true);
        if (Missed.Add(name)) Log.Info($"nothing is called \"{name}\": there is no such effect or shot, and the stage has no such unit");
        return null;
    }

    [Living] public SceneObject? Show_ObjectPool_Go(string name, float x, float y, float z) => Show_ObjectPool_Go(name, new(x, y, z));
    public void Show_ObjectPool(string name, Vector3 pos) => Show_ObjectPool_Go(name, pos);
    public void Show_ObjectPool(string name, float x, float y, float z) => Show_ObjectPool_Go(name, new(x, y, z));
    public T? Show_ObjectPool_Obj<T>(string name, Vector3 pos) where T : Component => Show_ObjectPool_Go(name, pos)?.Get<T>();

    /// <summary>Hangs the copy on an object, which it then follows.</summary>
    public void Show_ObjectPool_Link(string name, SceneObject tm) => Show_ObjectPool_Go(name, tm.Position)?.SetParent(tm);

    /// <summary>Takes every copy of every pool back, wherever it hangs.</summary>
    public void HideAll()
    {
        foreach (ObjectPool pool in PoolDic.Values) pool.Hide(Object);
    }

    public void SetManagerSub(PoolManager_Sub sub) => sc_PoolManager_Sub = sub;
}
