using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Base of managers that hold data and rules only. Made on first use, one for each run of the game.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    static T? m_instance;
    static int run;

    public static T instance
    {
        get
        {
            if (m_instance != null && run == Stage.Run) return m_instance;
            // Kept before Init runs, so that code inside it finds the same object.
            m_instance = new T();
            run = Stage.Run;
            m_instance.Init();
            return m_instance;
        }
    }

    /// <summary>Forgets the instance; the next use makes a new one.</summary>
    public static void Release() => m_instance = null;

    public virtual void Init() { }

    public abstract void Dispose();
}
