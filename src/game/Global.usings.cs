global using Sandtable.Engine;
global using static Sandtable.Game.GameEventEx.GameEventType;
global using static Sandtable.Game.PEvent;
