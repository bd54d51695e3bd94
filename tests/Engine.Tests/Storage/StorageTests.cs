using System.Diagnostics;

namespace Nightward.Engine.Tests;

public sealed class StorageTests : IDisposable
{
    /// <summary>Long enough for any machine: no test waits this out.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    readonly string root = Directory.CreateTempSubdirectory("nightward").FullName;

    string Folder => Path.Combine(root, "data");
    string Journal => Path.Combine(Folder, "journal");

    public void Dispose()
    {
        Storage.Close();
        Directory.Delete(root, true);
    }

    /// <summary>What another start would find if the machine stopped now.</summary>
    string Snapshot(string name)
    {
        string copy = Path.Combine(root, name);
        foreach (string file in Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories))
        {
            string to = Path.Combine(copy, Path.GetRelativePath(Folder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(to)!);
            if (Path.GetFileName(file) != "lock") File.Copy(file, to, true);
        }
        return copy;
    }

    [Fact]
    public void Everything_saved_is_there_at_the_next_start()
    {
        Storage.Open(Folder);
        string big = new('語', 200_000);
        Preferences.SetInt("int", -5);
        Preferences.SetFloat("float", 0.3f);
        Preferences.SetText("text", big);
        Preferences.SetInt("gone", 1);
        DataFolder.Write("Saves/A", "1/2/日本");
        DataFolder.Write("Saves/B", "");
        DataFolder.Write("Saves/C", "3");
        Storage.Flush();
        Preferences.Delete("gone");
        DataFolder.Delete("Saves/C");

        foreach (bool killed in new[] { true, false })
        {
            Storage.Flush();
            if (killed) Storage.Open(Snapshot("killed"));
            else Storage.Open(Folder);
            Assert.Equal((-5, 0.3f, big), (Preferences.GetInt("int"), Preferences.GetFloat("float"), Preferences.GetText("text")));
            Assert.False(Preferences.Has("gone"));
            Assert.Equal((0, ""), (Preferences.GetInt("gone"), Preferences.GetText("int")));
            Assert.Equal(["Saves/A", "Saves/B"], DataFolder.Names("Saves"));
            Assert.Equal(("1/2/日本", "", null), (DataFolder.Read("Saves/A"), DataFolder.Read("Saves/B"), DataFolder.Read("Saves/C")));
        }
    }

    [Fact]
    public void A_crash_at_any_byte_leaves_the_old_set_or_the_new_one()
    {
        Storage.Open(Folder);
        Set("old");
        string before = Snapshot("before");
        long start = new FileInfo(Journal).Length;
        Set("new");
        byte[] journal = File.ReadAllBytes(Path.Combine(Snapshot("after"), "journal"));
        Storage.Close();

        // the disk may have made room for the change without writing it: then zeros follow
        foreach (bool zeros in new[] { false, true })
            for (int length = (int)start; length <= journal.Length; length++)
            {
                byte[] torn = journal[..length];
                if (zeros) Array.Resize(ref torn, journal.Length);
                File.WriteAllBytes(Path.Combine(before, "journal"), torn);
                string expected = length == journal.Length ? "new" : "old";
                Storage.Open(before);
                Assert.Equal((expected, expected, expected), (DataFolder.Read("Saves/A"), DataFolder.Read("Saves/B"), Preferences.GetText("C")));
                DataFolder.Write("Saves/A", "old");
                DataFolder.Write("Saves/B", "old");
                Storage.Close();
            }

        static void Set(string value)
        {
            DataFolder.Write("Saves/A", value);
            DataFolder.Write("Saves/B", value);
            Preferences.SetText("C", value);
            Storage.Flush();
        }
    }

    [Fact]
    public void What_follows_a_torn_change_is_not_lost()
    {
        Storage.Open(Folder);
        Preferences.SetInt("first", 1);
        Storage.Flush();
        string killed = Snapshot("killed");
        using (var journal = File.Open(Path.Combine(killed, "journal"), FileMode.Append)) journal.Write([9, 0, 0, 0, 1, 2, 3]);
        Storage.Open(killed);
        Preferences.SetInt("second", 2);
        Storage.Flush();
        File.Copy(Path.Combine(killed, "journal"), Path.Combine(Snapshot("again"), "journal"), true);
        Storage.Open(Path.Combine(root, "again"));
        Assert.Equal((1, 2), (Preferences.GetInt("first"), Preferences.GetInt("second")));
    }

    [Fact]
    public void A_journal_that_has_lost_its_end_does_not_take_the_files_back()
    {
        Storage.Open(Folder);
        DataFolder.Write("Saves/A", "old");
        Preferences.SetInt("kept", 1);
        Storage.Flush();
        long length = new FileInfo(Journal).Length;
        DataFolder.Write("Saves/A", "new");
        Storage.Flush();
        string killed = Snapshot("killed");
        using (var journal = File.OpenWrite(Path.Combine(killed, "journal"))) journal.SetLength(length);

        Storage.Open(killed);
        Assert.Equal(("new", 1), (DataFolder.Read("Saves/A"), Preferences.GetInt("kept")));
    }

