namespace Nightward.Engine.Sounds;

/// <summary>The thread that makes all sound from recipes: first the effects, meanwhile and for ever after the music, always some seconds ahead.</summary>
sealed class Studio
{
    readonly IReadOnlyCollection<SoundEffect> effects;
    readonly Mixer mixer;
    readonly AutoResetEvent asked = new(false);
    readonly Dictionary<string, Song> songs = [];
    readonly Thread thread;
    volatile bool closing;
    volatile string? wanted;
    MusicStream? music;

    public Studio(IReadOnlyCollection<SoundEffect> effects, Mixer mixer)
    {
        (this.effects, this.mixer) = (effects, mixer);
        thread = new Thread(Work) { IsBackground = true, Name = "sound" };
        thread.Start();
    }

    /// <summary>The track to play from now on, or none.</summary>
    public string? Track
    {
        get => wanted;
        set
        {
            wanted = value;
            asked.Set();
        }
    }

    public void Close()
    {
        closing = true;
        asked.Set();
        thread.Join();
    }

    void Work()
    {
        foreach (SoundEffect effect in effects)
        {
            PlayMusic();
            if (closing) return;
            effect.Takes = Try(() => Recipes.Effect(effect.Name).Takes()) ?? [];
        }
        while (!closing)
        {
            PlayMusic();
            asked.WaitOne(200);
        }
    }

    void PlayMusic()
    {
        string? track = wanted;
        if (track != music?.Track)
        {
            Song? song = track == null ? null : Find(track);
            music = song == null ? null : new MusicStream(track!, song);
            music?.Fill();
            mixer.Change(music);
            if (song == null) wanted = null;
        }
        music?.Fill();
    }

    Song? Find(string track)
    {
        if (!songs.TryGetValue(track, out Song? song) && Try(() => Recipes.Music(track)) is { } read) songs[track] = song = read;
        return song;
    }

    /// <summary>A mistake in a recipe costs its sound, not the game: it is told on the game's thread.</summary>
    static T? Try<T>(Func<T> make) where T : class
    {
        try { return make(); }
        catch (Exception error) when (error is ContentError or IOException)
        {
            Answers.Post(() => Log.Error(error.Message));
            return null;
        }
    }
}
