namespace Nightward.Engine;

/// The clips of one file in content/clips.
public sealed class MotionFile : DataAsset
{
    readonly Dictionary<string, Motion> byName = [];
    readonly Dictionary<string, List<(int Value, float Number)>> poses = [];

    internal IEnumerable<Motion> All => byName.Values;

    public Motion? Find(string clip) => byName.GetValueOrDefault(clip);

    /// The path starts with "clips/"; a name after the file's picks one clip.
    internal static DataAsset? Load(string path)
    {
        if (Content.Exists(path + ".clip"))
        {
            var file = new MotionFile();
            new MotionReader(file.byName, file.poses).Read(path + ".clip");
            return file;
        }
        if (Content.Exists(path + ".moves")) return MovesFile.Read(path + ".moves");
        int slash = path.LastIndexOf('/');
        return path.IndexOf('/') == slash ? null : Content.Asset<MotionFile>(path[..slash])?.Find(path[(slash + 1)..]);
    }

    internal void CopyInto(Dictionary<string, Motion> motions, Dictionary<string, List<(int, float)>> namedPoses)
    {
        foreach (var (name, motion) in byName) motions[name] = motion;
        foreach (var (name, pose) in poses) namedPoses[name] = pose;
    }
}