    [Fact]
    public void What_waits_for_the_disk_outlives_the_program()
    {
        Storage.Open(Folder);
        DataFolder.Write("Saves/Gone", "1");
        Storage.Flush();
        Storage.Delay = 1000;
        DataFolder.Write("Saves/Coins", "1");
        Storage.Flush();
        DataFolder.Delete("Saves/Gone");
        DataFolder.Write("Saves/Coins", "2");
        Storage.Flush();
        Assert.False(File.Exists(Path.Combine(Folder, "Saves", "Coins.dat")));
        Assert.Equal(["Saves/Coins"], DataFolder.Names("Saves"));
        string killed = Snapshot("killed");

        Storage.Delay = 0;
        Storage.Flush();
        Assert.True(File.Exists(Path.Combine(Folder, "Saves", "Coins.dat")));
        Storage.Open(killed);
        Assert.Equal(("2", null), (DataFolder.Read("Saves/Coins"), DataFolder.Read("Saves/Gone")));
    }

    [Fact]
    public void What_is_saved_in_play_comes_into_place_by_itself()
    {
        Storage.Open(Folder);
        Storage.Delay = 0.001f;
        string path = Path.Combine(Folder, "Saves", "Coins.dat");
        int coins = 0;
        const int last = 50;
        for (var watch = Stopwatch.StartNew(); Placed() != last;)
        {
            Assert.True(watch.Elapsed < Patience, "it waits for ever");
            // the disk is busy with the first ones while more come
            if (++coins <= last) DataFolder.Write("Saves/Coins", $"{coins}");
            int before = Placed();
            Storage.Flush();
            Thread.Sleep(1);
            Assert.InRange(Placed(), before, Math.Min(coins, last));
        }

        int Placed() => File.Exists(path) ? int.Parse(TextRecord.Read(File.ReadAllBytes(path))!) : 0;
    }

    /// <summary>The frame after play waits for what another thread still writes: the newest text stands in the end, and what failed is tried again.</summary>
    [Fact]
    public void Copies_on_their_way_into_place_never_replace_what_came_after_them()
    {
        Storage.Open(Folder);
        string path = Path.Combine(Folder, "Saves", "Coins.dat");
        for (int round = 1; round < 40; round++)
        {
            Storage.Delay = 0.0001f;
            DataFolder.Write("Saves/Coins", $"{round}");
            DataFolder.Write("Saves/Gone", "1");
            Storage.Flush();
            Thread.Sleep(1);
            Storage.Flush();
            DataFolder.Delete("Saves/Gone");
            DataFolder.Write("Saves/Coins", $"{round}0");
            Assert.Equal(["Saves/Coins"], DataFolder.Names("Saves"));
            Storage.Delay = 0;
            Storage.Flush();
            Assert.Equal(($"{round}0", false), (TextRecord.Read(File.ReadAllBytes(path)), File.Exists(Path.Combine(Folder, "Saves", "Gone.dat"))));
        }

        // a folder stands where the file belongs
        Storage.Delay = 0.0001f;
        Directory.CreateDirectory(Path.Combine(Folder, "Saves", "Late.dat"));
        DataFolder.Write("Saves/Late", "1");
        for (var watch = Stopwatch.StartNew(); Storage.Fault == DiskFault.None; Thread.Sleep(1))
        {
            Assert.True(watch.Elapsed < Patience, "nobody hears of the fault");
            Storage.Flush();
        }
        Directory.Delete(Path.Combine(Folder, "Saves", "Late.dat"));
        Storage.Close();
        Storage.Open(Folder);
        Assert.Equal(("1", "390"), (DataFolder.Read("Saves/Late"), DataFolder.Read("Saves/Coins")));
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(0.001f, true)]
    [InlineData(0, false)]
    [InlineData(0.001f, false)]
    public void A_file_that_another_program_holds_is_waited_for_and_no_frame_notices(float delay, bool isLetGo)
    {
        const int held = 10;
        Storage.Open(Folder);
        Storage.Delay = delay;
        int frame = 0;
        var move = OwnFile.Move;
        OwnFile.Move = (from, to) =>
        {
            // a frame that waited for this would wait in vain
            if (!isLetGo || Volatile.Read(ref frame) < held) throw new UnauthorizedAccessException();
            move(from, to);
        };
        try
        {
            string path = Path.Combine(Folder, "Saves", "Coins.dat");
            var watch = Stopwatch.StartNew();
            for (; !File.Exists(path) && Storage.Fault == DiskFault.None; frame++)
            {
                Assert.True(watch.Elapsed < Patience, "it waits for ever");
                DataFolder.Write("Saves/Coins", $"{frame}");
                Storage.Flush();
                Thread.Sleep(5);
            }
            Assert.Equal((isLetGo, isLetGo ? DiskFault.None : DiskFault.Other), (File.Exists(path), Storage.Fault));
            Assert.True(frame >= held, $"only {frame} frames went by");
            Assert.True(isLetGo || watch.ElapsedMilliseconds >= 500, "it isn't waited for");
        }
        finally { OwnFile.Move = move; }
    }

