namespace Starstack.Game; public static class Tmp;
