/*
 * Plays random days of one player on two devices and records whatever gets lost. `preparePlayer`
 * makes the starting saves, and a `Round` then lets `play` pick a device for each turn, which is
 * opened, used and left. The round keeps one date for both devices, and they receive it when they
 * start or come back. Each check adds to the losses of its device, and the first loss ends the
 * round. All choices come from the seeded generator, so adding or moving a random draw changes
 * what a given seed plays.
 */
import { random } from '@/engine';
import type { MemoryDisk } from '@/engine/storage';
import { PropId } from '@/core/Const_Common';
import { below, oneIn, oneOf, weighted } from '../../../tools/monkey/chance';
import { copyOf, startApp, type App } from '../startApp';
import { Account, PRODUCTS, type Product } from './Account';
import type { Copy } from './Copy';
import { Device, DUNGEON, levelIn, look, type Network } from './Device';

const NOON = new Date(2027, 0, 5, 12).getTime();
const MINUTE = 60;
/**
 * In seconds, like the argument of `pass`. The date counts milliseconds, hence the factor 1000
 * wherever it moves.
 */
const HOUR = 60 * MINUTE;

/**
 * Relative weights that add up to 12, so the archive is fully reachable in 7 of 12 cases.
 */
const NETWORKS: Record<Network, number> = { up: 7, refused: 1, silent: 1, deaf: 1, flaky: 2 };
const anyNetwork = () => weighted(Object.keys(NETWORKS) as Network[], (one) => NETWORKS[one])!;

/** A player whose save is on a device and in their archive. */
export interface Player {
  readonly disk: MemoryDisk;
  readonly archive: string;
  readonly copy: Copy;
}

export async function preparePlayer(name: string, gold: number): Promise<Player> {
  const app = await startApp();
  const { prepareSave } = await import('../../../tools/prepareSave');
  prepareSave({ chapter: 3, items: { [PropId.金币]: gold } });
  // Whoever has reached this chapter has been in the hall, which starts the timer of the idle chests.
  const { idleAccrual } = await import('@/hall/fighting/idleBoxes');
  idleAccrual();
  // Hiding the app and letting it settle must come before the archive is read below, which relies
  // on the save having been uploaded.
  app.hostEvents.emit('hide');
  await app.settle();
  const { items, dungeons } = look(app);
  // One change counts as known, under the player's name. With an empty map `Device` would treat
  // the save as provisional and would not count later changes to it.
  const known = { [name]: 1 };
  const copy = {
    items: { known, seen: [items] },
    dungeons: { known, seen: [dungeons] },
    level: levelIn(app),
    orders: new Set<string>(),
  };
  // The disk is copied so that nothing the app still writes can alter the prepared player.
  return { disk: copyOf(app.disk), archive: app.host.archive!, copy };
}

const PLAY: Record<string, (app: App) => void> = {
  'wins a battle': (app) => {
    app.PlayerDataMgr.SubPower(5);
    app.PlayerDataMgr.AddPropById(PropId.金币, 100 + below(2000));
    if (oneIn(3)) app.HallMgr.addLevel(levelIn(app) + 1);
  },
  'wins a dungeon': ({ HallMgr }) => HallMgr.setFubenNandU(DUNGEON, HallMgr.getFubenNandu(DUNGEON) + 1),
  'gets a chest': ({ PlayerDataMgr }) => PlayerDataMgr.AddPropById(PropId.绿色宝箱, 1),
  'buys an upgrade': ({ PlayerDataMgr }) => {
    // Without 50 gold nothing is bought and the save stays as it was.
    if (PlayerDataMgr.UsePropById(PropId.金币, 50))
      PlayerDataMgr.SetPlayerAttributeLevel(0, PlayerDataMgr.GetPlayerAttributeLevel(0) + 1);
  },
};

/** Some days of a player with a phone and a tablet, on which another player sometimes logs in. */
export class Round {
  /** What happened, for whoever has to find the cause of a loss. */
  readonly steps: string[] = [];
  private date = NOON;
  private readonly owner: Account;
  private readonly guest: Account;
  private readonly phone: Device;
  private readonly tablet: Device;

  constructor(seed: number, owner: Player, guest: Player) {
    // Must precede every random draw, or a seed would not repeat its round.
    random.seed(seed);
    this.owner = new Account('owner', owner);
    this.guest = new Account('guest', guest);
    this.phone = new Device('phone', this.owner);
    this.tablet = new Device('tablet', this.owner);
    // Only the phone begins with the save. The tablet starts empty and has to get it from the
    // archive. The disk is copied because the same prepared player serves many rounds.
    this.phone.disk = copyOf(owner.disk);
    this.phone.copy = this.owner.copy;
  }

  get starts(): number {
    return this.phone.starts + this.tablet.starts;
  }

