using System.Reflection;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// Opens, closes and finds screens by the name of their class. There is one of each for the whole run. A name of
/// <see cref="UIModule"/> whose class doesn't exist yet does nothing; any other unknown name is an error.
/// </summary>
public sealed partial class GameUIManager : MonoSingleton<GameUIManager>
{
    static readonly HashSet<string> Registered = [.. typeof(UIModule).GetFields(BindingFlags.Public | BindingFlags.Static).Select(f => (string)f.GetValue(null)!)];

    // In the order in which they were first opened.
    readonly List<BasePannel> opened = [];
    readonly Dictionary<string, BasePannel> _pannelDic = [];

    public void OnOpenModulePannel(string layerName, string pannelClass, string pannelName, string resDir, object? datas = null, bool isAlert = false)
    {
        if (GetBasePannel(pannelClass) is not { } pannel)
        {
            pannel = GameObjectUtils.CreateObject<BasePannel>(pannelClass);
            if (pannel == null)
            {
                if (!Registered.Contains(pannelClass)) throw new ArgumentException($"there is no screen \"{pannelClass}\"");
                Object.Stage.Log.WarnOnce($"the screen \"{pannelClass}\" isn't there yet");
                return;
            }
            _pannelDic[pannelClass] = pannel;
            opened.Add(pannel);
        }
        pannel.OnInit(layerName, pannelName, pannelClass, resDir, datas, isShow: true);
    }

    /// <summary>Whether a name of <see cref="UIModule"/> has its screen already.</summary>
    public bool IsBuilt(string pannelClass) => GameObjectUtils.FindClass<BasePannel>(pannelClass) != null;

    /// <summary>Hides a screen at once, without its animation.</summary>
    public void OnCloseModulePannel(string pannelClass) => GetBasePannel(pannelClass)?.OnDisable();

    public bool isVisible(string pannelClass) => GetBasePannel(pannelClass) is { isEnable: true };

    /// <summary>A screen that has been opened before, shown or not.</summary>
    public BasePannel? GetBasePannel(string pannelClass) => _pannelDic.GetValueOrDefault(pannelClass);

    /// <summary>A screen by its class, if it has been opened before.</summary>
    public T? Get<T>() where T : BasePannel => GetBasePannel(typeof(T).Name) as T;

    /// <summary>The screens that are open, by the names of their classes.</summary>
    public IEnumerable<string> Shown => opened.Where(pannel => pannel.isEnable).Select(pannel => pannel.pannelClass);

    /// <summary>Hides all screens and goes back to the home picture.</summary>
    public void OnCloseAll()
    {
        Each(pannel => pannel.OnDisable());
        // Some lead on to another as they go, as the last announcement does to its lesson.
        foreach (var pannelClass in Shown.ToArray()) OnCloseModulePannel(pannelClass);
        AllClosed?.Invoke();
    }

    /// <summary>All screens were closed; the board hides its town and looks home.</summary>
    public event Action? AllClosed;

    public void ClearAllPanelData() => Each(pannel => pannel.ClearData());

    /// <summary>Another language was chosen: all screens take their texts again.</summary>
    public void SwichLanguangPanel()
    {
        Phrase.RefreshAll();
        Each(pannel => pannel.SwitchLanguages());
    }

    /// <summary>One screen's error doesn't keep the others from hearing.</summary>
    void Each(Action<BasePannel> tell)
    {
        foreach (var pannel in opened.ToArray()) Object.Stage.Guard(() => tell(pannel));
    }
}
