using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>The curtain of one tunnel: a rod from which a length of cloth hangs for each cell, with the lock on the last one.</summary>
public sealed class CurtainView(CurtainPool curtainPool, CurtainConfig config) : Component
{
    private readonly List<CurtainSliceView> _curtainSlices = [];
    private readonly GameObject _curtainPivot = new("Cloth");
    private readonly GameObject _startRing = new GameObject("Rod").At(0, 0, -CurtainMesh.Height - 0.05f)
        .With(new SpriteRenderer { Sprite = Art.Get("board/curtain-rod"), Layer = Layers.Board, Order = 1 });

    public static CurtainView New(CurtainPool curtainPool, CurtainConfig config)
    {
        var view = new CurtainView(curtainPool, config);
        view._startRing.SetActive(false);
        new GameObject("Curtain").With(view).Add(view._curtainPivot, view._startRing);
        return view;
    }

    public void Show(int length, int keyId)
    {
        _startRing.SetActive(length > 0);
        _curtainPivot.Transform.LocalScale = Vector3.One;
        for (int i = 0; i < length; i++)
        {
            var slice = curtainPool.GetCurtain();
            _curtainSlices.Add(slice);
            _curtainPivot.Add(slice.Object.At(0, -(i + 0.5f) * config.DistanceBetweenCurtains));
            slice.Show(keyId, hasLock: i == length - 1);
        }
    }

    public Vector3 GetKeyPosition() => _curtainSlices[^1].LockPosition + config.KeyTargetOffset;

    /// <summary>The lock springs off and the cloth rolls up to its rod. None without a curtain.</summary>
    public Tween? PlayCurtainDisappearAnimation()
    {
        if (_curtainSlices.Count == 0)
            return null;
        _curtainSlices[^1].PlayDoorUnlockAnimation(config.DoorTargetScale, config.DoorScaleDuration, config.DoorScaleCurve);
        return _curtainPivot.ScaleTo(config.ScaleTarget, config.ScaleDuration).With(config.ScaleCurve);
    }

    public void ReturnCurtainViews()
    {
        Tweens.KillAll(_curtainPivot);
        _startRing.SetActive(false);
        _curtainSlices.ForEach(curtainPool.ReturnCurtain);
        _curtainSlices.Clear();
    }
}

/// <summary>The cloth over one cell.</summary>
public sealed class CurtainSliceView : Component
{
    private const float LockSize = 0.62f;

    private readonly MeshRenderer _cloth = new() { Mesh = CurtainMesh.Mesh };
    private readonly SpriteRenderer _lock = new() { Size = new Vector2(LockSize), Layer = Layers.Board, Order = 1 };
    private readonly GameObject _doorPivot = new GameObject("Lock").At(0, -0.12f, -CurtainMesh.Height - 0.1f);

    public static GameObject New()
    {
        var slice = new CurtainSliceView();
        return new GameObject("Curtain").With(slice).With(slice._cloth).Add(slice._doorPivot.With(slice._lock));
    }

    public Vector3 LockPosition => _doorPivot.Transform.Position;

    public void Show(int keyId, bool hasLock)
    {
        var paint = KeyPaints.Of(keyId);
        _cloth.Color = paint.Base;
        _lock.Sprite = Art.Get($"board/curtain-lock-{paint.Name}");
        _doorPivot.Transform.LocalScale = Vector3.One;
        _doorPivot.SetActive(hasLock);
        Object.SetActive(true);
    }

    public void PlayDoorUnlockAnimation(float targetScale, float duration, Curve curve) => _doorPivot.ScaleTo(targetScale, duration).With(curve);
}

/// <summary>Cloth that no tunnel needs at the moment.</summary>
public sealed class CurtainPool(GameObject root)
{
    private readonly Pool<CurtainSliceView> _pool = new(new BasicViewGenerator<CurtainSliceView>(CurtainSliceView.New), 0);

    public CurtainSliceView GetCurtain() => _pool.Get();

    public void ReturnCurtain(CurtainSliceView slice)
    {
        slice.Object.SetParent(root, keepWorldPlace: false); // it may be rolled up with its curtain
        slice.Object.SetActive(false);
        _pool.Return(slice);
    }
}
