import { onTestFinished } from 'vitest';
import { clock } from '@/engine';
import { PropId } from '@/core/Const_Common';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { seen } from '../eyes';

export const hasDot = (button: string): boolean => seen('redPoint_dot', seen(button)!) !== null;

export const held = (id: number): number => PlayerDataMgr.GetPropById(id);
export const wallet = (): number[] => [PropId.金币, PropId.钻石].map(held);

/** Moves the device's date by whole days. */
export const shiftDays = (days: number): void => clock.setDate(clock.now() + days * 86_400_000);

/** Changes a table row or a setting until the end of the test. */
export function override<T extends object>(target: T, changes: Partial<T>): void {
  const before = { ...target };
  Object.assign(target, changes);
  onTestFinished(() => void Object.assign(target, before));
}
