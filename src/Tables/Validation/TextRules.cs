using System.Text.RegularExpressions;

namespace Starstack.Tables;

/// <summary>Texts in all three languages, with the same places to fill in.</summary>
static partial class TextRules
{
    // Common characters with two ways of writing, the simplified one first.
    const string Twins =
        "们們这這说說时時对對会會过過还還没沒见見问問门門开開关關东東车車马馬鸟鳥鱼魚龙龍长長张張队隊阳陽难難题題顺順须須领領颜顏风風飞飛饭飯馆館骑騎验驗级級红紅约約纪紀纸紙线線组組细細终終经經结結给給统統继繼" +
        "续續绿綠编編网網罚罰义義习習书書买買乱亂争爭产產亲親仅僅从從仓倉价價优優伙夥传傳伤傷体體儿兒兴興养養兽獸写寫军軍决決冻凍击擊创創剑劍动動势勢区區医醫华華单單卖賣卫衛厅廳压壓双雙发發变變叶葉号號听聽启啟" +
        "员員响響团團园園围圍图圖国國圆圓场場块塊坏壞墙牆声聲处處备備够夠头頭夹夾奖獎学學宁寧宝寶实實宠寵审審宫宮宽寬将將尔爾层層属屬岁歲岛島师師帅帥帮幫带帶库庫应應庄莊废廢弹彈强強归歸录錄怀懷态態总總恋戀恼惱" +
        "惊驚惯慣愿願懒懶戏戲战戰户戶扫掃抢搶护護报報担擔择擇挡擋换換摇搖敌敵数數断斷无無旧舊显顯机機杀殺权權条條来來极極树樹样樣桥橋梦夢检檢楼樓欢歡毁毀气氣汤湯沟溝泪淚洁潔测測济濟温溫湾灣湿濕满滿滚滾灭滅灯燈" +
        "灵靈炉爐点點烂爛烟煙烧燒热熱爱愛牵牽状狀独獨猎獵猪豬猫貓环環现現电電疗療盘盤监監盖蓋码碼础礎确確礼禮离離种種积積称稱稳穩窝窩竞競笔筆签簽简簡类類粮糧紧緊绕繞绝絕维維缩縮罗羅职職联聯脑腦脸臉节節药藥莲蓮" +
        "获獲蓝藍虾蝦补補装裝观觀规規视視觉覺计計认認让讓训訓议議记記讲講许許设設访訪证證评評识識诉訴词詞试試话話该該详詳语語误誤请請读讀谁誰调調谈談谢謝负負财財责責败敗货貨质質贪貪购購贴貼贵貴费費贺賀资資赏賞" +
        "赖賴赚賺赛賽赠贈赢贏赶趕跃躍转轉轮輪软軟轻輕载載较較辈輩输輸边邊达達迁遷运運进進远遠连連迟遲适適选選递遞邮郵释釋钉釘针針钟鐘钢鋼钥鑰钩鉤钱錢铁鐵铃鈴银銀铺鋪链鏈销銷锁鎖锅鍋错錯键鍵镇鎮镜鏡闪閃闲閒间間" +
        "闹鬧阅閱阶階险險随隨隐隱雾霧静靜页頁顶頂项項顾顧频頻饱飽饼餅驻駐骂罵鲜鮮鸡雞鸭鴨鹅鵝黄黃齐齊齿齒龟龜励勵阵陣拥擁账帳个個绑綁吗嗎别別胜勝参參两兩唤喚闭閉广廣柜櫃营營务務办辦叠疊币幣暂暫乐樂赋賦颗顆么麼" +
        "炼煉羁羈绊絆练煉凑湊脱脫邻鄰悬懸额額撑撐删刪攒攢刚剛捡撿脚腳筑築宾賓钻鑽壶壺蜗蝸鹊鵲虫蟲酪司袜襪鳗鰻喷噴尘塵犸獁锭錠万萬当當冲衝专專劲勁慑懾减減噜嚕厂廠厨廚闯闖复復晒曬丢丟圣聖杂雜摊攤铛鐺浑渾画畫痒癢" +
        "挠撓锡錫饰飾练練鉴鑑驾駕闻聞嘘噓伟偉为為饿餓献獻课課阁閣虚虛晕暈并並内內浇澆讨討厌厭";

    static readonly string Simplified = string.Concat(Twins.Where((_, i) => i % 2 == 0)), Traditional = string.Concat(Twins.Where((_, i) => i % 2 == 1));

    public static void Check(Inspection look) => look.Each<language>(row =>
    {
        var texts = new[] { (nameof(row.chinese), row.chinese), (nameof(row.T_chinese), row.T_chinese), (nameof(row.english), row.english) };
        var places = Places(row.chinese);
        foreach (var (column, text) in texts)
        {
            look.Must(text.Length > 0, row, column, "empty");
            look.Must(Places(text) == places,
                row, column, $"has other places to fill in than the simplified text: {Places(text)}, not {places}");
        }
        ForeignTo(row.chinese, Traditional, nameof(row.chinese));
        ForeignTo(row.T_chinese, Simplified, nameof(row.T_chinese));

        void ForeignTo(string text, string others, string column)
        {
            int at = text.AsSpan().IndexOfAny(others);
            look.Must(at < 0, row, column, $"\"{(at < 0 ? ' ' : text[at])}\" is written otherwise here");
        }
    });

    public static bool IsChinese(string text) => text.AsSpan().ContainsAnyInRange('\u4e00', '\u9fff');

    /// <summary>A text with its places filled in by the numbers of a column: there must be enough of them.</summary>
    public static void Fills(Inspection look, ITable row, string column, int textId, int[] numbers)
    {
        if (look.Get<language>(textId) is not { } text) return;
        int needed = Place().Matches(text.chinese).Select(match => int.Parse(match.Groups[1].Value) + 1).DefaultIfEmpty(0).Max();
        look.Must(numbers.Length >= needed, row, column, $"text {textId} has {needed} places to fill in");
    }

    static string Places(string text) => string.Join(' ', Place().Matches(text).Select(match => match.Value).Distinct().Order());

    // {0} and {0:F1} are filled in by code, [21] by skills.
    [GeneratedRegex(@"\{(\d+)[^}]*\}|\[\d+\]")]
    private static partial Regex Place();
}
