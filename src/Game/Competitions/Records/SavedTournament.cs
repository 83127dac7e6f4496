namespace Fieldora;

/// <summary>Starts, resumes and stores the one tournament of a kind, in its cloud slot.</summary>
internal sealed class SavedTournament<T>(string slot, Ver version, int oldestVersion, Func<string> read, Action<string> write)
    where T : Tournament, new()
{
    private static readonly string Kind = typeof(T).Name;

    public T? Current => GameManager.tournament as T;

    public T StartOrContinue(int countryTeamIndex)
    {
        if (Current is not { } running || !running.AnyProgress() || running.userTeam.countryData.index != countryTeamIndex)
        {
            Load();
        }

        T tournament = Current!.round == Tournament.Round.Exit ? Restart(save: false) : Current;
        Save();
        return tournament;
    }

    public T Restart(bool save)
    {
        var tournament = new T();
        GameManager.tournament = tournament;
        if (save)
        {
            Save();
        }

        return tournament;
    }

    public void Save()
    {
        if (CloudPrefs.PendingRestoredFromCloud || Intro.DebugBtn_NoLoadSave || Current is not { } tournament)
        {
            return;
        }

        var record = new RecordWriter();
        if (tournament.AnyProgress())
        {
            tournament.WriteRecord(record.Add(version.ID));
        }
        else
        {
            Log.Info($"#<{Kind}># {Kind}.Save: No progress to save - saving empty");
        }

        write(record.ToString());
    }

    /// <summary>Takes over a restored record, unless that would replace progress or change what is on the screen.</summary>
    public void OnNewCloudValues(bool onScreen)
    {
        if (!Intro.DebugBtn_NoLoadSave && Current != null && !Current.AnyProgress() && FEManager.CurrentScene != null && !onScreen)
        {
            Load();
        }
        else if (read() is { Length: > 0 } text)
        {
            // Damage must come to light now, while the device's own record can still be put back.
            TryRead(new T(), text);
        }
    }

    /// <summary>Leaves the stored tournament current, or else a fresh one.</summary>
    private void Load()
    {
        T tournament = Restart(save: false);
        string text = read();
        if (Intro.DebugBtn_NoLoadSave || string.IsNullOrEmpty(text))
        {
            return;
        }

        if (!TryRead(tournament, text) || tournament.userTeam == null)
        {
            Restart(save: true);
        }
    }

    private bool TryRead(T tournament, string text)
    {
        if (Read(tournament, new RecordReader(text)) is not { } problem)
        {
            return true;
        }

        Log.Error($"{Kind}.load: {problem}");
        CloudPrefs.KeepDamaged(slot);
        return false;
    }

    /// <summary>Answers what is wrong with the record, if anything.</summary>
    private string? Read(T tournament, RecordReader record)
    {
        string id = record.Text();
        if (!Ver.ParseNumber(version.Prefix, id, out int number))
        {
            return $"Invalid fileVer {id}/{version.ID}";
        }

        if (number < oldestVersion || number > version.Number)
        {
            return $"Version mismatch {id}/{version.ID}";
        }

        try
        {
            tournament.ReadRecord(record, number);
            return null;
        }
        catch (FormatException damage)
        {
            return damage.Message;
        }
    }
}
