namespace Starstack.Tables;

// What many requests and answers are made of. Pairs of numbers carry their value first: that is the wire's order.
#pragma warning disable IDE1006

/// <summary>An item and its count.</summary>
public sealed class itemInfo
{
    public int id, num;

    public itemInfo() { }
    public itemInfo(int id, int num) => (this.id, this.num) = (id, num);
}

/// <summary>A number with a number as its key.</summary>
public sealed class iikv
{
    public int value, key;

    public iikv() { }
    public iikv(int value, int key) => (this.value, this.key) = (value, key);
}

/// <summary>A long number with a number as its key.</summary>
public sealed class iIntkv
{
    public long value;
    public int key;
}

/// <summary>A number with a text as its key.</summary>
public sealed class sikv
{
    public string key = "";
    public int value;
}

/// <summary>A text with a text as its key.</summary>
public sealed class sskv
{
    public string key = "", value = "";
}

/// <summary>Base of the answers that list items.</summary>
public abstract class ItemListReply
{
    public List<itemInfo> item_list = [];
}
