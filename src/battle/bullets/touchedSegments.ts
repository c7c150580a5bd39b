import type { Node } from '@/engine';
import type { Segment } from '../contracts';
import { Logic_Game } from '../Logic_Game';
import { Touches } from './Touches';

const segmentOf = (body: Node) => Logic_Game.lookDragonCut(body)?.dragoncut;

/** Tracks a bullet's contacts with the chains of the main battle. */
export const touchedSegments = (memory: number): Touches<Segment> => new Touches(memory, segmentOf);
