/*
 * Checks that a paused battle holds the chain's head still while other engine work goes on. Two
 * probe nodes with colliders, a tween, a skeleton and a timer start after the pause, and their
 * callbacks report into one set that is compared at the end.
 */
import { expect, test } from 'vitest';
import { BoxCollider, Node, Skeleton, tween } from '@/engine';
import { GameStatus } from '@/battle/Const_Game';
import { Logic_Game } from '@/battle/Logic_Game';
import { figures } from '../../bundles/game/ani/figures';
import { until, wait } from '../time';
import { openBattle } from './screen';

test('a pause stops the chains, while timers, tweens, skeletons and contacts continue', async () => {
  const { screen, chains } = await openBattle(1);
  await until(() => Logic_Game.status === GameStatus.playing && chains[0].nowHead);
  screen.SetGameStatus(GameStatus.pause);
  const { position } = chains[0].nowHead!;

  const heard = new Set<string>();
  const [one, other] = [0, 500].map((x) => {
    const node = screen.node.addChild(new Node('probe'));
    node.x = x;
    node.addComponent(BoxCollider).on('begin', () => heard.add('contact'));
    return node;
  });
  // Closes the gap of 500 during the pause, so the contact has to begin while the chain stands
  // still.
  tween(other).to(0.5, { x: 0 }).start();
  const figure = one.addComponent(Skeleton);
  figure.data = figures.hero;
  figure.setAnimation('gongji');
  figure.onComplete = () => heard.add('figure');
  figure.scheduleOnce(() => heard.add('timer'), 0.5);
  // Outlasts the half second of the tween and of the timer.
  await wait(2);
  expect([chains[0].nowHead!.position, [...heard].sort()]).toEqual([
    position,
    ['contact', 'figure', 'timer'],
  ]);
});
