namespace Starstack.Tables;

/// <summary>What a value in the tables is: a plain number, or ten-thousandths. The row says it next to the value.</summary>
public enum FormatType { numerical = 1, ratio = 2 }
