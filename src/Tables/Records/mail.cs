namespace Starstack.Tables;

/// <summary>Templates for mails sent by the server; a server mail names its template by id and carries a list of text arguments.</summary>
public sealed class mail : Table<mail>
{
    [Text] public int name_langId; // title, formatted with the mail's arguments
    public int[] var_parameter = []; // [kind, position]: kind 6010 = the argument at that position
    [Text] public int des_langId; // body, formatted with the same arguments
}
