// There is one current stage, so its tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
