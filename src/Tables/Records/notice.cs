namespace Starstack.Tables;

/// <summary>Texts of the first screens: simplified (chs), traditional (cht), English (en).</summary>
public sealed class notice : Table<notice>
{
    public string title_chs = "";
    public string title_cht = "";
    public string title_en = "";
    public string text_chs = "";
    public string text_cht = "";
    public string text_en = "";
    public string signature_chs = "";
    public string signature_cht = "";
    public string signature_en = "";
    public string time_chs = "";
    public string time_cht = "";
    public string time_en = "";
    public string login_chs = "";
    public string login_cht = "";
    public string login_en = "";
    public string announcement_chs = "";
    public string announcement_cht = "";
    public string announcement_en = "";
    public string notpop_chs = "";
    public string notpop_cht = "";
    public string notpop_en = "";
    public string inputid_chs = ""; // in the empty field for an account
    public string inputid_cht = "";
    public string inputid_en = "";
    public string close_chs = "";
}
