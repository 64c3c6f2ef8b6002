namespace Sandtable.Engine.Kit;

public enum Camp { Axis, Allies, Ussr, Neutral }
