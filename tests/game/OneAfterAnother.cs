// The game keeps its state in static classes, so its tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
