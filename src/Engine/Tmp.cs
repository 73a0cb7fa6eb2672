namespace Starstack.Engine; public static class Tmp;
