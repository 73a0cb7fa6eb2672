namespace Starstack.Tables;

/// <summary>Texts in simplified Chinese (chs), traditional Chinese (cht) and English (en). Only inputid_chs is in use.</summary>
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
    public string inputid_chs = ""; // asks developers for the name of an account
    public string inputid_cht = "";
    public string inputid_en = "";
    public string close_chs = "";
}
