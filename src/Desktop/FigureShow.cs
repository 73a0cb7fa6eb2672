using Starstack.Engine;
using Starstack.Game;
using Starstack.Tables;

namespace Starstack.Desktop;

/// <summary>
/// The show room of all figures: each strikes at dummies, normally or with its big skill, at the first star step or the last.
/// </summary>
public sealed class FigureShow : Component
{
    const int Dummy = 20011, Friend = 1101, FewestStars = 1, MostStars = 7;
    const float Endless = 1_000_000;

    /// <summary>The others' places relative to a figure that strikes upwards.</summary>
    static readonly (int Row, int Column)[] Foes = [(0, 1), (-1, -1), (-2, 1), (-3, -1), (-4, 2)], Friends = [(0, -2), (1, -1), (1, 2)];

    int id = Friend, star = FewestStars;
    bool isBig = true;

    protected override void OnCreated()
    {
        UIManager.instance.OnInit();
        Show();
        var faces = Object.Find("faces")!;
        var cell = faces.Children[0];
        // Each monster has three rows that look the same: the first is enough.
        foreach (var (figure, model) in cat.All.Select(row => (row.id, row.model))
            .Concat(monster.All.Where(row => row.id % 10 == 1).Select(row => (row.id, row.model))))
        {
            var face = cell.Copy(faces);
            face.Name = $"{figure}";
            face.Get<Image>()!.Sprite = ResManager.Instance.LoadSprite(character_resoure.Get(model)!.head_res);
            On(face, () => id = figure);
        }
        cell.Destroy();
        On(Object.Find("ways/I")!, () => star = FewestStars);
        On(Object.Find("ways/IV")!, () => star = MostStars);
        On(Object.Find("ways/attack")!, () => isBig = false);
        On(Object.Find("ways/skill")!, () => isBig = true);
    }

    void On(SceneObject button, Action choose) => button.Get<Button>()!.Clicked.Add(() =>
    {
        choose();
        Show();
    });

    void Show()
    {
        var fight = new TrialFight(1);
        bool isCat = cat.Get(id) != null;
        // Cats strike upwards from where they get ready, monsters down at them.
        int ahead = isCat ? 1 : -1, row = isCat ? 9 : 4;
        var figure = isCat ? fight.Cat(id, row, 3, star) : fight.Monster(id, row, 3, star);
        var others = Foes.Select(at => Stand(!isCat, at)).Concat(Friends.Select(at => Stand(isCat, at))).ToArray();
        Describe(figure);
        fight.Fight.After(0.3, fight.Start);
        Restore();

        Entity Stand(bool cat, (int Row, int Column) at) =>
            cat ? fight.Cat(Friend, row + ahead * at.Row, 3 + at.Column) : fight.Monster(Dummy, row + ahead * at.Row, 3 + at.Column);

        // Keeps the other units from acting and falling, and sets the figure's mana, so that its big skill follows at once or never.
        void Restore()
        {
            foreach (var other in others)
            {
                other.entityInfo.isAutoPathFinding = false;
                other.entityInfo.baseAtrribute.SetAttribute(AttributesType.maxHp, Endless);
                other.entityInfo.baseAtrribute.SetAttribute(AttributesType.curHp, Endless / 2);
            }
            figure.entityInfo.baseAtrribute.SetAttribute(AttributesType.curHp, figure.entityInfo.baseAtrribute.maxHp * 0.8f);
            figure.entityInfo.SetMp(isBig ? figure.entityInfo.baseAtrribute.maxMp : 0);
            // In a real fight, monsters may summon and shield only so often.
            figure.charSkillManager.curSkillData?.timesUsed = 0;
            fight.Fight.After(0.2, Restore);
        }
    }

    void Describe(Entity figure)
    {
        var (info, skill) = (figure.entityInfo, isBig ? figure.charSkillManager.curSkillData : figure.charSkillManager.curNormalAtkData);
        int name = info.catInfo != null ? item.Get(info.catInfo.id)?.name_langId ?? 0 : info.monsterInfo!.name_langId;
        Object.Find("said/title")!.Get<Label>()!.Text = $"{Text(name)} · {(skill == null ? "" : Text(skill.baseSkillInfo.name_id))}";
        Object.Find("said/words")!.Get<Label>()!.Text = skill == null
            ? "" : SkillTexts.Fill(Text(skill.baseSkillInfo.des_lang_id), skill.baseSkillInfo, info.StarSteps, 0, 0);
    }
}
