Console.WriteLine("The game has no window yet.");
