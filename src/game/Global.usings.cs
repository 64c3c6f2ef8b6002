global using Sandtable.Engine;
