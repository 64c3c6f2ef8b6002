namespace Sandtable.Engine.Kit;

public enum WidgetState { Normal, Pressed, Disabled, Selected }
