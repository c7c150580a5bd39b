import { point, ScrollView, touches, view, type Node, type Point, type TouchKind } from '@/engine';
import { below, every, oneIn, oneOf, weighted } from './chance';
import type { Tally } from './Tally';
import { centreOf, isReachable, keyOf, touchables } from './targets';

interface Move {
  readonly due: number;
  readonly kind: TouchKind;
  readonly finger: number;
  readonly at: Point;
}

const anywhere = () => point(below(view.width), below(view.height));

/**
 * Random real touches: on and beside controls, double taps, two fingers, long presses, drags and cancelled touches.
 */
export class Hands {
  /** The number of times that a finger has come down. */
  touches = 0;

  private moves: Move[] = [];
  private updates = 0;

  /** `taps` counts the taps on each control. `appeal` scales a control's chance; 0 leaves it to accidents. */
  constructor(
    private readonly taps: Tally,
    private readonly appeal: (control: Node) => number,
  ) {}

  /** Call once per update in which the hands may start new touches. */
  fidget(): void {
    if (every(0.5)) this.tapControl();
    if (every(4)) this.tapCovered();
    if (every(2)) this.tap(anywhere());
    if (every(1.5)) this.scribble();
    if (every(3)) this.dragControl();
    if (every(10)) touches.turnWheel(view.width / 2, below(view.height), 0, below(1200) - 600);
  }

  /** Call once per update. */
  update(): void {
    this.updates++;
    const due = this.moves.filter((move) => move.due <= this.updates);
    this.moves = this.moves.filter((move) => move.due > this.updates);
    for (const { kind, finger, at } of due) {
      if (kind === 'start') this.touches++;
      touches.feed(kind, finger, at.x, at.y);
    }
  }

  /** Taps a control, or scrolls towards it if it is outside its list's window. Returns false if it is covered. */
  reach(control: Node): boolean {
    if (isReachable(control)) {
      this.tap(centreOf(control), 0, 2);
      return true;
    }
    let list = control.parent;
    while (list && !list.getComponent(ScrollView)) list = list.parent;
    if (!list || !touchables(list).some(isReachable)) return false;
    const from = centreOf(list);
    const to = point(from.x, from.y + 300 * Math.sign(from.y - centreOf(control).y));
    this.drag([from, point(from.x, (from.y + to.y) / 2), to, to]);
    return true;
  }

  /** Prefers the controls that have been tapped least. */
  private pickControl(): Node | undefined {
    const weightOf = (node: Node) => this.appeal(node) / (1 + this.taps.of(keyOf(node)));
    return weighted(touchables().filter(isReachable), weightOf);
  }

  private tapControl(): void {
    const control = this.pickControl();
    if (!control) return;
    this.taps.add(keyOf(control));
    const at = centreOf(control);
    this.tap(at);
    if (oneIn(4)) this.tap(at, 4 + below(30));
    const second = oneIn(4) && this.pickControl();
    if (second) this.tap(centreOf(second), below(3));
  }

  /** Includes controls that are covered by a popup. */
  private tapCovered(): void {
    const control = weighted(touchables(), this.appeal);
    if (control) this.tap(centreOf(control));
  }

  private dragControl(): void {
    const [from, to] = [this.pickControl(), this.pickControl()];
    if (from && to) this.drag([centreOf(from), anywhere(), centreOf(to), centreOf(to)], oneOf([0, 40]));
  }

  private scribble(): void {
    this.drag(Array.from({ length: 2 + below(10) }, anywhere));
  }

  private tap(at: Point, later = 0, held = oneIn(8) ? below(90) : below(4)): void {
    const finger = this.newFinger();
    const due = this.updates + later;
    this.moves.push({ due, kind: 'start', finger, at }, { due: due + held, kind: 'end', finger, at });
  }

  /** The finger rests for `held` updates before it moves. */
  private drag([first, ...rest]: readonly Point[], held = 0): void {
    const finger = this.newFinger();
    this.moves.push({ due: this.updates, kind: 'start', finger, at: first });
    let due = this.updates + held;
    rest.forEach((at, i) => {
      const kind = i < rest.length - 1 ? 'move' : oneIn(5) ? 'cancel' : 'end';
      this.moves.push({ due: (due += below(12)), kind, finger, at });
    });
  }

  /** The side games' bots use finger 1. */
  private newFinger(): number {
    return Math.max(1, ...this.moves.map(({ finger }) => finger)) + 1;
  }
}
