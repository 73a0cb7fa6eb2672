new Starstack.Bake.CastBaker(args[0], args[1]).Run();