    [Fact]
    public void A_data_file_is_one_text_record()
    {
        Storage.Open(Folder);
        DataFolder.Write("Saves/Quest", "0/0");
        Storage.Flush();
        string path = Path.Combine(Folder, "Saves", "Quest.dat");
        byte[] header = [0, 1, 0, 0, 0, 255, 255, 255, 255, 1, 0, 0, 0, 0, 0, 0, 0];
        Assert.Equal([.. header, 6, 1, 0, 0, 0, 3, (byte)'0', (byte)'/', (byte)'0', 11], File.ReadAllBytes(path));

        Storage.Close();
        File.WriteAllBytes(path, [.. header, 10, 11]);
        Storage.Open(Folder);
        Assert.Null(DataFolder.Read("Saves/Quest"));
        Assert.True(File.Exists(path));

        // noise that has the right bytes in two places is damage all the same
        Storage.Close();
        byte[] noise = [.. header, 10, 11];
        noise[5] = 7;
        File.WriteAllBytes(path, noise);
        Storage.Open(Folder);
        Assert.Null(DataFolder.Read("Saves/Quest"));
        Assert.Equal(noise, File.ReadAllBytes(path + ".damaged"));
    }

    [Fact]
    public void A_damaged_file_is_kept_aside_and_harms_no_other()
    {
        Storage.Open(Folder);
        DataFolder.Write("Saves/A", "1");
        DataFolder.Write("Saves/B", "2");
        Storage.Close();
        string path = Path.Combine(Folder, "Saves", "A.dat");
        byte[] damaged = [.. File.ReadAllBytes(path).SkipLast(3)];
        File.WriteAllBytes(path, damaged);

        Log.Clear();
        Storage.Open(Folder);
        Assert.Null(DataFolder.Read("Saves/A"));
        Assert.Equal("2", DataFolder.Read("Saves/B"));
        Assert.Contains("A.dat", Log.FirstError);
        Assert.Equal(damaged, File.ReadAllBytes(path + ".damaged"));
        DataFolder.Write("Saves/A", "anew");
        Storage.Close();
        Storage.Open(Folder);
        Assert.Equal("anew", DataFolder.Read("Saves/A"));
    }

    [Fact]
    public void Preferences_outlive_a_damaged_journal()
    {
        Storage.Open(Folder);
        Preferences.SetText("account", "me");
        DataFolder.Write("Saves/A", "old");
        Storage.Close();
        Storage.Open(Folder);
        DataFolder.Write("Saves/A", "new");
        Storage.Close();
        File.WriteAllBytes(Journal, new byte[100]);

        Storage.Open(Folder);
        Assert.Equal("me", Preferences.GetText("account"));
        Assert.Equal("new", DataFolder.Read("Saves/A"));
        Assert.True(File.Exists(Journal + ".damaged"));
    }

    [Fact]
    public void A_long_session_keeps_the_journal_short_and_loses_nothing()
    {
        Storage.Open(Folder);
        string text = new('x', 400_000);
        DataFolder.Write("Saves/First", "1");
        for (int i = 0; i < 60; i++)
        {
            Preferences.SetText("chart", text + i);
            Storage.Flush();
        }
        Assert.InRange(new FileInfo(Journal).Length, 1, 10_000_000);
        string killed = Snapshot("killed");
        File.Delete(Path.Combine(killed, "Saves", "First.dat"));
        Storage.Open(killed);
        Assert.Equal((text + 59, "1"), (Preferences.GetText("chart"), DataFolder.Read("Saves/First")));
    }

    [Fact]
    public void What_finds_no_place_is_kept_and_tried_again()
    {
        Storage.Open(Folder);
        File.WriteAllText(Path.Combine(Folder, "Saves"), "in the way");
        Log.Clear();
        DataFolder.Write("Saves/A", "1");
        Preferences.SetInt("B", 2);
        for (int frame = 0; frame < 100; frame++) Storage.Flush();
        Assert.Equal(1, Log.Errors);

        string killed = Snapshot("killed");
        File.Delete(Path.Combine(killed, "Saves"));
        File.Delete(Path.Combine(Folder, "Saves"));
        foreach (string folder in new[] { Folder, killed })
        {
            Storage.Open(folder);
            Assert.Equal(("1", 2), (DataFolder.Read("Saves/A"), Preferences.GetInt("B")));
            Assert.True(File.Exists(Path.Combine(folder, "Saves", "A.dat")));
        }
    }

    [Fact]
    public void A_folder_in_use_is_refused_and_names_stay_inside()
    {
        Directory.CreateDirectory(Folder);
        using (new FileStream(Path.Combine(Folder, "lock"), FileMode.Create, FileAccess.ReadWrite, FileShare.None)) Assert.False(Storage.Open(Folder));
        Assert.True(Storage.Open(Folder));
        foreach (string name in new[] { "../A", "/etc/A", "Saves/../../A", "a\\b", "" }) Assert.Throws<ArgumentException>(() => DataFolder.Write(name, "1"));
    }
}
