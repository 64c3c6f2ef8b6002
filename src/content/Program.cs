Console.Error.WriteLine("usage: content build|check|dump");
return 2;
