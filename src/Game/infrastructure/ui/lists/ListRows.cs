using System.Numerics;
using Engine.Scenes;

namespace Modules.Infrastructure.Lists;

/// <summary>One kind of row as it is made: what it looks like, and how it comes to show a model.</summary>
public sealed record RowOf<T>(UIElement Element, Action<T> Show);

/// <summary>A row that is used again for each model that comes in sight.</summary>
public sealed class RowView<T>(RowOf<T> row) : BasicView
{
    public override int Id { get; set; }

    public UIElement Element => row.Element;

    public void Show(T model) => row.Show(model);

    public override void Initialize() => Object.SetActive(true);

    public override void Dispose()
    {
        if (!IsDestroyed)
            Object.SetActive(false);
        RaiseRecycleEnd();
    }
}

/// <summary>The rows of a list and their views. Parked ones wait switched off in the list, and end with it.</summary>
internal sealed class ListRows<T>(Func<T, int> kindOf, float gap, Func<RowOf<T>>[] kinds) : ScrollViewAdapter
{
    private readonly List<T> _models = [];
    private readonly Pool<RowView<T>>[] _pools = Array.ConvertAll(kinds, make => new Pool<RowView<T>>(new Maker(make), 1));

    public override int Count => _models.Count;

    public override bool UseSizeOfPerTemplate => kinds.Length > 1;

    public T this[int index] => _models[index];

    public int Find(Predicate<T> isIt) => _models.FindIndex(isIt);

    public void Set(IEnumerable<T> models)
    {
        _models.Clear();
        _models.AddRange(models);
    }

    public void Move(int from, int to)
    {
        var model = _models[from];
        _models.RemoveAt(from);
        _models.Insert(to, model);
    }

    /// <summary>A view of its own for what stands beside the list.</summary>
    public RowView<T> Copy(int index) => new Maker(kinds[kindOf(_models[index])]).Generate();

    public override void Initialize()
    {
    }

    public override Vector3 GetElementSize() => SizeOf(0);

    public override Vector3 GetElementSizeByIndex(int index) => SizeOf(kindOf(_models[index]));

    public override BasicView GetView(int index)
    {
        int kind = kindOf(_models[index]);
        var view = _pools[kind].Get();
        view.Id = kind;
        view.OnRecycleEndEvent += Park;
        view.Initialize();
        return view;
    }

    public override void UpdateView(BasicView view, int index) => ((RowView<T>)view).Show(_models[index]);

    public override void UpdateView(BasicView view, object viewModel) => ((RowView<T>)view).Show((T)viewModel);

    public override void Reverse() => _models.Reverse();

    private void Park(BasicView view)
    {
        view.OnRecycleEndEvent -= Park;
        _pools[view.Id].Return((RowView<T>)view);
    }

    private Vector3 SizeOf(int kind)
    {
        var pool = _pools[kind];
        var any = pool.Get();
        pool.Return(any);
        return new Vector3(any.Element.Size + new Vector2(0, gap), 0);
    }

    private sealed class Maker(Func<RowOf<T>> make) : IGenerator<RowView<T>>
    {
        public RowView<T> Generate()
        {
            var row = make();
            return new GameObject("Row").With(row.Element).Add(new RowView<T>(row));
        }
    }
}
