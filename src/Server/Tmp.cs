namespace Starstack.Server; public static class Tmp;
