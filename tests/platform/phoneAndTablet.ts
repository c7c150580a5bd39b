/* One player with a phone and a tablet, for tests of what each device finds. */
import { afterAll, beforeEach, vi } from 'vitest';
import { IapShopId, PropId } from '@/core/Const_Common';
import { Account } from './rounds/Account';
import { Device } from './rounds/Device';
import { preparePlayer, type Player } from './rounds/round';

export const HOUR = 3_600_000;
export const FUND = 'game.vessiron.main.fund';
export const CARD = 'game.vessiron.main.primemonthlyplan';
export const PACK = 'game.vessiron.main.diamondpack1';

/** The saves that the two accounts begin with. */
export let players: [owner: Player, guest: Player];
export let account: Account;
export let phone: Device;
export let tablet: Device;
let date: number;

/** Call it once in a test file. Each test then begins with the owner's account and two new devices. */
export function useDevices(): void {
  beforeEach(async () => {
    players ??= [await preparePlayer('owner', 5000), await preparePlayer('guest', 900)];
    account = new Account('owner', players[0]);
    [phone, tablet] = [new Device('phone', account), new Device('tablet', account)];
    date = new Date(2027, 0, 5, 9).getTime();
  });
  afterAll(() => void vi.useRealTimers());
}

export function pass(milliseconds: number): void {
  date += milliseconds;
}

/** Opens the app an hour later, or returns to it, and plays for some seconds. */
export async function open(device: Device, seconds = 5): Promise<void> {
  pass(HOUR);
  await (device.app ? device.comeBack(date) : device.start(date));
  await device.play(seconds);
}

export async function earn(device: Device, amount: number): Promise<void> {
  device.app!.PlayerDataMgr.AddPropById(PropId.金币, amount);
  await device.play(0.1);
}

export const gold = ({ app }: Device): number => app!.PlayerDataMgr.GetPropById(PropId.金币);

export function goods({ app }: Device): { diamonds: number; funds: number; cardDays: number } {
  const { PlayerDataMgr, clock, diamonds } = app!;
  const days = Math.round((PlayerDataMgr.GetYueKaEndTime(IapShopId.小月卡) - clock.now()) / (24 * HOUR));
  return { diamonds: diamonds(), funds: PlayerDataMgr.GetJiJinBuyTime(), cardDays: Math.max(0, days) };
}
