import { Button, point, scene, touches, view, type Point, type TouchKind } from '@/engine';
import { below, every, oneIn, oneOf } from './chance';

/** These buttons are tapped only once in this many times. */
const RELUCTANCE: Readonly<Record<string, number>> = { giveUpBtn: 2, pauseBtn: 3 };
const WAYS_OUT = ['quitBtn', 'restartBtn'];

interface Move {
  readonly due: number;
  readonly kind: TouchKind;
  readonly finger: number;
  readonly at: Point;
}

const anywhere = () => point(below(view.width), below(view.height));

/**
 * Random real touches: on and beside buttons, double taps, two fingers, long presses and cancelled touches.
 */
export class Hands {
  /** While false, the monkey leaves a battle only by accident. */
  isRestless = false;

  private moves: Move[] = [];
  private updates = 0;
  private fingers = 0;

  /** Call once per update. */
  play(): void {
    this.updates++;
    if (every(0.4)) this.tapButtons();
    if (every(3)) this.tap(anywhere());
    if (every(1.5)) this.drag();
    const due = this.moves.filter((move) => move.due <= this.updates);
    this.moves = this.moves.filter((move) => move.due > this.updates);
    for (const { kind, finger, at } of due) touches.feed(kind, finger, at.x, at.y);
  }

  /** Includes buttons that are covered by a popup. */
  private tapButtons(): void {
    const places = scene()!
      .getComponentsInChildren(Button)
      .filter(({ node }) => node.activeInTree && oneIn(RELUCTANCE[node.name] ?? 1))
      .filter(({ node }) => this.isRestless || !WAYS_OUT.includes(node.name))
      .map(({ node }) => node.worldPosition);
    if (places.length === 0) return;
    const at = oneOf(places);
    this.tap(at);
    if (oneIn(3)) this.tap(at, 4 + below(30));
    if (oneIn(3)) this.tap(oneOf(places), below(3));
  }

  private tap(at: Point, later = 0): void {
    const finger = ++this.fingers;
    const due = this.updates + later;
    const held = oneIn(8) ? below(90) : below(4);
    this.moves.push({ due, kind: 'start', finger, at }, { due: due + held, kind: 'end', finger, at });
  }

  private drag(): void {
    const finger = ++this.fingers;
    let due = this.updates;
    const add = (kind: TouchKind) =>
      this.moves.push({ due: (due += below(12)), kind, finger, at: anywhere() });
    add('start');
    for (let left = below(10); left > 0; left--) add('move');
    add(oneIn(5) ? 'cancel' : 'end');
  }
}
