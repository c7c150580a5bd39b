/*
 * Checks keyframe clips, particle bursts and trails by running the engine a few updates at a time
 * on one card in the shared world. The card is built afresh at (10, 20) before each test, with a
 * panel and a title below it and both clips on its player. The tests then play, wait with `steps`
 * and compare poses, which works because six steps cover 0.1 seconds of a clip.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import {
  Animation,
  ClipData,
  Component,
  Node,
  Opacity,
  Particles,
  step,
  stopAll,
  Trail,
  world,
} from '@/engine';
import { steps } from '../time';

/**
 * Position keys are offsets from the node's own place: for a card at y 20 the first key, -60,
 * gives -40, and the halfway value, -30, gives -10.
 */
const clip = new ClipData('in', {
  len: 0.2,
  keys: { '': { y: '0 -60, lin .2 0', s: '0 0, lin .2 1' }, 'panel/title': { o: '0 0, lin .1 1' } },
  events: [[0.1, 'CallBack', 3]],
});
const away = new ClipData('out', { len: 0.1, keys: { '': { y: '0 0, lin .1 100' } } });

class Listener extends Component {
  called: number[] = [];
  CallBack(index: number): void {
    this.called.push(index);
  }
}

let card: Node;
let player: Animation;

beforeEach(() => {
  world.destroyAllChildren();
  card = world.addChild(new Node('card'));
  card.addChild(new Node('panel')).addChild(new Node('title'));
  card.setPosition(10, 20);
  player = card.addComponent(Animation);
  player.clips = [clip, away];
});

test('a clip starts at once, calls a method and reports its end once', async () => {
  const listener = card.addComponent(Listener);
  const ends: string[] = [];
  card.on('finished', (name) => ends.push(name));
  // Code that hides the card by scaling it to 0 relies on the clip to show it again.
  card.scale = 0;
  player.play();
  expect([card.y, card.find('title')!.getComponent(Opacity)!.opacity]).toEqual([-40, 0]);
  await steps(6);
  expect([card.x, card.y, card.scale]).toEqual([10, expect.closeTo(-10), expect.closeTo(0.5)]);
  expect(listener.called).toEqual([3]);
  await steps(6);
  expect([card.y, card.scale, ends]).toEqual([20, 1, ['in']]);
  card.scale = 2;
  await steps(3);
  expect([card.scale, ends.length]).toEqual([2, 1]);
});

test("the next clip starts from the node's rest pose, not from where the last one left it", async () => {
  // At speed 2, three steps cover the whole 0.1 seconds, so the card ends at 20 + 100.
  player.play('out', 2);
  await steps(3);
  expect(card.y).toBe(120);
  player.play('in');
  expect(card.y).toBe(-40);
  // The card is moved by code while a clip plays. The next clip must take 300 as its base, hence
  // 300 + 100 at the end.
  card.y = 300;
  player.play('out');
  await steps(6);
  expect(card.y).toBe(400);
});

test('a missing clip ends in the next update, so that no caller hangs', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const ended = vi.fn();
  card.on('finished', ended);
  player.play('gone');
  expect(ended).not.toHaveBeenCalled();
  await steps(3);
  expect(ended).toHaveBeenCalledTimes(1);
  expect(warn).toHaveBeenCalledTimes(1);
  warn.mockRestore();
});

test('pooled particles burst again, and disappear after their lifetime', async () => {
  const sparks = card.addComponent(Particles);
  sparks.burst = { pictures: ['game/spark'], count: 8, life: [0.1, 0.2], speed: [100, 200], width: [10, 2] };
  const seen = () => {
    let count = 0;
    sparks.each(({ width }) => (count += width > 0 ? 1 : 0));
    return count;
  };
  sparks.restart();
  await steps(3);
  expect(seen()).toBe(8);
  // That makes 15 steps or 0.25 seconds, longer than the longest life of 0.2.
  await steps(12);
  expect([seen(), sparks.flying]).toEqual([0, false]);
  stopAll(card);
  card.removeFromParent();
  world.addChild(card);
  await steps(1);
  expect(seen()).toBe(8);
});

test('a trail fades on time, and resets when its node reappears elsewhere', async () => {
  const trail = card.addComponent(Trail);
  trail.fade = 0.1;
  const length = () => {
    const xs: number[] = [];
    trail.each((x) => xs.push(x));
    return xs.length > 0 ? Math.max(...xs) - Math.min(...xs) : 0;
  };
  for (let i = 0; i < 60; i++) {
    card.x += 10;
    await step();
    trail.follow();
  }
  // At 10 units a step, a fade of 0.1 seconds keeps about six steps, or 60 units.
  expect(length()).toBeGreaterThanOrEqual(40);
  expect(length()).toBeLessThanOrEqual(60);
  card.removeFromParent();
  // The card jumps from 610 to 0. Points kept from before would stretch the trail across that gap.
  card.x = 0;
  world.addChild(card);
  trail.follow();
  expect(length()).toBe(0);
});
