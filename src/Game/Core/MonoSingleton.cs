using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// Base of managers that live in the scene, because they run each frame or own scene objects. Made on first use, under
/// the object "Boot" that they all share.
/// </summary>
public abstract class MonoSingleton<T> : Component where T : MonoSingleton<T>, new()
{
    static T? mInstance;
    static int run;

    static T? Stored => run == Stage.Run ? mInstance.OrNone() : null;

    /// <summary>Whether the manager exists already; asking doesn't create it.</summary>
    public static bool Exists => Stored != null;

    public static T Instance
    {
        get
        {
            if (Stored is { } known) return known;
            var found = Stage.Current.FindComponent<T>();
            if (found == null)
            {
                var boot = Stage.Current.Find("Boot") ?? new SceneObject("Boot");
                found = new SceneObject(typeof(T).Name).Add<T>();
                found.Object.SetParent(boot);
            }
            Store(found);
            return found;
        }
    }

    /// <summary>Does nothing; called on <see cref="Instance"/> it makes sure that the manager exists.</summary>
    public void Startup() { }

    protected virtual void Init() { }

    public virtual void OnDispose() { }

    protected override void OnCreated()
    {
        if (Stored == null) Store((T)this);
        Init();
    }

    protected override void OnDestroyed() => OnDispose();

    static void Store(T manager)
    {
        mInstance = manager;
        run = Stage.Run;
    }
}
