/** The cast, effects and prefab parts that the side games share. */
export * from './side/boss';
export * from './side/effects';
export * from './side/looks';
export * from './side/nurse';
export * from './side/prefabs';
export * from './side/walkers';