  get losses(): string[] {
    return [...this.phone.losses, ...this.tablet.losses];
  }

  /** Ends at the first loss. */
  async play(): Promise<void> {
    for (let turns = 3 + below(5); turns > 0; turns--) {
      await this.use(oneOf([this.phone, this.tablet]));
      if (this.losses.length > 0) return;
    }
    // In the end everything that was bought is on both devices, and in the archive.
    for (const device of [this.phone, this.tablet]) {
      // Either branch ends the running app, so that `open` makes a real start, which reads the
      // archive.
      if (device.account === this.owner) device.kill();
      else device.logIn(this.owner);
      // Has to be set before the start, since `start` expects the archived goods on the device
      // only if the network lets it read them.
      device.network = 'up';
      await this.open(device);
      await this.pass(MINUTE);
      device.check();
      if (this.losses.length > 0) return;
    }
    // The phone merely holds these entries. The `losses` getter joins those of both devices.
    for (const { orderNo } of this.owner.orders) this.phone.losses.push(`${orderNo} was never confirmed`);
  }

  private async use(device: Device): Promise<void> {
    device.network = anyNetwork();
    if (!device.app && oneIn(10)) {
      this.log(`reinstalls the app on the ${device.name}`);
      device.reinstall();
    }
    if (!device.app && device.network === 'up' && oneIn(6))
      device.logIn(device.account === this.owner ? this.guest : this.owner);
    // The app may therefore die at any later step, even while it starts. `kill` lifts the limit,
    // so the repeated start isn't cut short again.
    if (oneIn(6)) device.callsToLive = 1 + below(8);
    await this.open(device);
    for (let acts = 1 + below(4); acts > 0 && device.app && this.losses.length === 0; acts--)
      await this.act(device);
    await this.leave(device);
  }

  private async open(device: Device): Promise<void> {
    // "takes" means that the app was left open and visible. It then needs neither a start nor a
    // return, only the check.
    const how = !device.app ? 'starts' : device.isHidden ? 'comes back to' : 'takes';
    this.log(`${device.account.name} ${how} the ${device.name}; archive ${device.network}`);
    if (!device.app) await device.start(this.date);
    else if (device.isHidden) await device.comeBack(this.date);
    device.check();
  }

  private async act(device: Device): Promise<void> {
    const kind = below(10);
    // 0 to 3 play, 4 and 5 buy, 6 and 7 wait, and higher numbers change the network under the
    // running app.
    if (kind < 4) {
      const name = oneOf(Object.keys(PLAY));
      this.log(name);
      device.act(PLAY[name]);
    } else if (kind < 6) {
      const { bought } = device.account;
      // A fund is sold once per account. As `bought` belongs to the account, a purchase on the
      // other device counts too.
      const hasFund = [...bought.values()].includes('game.vessiron.main.fund');
      const offered = (Object.keys(PRODUCTS) as Product[]).filter(
        (one) => !hasFund || PRODUCTS[one].funds === 0,
      );
      const product = oneOf(offered);
      // Logged before the purchase, with the number that `Account.pay` is about to give the order.
      this.log(`buys ${product}, order ${bought.size + 1}`);
      device.buy(product);
    } else if (kind < 8) {
      const minutes = 1 + below(30);
      this.log(`waits ${minutes} minutes`);
      await this.pass(minutes * MINUTE);
    } else {
      device.network = anyNetwork();
      this.log(`archive ${device.network}`);
    }
    await this.pass(oneOf([1, 10, 60]));
    device.check();
  }

  /** Leaves the device for minutes or hours. */
  private async leave(device: Device): Promise<void> {
    const end = below(4);
    if (!device.app) this.log('the app has died');
    else if (end === 0) {
      this.log('kills the app');
      device.kill();
    } else if (end === 1) this.log('leaves the app open');
    else {
      this.log('hides the app');
      await device.hide();
    }
    // In a short break an app that was left open keeps running. For a long one both are hidden
    // first, and the hours then pass without being played.
    if (oneIn(2)) return this.pass(MINUTE * (1 + below(20)));
    // The devices lock their screens.
    for (const one of [this.phone, this.tablet]) if (one.isOpen) await one.hide();
    this.date += 1000 * HOUR * (1 + below(12));
  }

  private async pass(seconds: number): Promise<void> {
    // The devices play the same span one after the other, and the date moves once for both. A
    // closed or hidden app learns of the new date only when it is opened.
    for (const device of [this.phone, this.tablet]) if (device.isOpen) await device.play(seconds);
    this.date += 1000 * seconds;
  }

  private log(step: string): void {
    // Keeps the day, hour and minute in UTC, such as "05T12:00".
    this.steps.push(`${new Date(this.date).toISOString().slice(8, 16)} ${step}`);
  }
}
