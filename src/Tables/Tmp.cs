namespace Starstack.Tables; public static class Tmp;
