using System.Collections.Concurrent;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>
/// The whole game without window and sound, from the first scene on. Time passes only in <see cref="run"/>. A warning or
/// an error in the log fails the test at once, unless it was expected.
/// </summary>
public sealed class TestGame : IDisposable
{
    private const float Frame = 1 / 60f;

    private readonly string m_folder = Directory.CreateTempSubdirectory("sandtable-test").FullName;
    private readonly List<string> m_problems = [];
    private readonly List<string> m_expected = [];
    private readonly ConcurrentQueue<string> m_notes = [];
    private readonly bool m_reminders;
    private DateTime m_now;

    /// <param name="before">Runs when everything is empty and the first scene is yet to come.</param>
    /// <param name="reminders">Lets the sign-in and other dialogs open by themselves.</param>
    public TestGame(int language = Language.English, DateTime? now = null, Action? before = null, bool reminders = false)
    {
        m_reminders = reminders;
        m_now = now ?? new DateTime(2024, 5, 6, 12, 0, 0);
        Files.Own = m_folder;
        reset();
        Clock.Use(() => m_now);
        Preferences.Set("mUserSetingSystemLanguage", language);
        Log.Written += hear;
        before?.Invoke();
        begin();
    }

    /// <summary>What the log has said that is no problem.</summary>
    public IEnumerable<string> notes => m_notes;

    public BaseUI view => UIManager.GetCurrView() ?? throw new InvalidOperationException("No view is open");
    public BaseUI? dialog => UIManager.getCurActiveDialog();

    /// <summary>Ends the run and starts the game again with the same files, like a player on the next day.</summary>
    public void restart()
    {
        reset();
        begin();
    }

    /// <summary>Lets time pass without playing.</summary>
    public void wait(TimeSpan time) => m_now += time;

    public BaseUI open(View_Id id, uiParam? param = null) => shown(UIManager.loadView(id, param), id);

    public BaseUI openDialog(View_Id id, uiParam? param = null) => shown(UIManager.LoadDialg(id, param), id);

    /// <summary>Taps what stands at a path, such as "MsgDialog/Canvas/Bg/btnok"; fails if a finger could not reach it.</summary>
    public void click(string path)
    {
        string top = path.Split('/')[0];
        if (Stage.Current.Roots.All(root => root.Name != top)) path = top + "(Clone)" + path[top.Length..];
        Interface.Click(path);
        step();
    }

    /// <summary>Taps the place of a button twice within a tenth of a second, whatever the first tap changes there.</summary>
    public void doubleClick(Node button)
    {
        System.Numerics.Vector2 place = Interface.MiddleOf(button);
        foreach (TouchPhase phase in new[] { TouchPhase.Began, TouchPhase.Ended, TouchPhase.Began, TouchPhase.Ended })
        {
            Touches.Tell(0, phase, place);
            run(0.03f);
        }
    }

    public void run(float seconds)
    {
        for (float left = seconds; left > 0; left -= Frame) step();
    }

    /// <summary>Runs until something has happened.</summary>
    public void runUntil(Func<bool> condition, float longest = 30)
    {
        for (float time = 0; !condition(); time += Frame)
        {
            if (time > longest) throw new TimeoutException($"It has not happened within {longest} s");
            step();
        }
    }

    /// <summary>For what another thread does: the machine may be slow, and only what never comes is a fault.</summary>
    public static void waitFor(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(condition, TimeSpan.FromMinutes(5)), "it never came");

    public void shot(string file) => Interface.Shot(file);

    /// <summary>Lets a problem pass whose text contains this.</summary>
    public void expect(string problem) => m_expected.Add(problem);

    public void Dispose()
    {
        Log.Written -= hear;
        reset();
        Words.IsChinese = false;
        Clock.Reset();
        Files.Reset();
        TestBattle.forgetTables();
        Directory.Delete(m_folder, recursive: true);
    }

    private void begin()
    {
        GameStart.begin();
        step();
        step();
        if (!m_reminders) PopupManager.OnPopupTrigged = null;
    }

    private static void reset()
    {
        GameStart.reset();
        Touches.Reset();
        Dice.Reset(1);
        SoundDevice.Current = new SoundDevice();
        Host.Current = new SampleHost();
    }

    private void step()
    {
        Stage.Current.Step(Frame);
        m_now += TimeSpan.FromSeconds(Frame);
        check();
    }

    private BaseUI shown(BaseUI? screen, View_Id id)
    {
        if (screen == null) throw new InvalidOperationException($"{id} can't be opened");
        step();
        return screen;
    }

    private void check()
    {
        lock (m_problems)
        {
            if (m_problems.Count == 0) return;
            string all = string.Join("\n", m_problems);
            m_problems.Clear();
            throw new InvalidOperationException("The log has problems:\n" + all);
        }
    }

    private void hear(LogLevel level, string text, string trace)
    {
        if (level == LogLevel.Info) m_notes.Enqueue(text);
        if (level == LogLevel.Info || m_expected.Exists(text.Contains)) return;
        lock (m_problems) m_problems.Add($"{level}: {text}\n{trace}");
    }
}
