namespace Starstack.Tables;

/// <summary>How a value of the tables is meant: as a plain number, or as ten-thousandths. The row names it beside the value.</summary>
public enum FormatType { numerical = 1, ratio = 2 }
