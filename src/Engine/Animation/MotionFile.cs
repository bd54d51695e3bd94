namespace Nightward.Engine;

/// <summary>The clips of one file in content/clips.</summary>
public sealed class MotionFile : DataAsset
{
    readonly Dictionary<string, Motion> own = [], known = [];
    readonly Dictionary<string, List<(int Value, float Number)>> poses = [];

    internal IEnumerable<Motion> All => own.Values;

    public Motion? Find(string clip) => own.GetValueOrDefault(clip);

    /// <summary>The path starts with "clips/"; a name after the file's picks one clip.</summary>
    internal static DataAsset? Load(string path)
    {
        if (Content.Exists(path + ".clip"))
        {
            var file = new MotionFile();
            new MotionReader(file.own, file.known, file.poses).Read(path + ".clip");
            return file;
        }
        if (Content.Exists(path + ".moves")) return MovesFile.Read(path + ".moves");
        int slash = path.LastIndexOf('/');
        return path.IndexOf('/') == slash ? null : Content.Asset<MotionFile>(path[..slash])?.Find(path[(slash + 1)..]);
    }

    /// <summary>What other files can build on: also what this one took over.</summary>
    internal void CopyInto(Dictionary<string, Motion> motions, Dictionary<string, List<(int, float)>> namedPoses)
    {
        foreach (var (name, motion) in known) motions[name] = motion;
        foreach (var (name, pose) in poses) namedPoses[name] = pose;
    }
}
