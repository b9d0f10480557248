/*
 * Keeps a buffer of particles, ages and moves them once a frame, and draws each as a textured
 * rectangle. Play resets the clocks and gives the burst; OnFrame then moves the living before it
 * adds what the rate owes, so newborns begin to age one frame later. Effect.StaysBehind decides
 * the space in which particles are kept: the world's, with the object's matrix applied once at
 * birth, or the object's own, with it applied at each Draw. Stopping ends only the births, while
 * disabling also empties the buffer.
 */
using System.Numerics;
using Engine.Content;
using Engine.Hosting;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>Gives birth to particles by the rules of its <see cref="Effect"/> and moves them; <see cref="Renderer.Color"/> tints them.</summary>
public sealed class ParticleEmitter : Renderer, IFrameHook
{
    private readonly Buffer<Particle> _particles = new(16);
    private Random? _random;
    private float _age;
    /// <summary>
    /// Fraction of a birth carried over between frames. At a rate of 10 and frames of 0.016 s it
    /// grows by 0.16; the seventh frame reaches 1.12, gives one birth and leaves 0.12.
    /// </summary>
    private float _owed;

    /// <summary>
    /// Angle and Spin are in radians here, though the effect gives degrees.
    /// </summary>
    private record struct Particle(
        Vector2 Place, float Z, Vector2 Speed, float Angle, float Spin, float Size, float Age, float Life, int Sprite);

    public ParticleEffect? Effect { get; set; }

