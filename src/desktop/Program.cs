Console.Error.WriteLine("Sand Table");
return 0;
