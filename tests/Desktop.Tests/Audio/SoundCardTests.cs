using System.Runtime.InteropServices;
using Desktop.Audio;
using Engine.Audio;
using Microsoft.Xna.Framework;
using Xunit;

namespace Desktop.Tests.Audio;

public sealed class SoundCardTests
{
    private double _now;

    private delegate void GetSource(int source, int property, out int value);

    [Fact]
    public void Sounds_start_and_stop_with_and_without_a_device()
    {
        var card = new SoundCard(isHeard: true);
        var audio = AudioOf(card);

        var music = NewSource(audio);
        music.IsLooping = true;
        music.Play("HomeMusic");
        if (SoundDevice.IsThere())
            RunUntil(card, () => Sounding() == 1);
        var effects = Enumerable.Range(0, 400).Select(_ => NewSource(audio)).ToArray(); // more than any device can play at once
        for (int i = 0; i < effects.Length; i++)
        {
            effects[i].Play("WinScreen");
            Run(card, isPaused: i % 100 == 50);
        }

        Assert.True(music.IsPlaying);
        music.Rest();
        Run(card);
        music.Play("HomeMusic");
        Run(card);
        music.Stop();
        Array.ForEach(effects, static effect => effect.Stop());
        Run(card);
        Assert.False(music.IsPlaying);
        Assert.Equal(0, Sounding());
    }

    [Fact]
    public void Music_joins_in_when_a_device_comes_after_the_start()
    {
        Assert.SkipUnless(SoundDevice.IsThere(), "This machine has no sound device.");
        bool isPluggedIn = false;
        int questions = 0;
        var card = new SoundCard(isHeard: true, () =>
        {
            Interlocked.Increment(ref questions);
            return Volatile.Read(ref isPluggedIn);
        });
        var audio = AudioOf(card);
        AudioSource[] tracks = [NewSource(audio), NewSource(audio), NewSource(audio)];
        foreach (var track in tracks)
        {
            track.IsLooping = true;
            track.Play("HomeMusic");
        }

        tracks[1].Rest();
        tracks[2].Stop();
        RunUntil(card, () => Volatile.Read(ref questions) > 1);
        Assert.Equal(0, Sounding());

        Volatile.Write(ref isPluggedIn, true);
        RunUntil(card, () => Sounding() == 1);
        tracks[1].Play("HomeMusic");
        RunUntil(card, () => Sounding() == 2);
        tracks[0].Stop();
        tracks[1].Stop();
        Assert.Equal(0, Sounding());
    }

    private AudioService AudioOf(SoundCard card) => new(SoundLibrary.Shipped, () => _now) { Output = card };

    private static AudioSource NewSource(AudioService audio)
    {
        var source = audio.NewSource();
        source.Volume = 0;
        return source;
    }

    private void Run(SoundCard card, bool isPaused = false)
    {
        FrameworkDispatcher.Update();
        card.Update(isPaused);
        _now += 0.1;
    }

    /// <summary>The device is looked for on another core.</summary>
    private void RunUntil(SoundCard card, Func<bool> condition) => Assert.True(SpinWait.SpinUntil(
        () =>
        {
            Run(card);
            return condition();
        },
        TimeSpan.FromMinutes(1)));

    /// <summary>How many sounds the device plays now.</summary>
    private static int Sounding()
    {
        const int state = 0x1010, playing = 0x1012, mostSources = 256;
        string name = OperatingSystem.IsWindows() ? "openal.dll" : OperatingSystem.IsMacOS() ? "libopenal.dylib" : "libopenal.so";
        var getSource = Marshal.GetDelegateForFunctionPointer<GetSource>(
            NativeLibrary.GetExport(NativeLibrary.Load(name, typeof(SoundCard).Assembly, null), "alGetSourcei"));
        return Enumerable.Range(1, mostSources).Count(source =>
        {
            getSource(source, state, out int value);
            return value == playing;
        });
    }
}