    /// <summary>Starts by itself when it is enabled.</summary>
    public bool PlaysAtOnce { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Whether it only looks alive, as what rises without end does. Such particles rest behind a pop-up.</summary>
    public bool IsLife
    {
        // Worked out at each call: an endless emitter that was not set to this falls back to
        // ordinary frame time once it stops.
        get => field || IsPlaying && Effect is { Rate: > 0, Duration: 0 };
        init;
    }

    /// <summary>Particles that are alive.</summary>
    public int Count => _particles.Count;

    internal override IEnumerable<ITexture> Textures => Effect?.Sprites.Select(static sprite => sprite.Page) ?? [];

    public void Play()
    {
        (IsPlaying, _age, _owed) = (true, 0, 0);
        Emit(Effect?.Burst ?? 0);
    }

    /// <summary>No more births; the living ones end by themselves.</summary>
    public void Stop() => IsPlaying = false;

    public void StopAndClear()
    {
        IsPlaying = false;
        _particles.Clear();
    }

    /// <summary>Ends the particles around a place.</summary>
    public void ClearAround(Vector3 place, float distance)
    {
        int kept = 0;
        for (int i = 0; i < _particles.Count; i++)
        {
            // Height is ignored, and a particle exactly at the distance goes too.
            if (Vector2.Distance(_particles[i].Place, new Vector2(place.X, place.Y)) > distance)
                _particles[kept++] = _particles[i];
        }

        _particles.Shrink(kept);
    }

    /// <summary>Births right now, playing or not.</summary>
    public void Emit(int count)
    {
        // Without sprites there would be no valid index for Draw to look up.
        if (Effect is not { Sprites.Count: > 0 } effect)
            return;
        // A stream of its own: looks must not change what the game's own dice say.
        _random ??= new Random(Object.Name.Length + (int)World.Current.Time.FrameCount);
        var matrix = effect.StaysBehind ? Transform.LocalToWorld : Matrix4x4.Identity;
        // An even burst of 4 over 0 to 360 degrees flies at 45, 135, 225 and 315; a lone birth
        // takes the middle of the spread.
        for (int i = 0; i < count; i++)
            _particles.Add() = Birth(effect, _random, matrix, effect.IsEven ? (i + 0.5f) / count : _random.NextSingle());
    }

    public void OnFrame(float seconds)
    {
        if (IsLife)
            seconds = World.Current.Attention.Misses(Object) ? 0 : World.Current.Time.DeltaOfLife;
        if (Effect is not { } effect || seconds == 0)
            return;
        Move(effect, seconds);
        if (!IsPlaying)
            return;
        _age += seconds;
        _owed += effect.Rate * seconds;
        Emit((int)_owed);
        _owed -= (int)_owed;
        // Without a duration, an effect that has only a burst stops here at its first moving
        // frame; its particles live on, since Move runs before the check on IsPlaying.
        if (effect.Duration > 0 ? _age >= effect.Duration : effect.Rate <= 0)
            IsPlaying = false;
    }

    protected internal override void OnEnabled()
    {
        if (PlaysAtOnce)
            Play();
    }

    protected internal override void OnDisabled() => StopAndClear();

    internal override void Draw(DrawList list)
    {
        if (Effect is not { } effect)
            return;
        var parent = Transform.LocalToWorld;
        foreach (ref readonly var particle in _particles.Span)
        {
            float t = particle.Age / particle.Life;
            var sprite = effect.Sprites[particle.Sprite];
            float size = particle.Size * effect.Growth(t);
            // Size is the height and the width follows the sprite's proportions: a 2 by 1 sprite
            // of size 0.3 is 0.6 wide.
            var half = new Vector2(size * sprite.Size.X / sprite.Size.Y, size) / 2;
            var matrix = Matrix4x4.CreateRotationZ(particle.Angle);
            matrix.Translation = new Vector3(particle.Place, particle.Z);
            // Those that stay behind got this matrix at birth; applying it again would shift them
            // twice.
            if (!effect.StaysBehind)
                matrix *= parent;
            list.Use(sprite.Page, effect.Material);
            uint color = (effect.Colors.At(t) * Color).PackPremultiplied(effect.Material.Glow);
            list.Add(new Plane2(matrix), -half, half, sprite.Low, sprite.High, color);
        }
    }

    private void Move(ParticleEffect effect, float seconds)
    {
        int kept = 0;
        for (int i = 0; i < _particles.Count; i++)
        {
            var particle = _particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Life)
                continue;
            // The floor of 0 keeps a long frame from reversing the flight: drag 5 over 0.3 s would
            // give a factor of -0.5.
            particle.Speed = particle.Speed * MathF.Max(0, 1 - effect.Drag * seconds) + effect.Gravity * seconds;
            particle.Place += particle.Speed * seconds;
            particle.Angle += particle.Spin * seconds;
            // Survivors close the gaps in their old order; kept never passes i, so no unread
            // particle is overwritten.
            _particles[kept++] = particle;
        }

        _particles.Shrink(kept);
    }

    /// <param name="turn">Where in the spread of directions it flies.</param>
    private static Particle Birth(ParticleEffect effect, Random random, in Matrix4x4 matrix, float turn)
    {
        // Length of the transformed x axis, so that turning the object doesn't change the size.
        float scale = new Vector2(matrix.M11, matrix.M12).Length();
        float direction = float.Lerp(effect.Direction.From, effect.Direction.To, turn) * MathF.PI / 180;
        var place = Vector3.Transform(
            new Vector3(effect.Area * new Vector2(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1), 0), matrix);
        // 0 degrees gives (0, 1), straight up, and 90 gives (-1, 0), left. The object's turn and
        // scale act on the speed, its position doesn't.
        var speed = Vector3.TransformNormal(new Vector3(-MathF.Sin(direction), MathF.Cos(direction), 0) * Pick(effect.Speed), matrix);
        return new Particle(
            new Vector2(place.X, place.Y), place.Z, new Vector2(speed.X, speed.Y), Pick(effect.Angle) * MathF.PI / 180,
            Pick(effect.Spin) * MathF.PI / 180, Pick(effect.Size) * scale, 0, Pick(effect.Life), random.Next(effect.Sprites.Count));

        float Pick(Spread spread) => spread.From + (spread.To - spread.From) * random.NextSingle();
    }
}
