import type { Node } from '../node';
import { isTouching } from './hit';
import { PassInput } from './pass';
import { Touch, type TouchKind } from './touch';

/** A node that receives a touch, with the ancestors that its start event bubbled to. */
interface Receiver {
  readonly target: Node;
  readonly path: Node[];
  /** The node passes touches on, so it may take several at the same time. */
  readonly open: boolean;
}

/**
 * Routes one touch from its start to its end. The receivers are chosen at the start, and later events go to
 * the same nodes wherever they have moved.
 */
export class Course {
  private readonly touch: Touch;
  private receivers: Receiver[] = [];
  /** The receivers and their ancestors that listen for "finger". */
  private observers: Node[] = [];
  private owner: Node | null = null;

  constructor(id: number, x: number, y: number) {
    this.touch = new Touch(id, x, y);
  }

  /** Offers the touch to the nodes under it, topmost first, until one keeps it. */
  begin(nodes: Node[], isTaken: (node: Node) => boolean): void {
    for (const node of nodes) {
      // Skip a node that an earlier listener has hidden, or that the event has already bubbled to.
      if (!node.activeInTree || this.receivers.some((one) => one.path.includes(node))) continue;
      if (isTaken(node)) return;
      const isPassedOn = node.getComponent(PassInput) !== null;
      this.offer(node, isPassedOn, isTaken);
      if (this.owner || !isPassedOn) return;
    }
  }

  move(x: number, y: number): void {
    this.goTo(x, y);
    this.listen('move');
    for (const one of [...this.receivers]) this.dispatch(one, 'move');
  }

  end(x: number, y: number): void {
    this.goTo(x, y);
    this.listen('end');
    for (const one of this.receivers) {
      const over = one.target.activeInTree && isTouching(one.target, this.touch.position);
      this.dispatch(one, over ? 'end' : 'cancel');
    }
  }

  cancel(): void {
    this.listen('cancel');
    for (const one of this.receivers) this.dispatch(one, 'cancel');
  }

  /**
   * Cancels the touch for receivers that have been hidden, detached or destroyed. "finger" listeners keep it.
   */
  dropLost(): void {
    if (this.receivers.every((one) => one.target.activeInTree)) return;
    const lost = this.receivers.filter((one) => !one.target.activeInTree);
    this.receivers = this.receivers.filter((one) => one.target.activeInTree);
    for (const one of lost) this.dispatch(one, 'cancel');
  }

  /** Whether the node is busy with this touch, and so ignores other ones. */
  holds(node: Node): boolean {
    return this.owner === node || this.receivers.some((one) => !one.open && one.path.includes(node));
  }

  private offer(target: Node, open: boolean, isTaken: (node: Node) => boolean): void {
    const line: Node[] = [];
    for (let at: Node | null = target; at; at = at.parent) line.push(at);
    this.touch.target = target;
    const fresh = line.filter((one) => one.hasListener('finger') && !this.observers.includes(one));
    this.observers.push(...fresh);
    this.listen('start', fresh);
    if (this.owner) return;
    const receiver = { target, path: line.filter((one) => !isTaken(one)), open };
    this.receivers.push(receiver);
    this.dispatch(receiver, 'start');
  }

  private goTo(x: number, y: number): void {
    this.touch.previous = this.touch.position;
    this.touch.position = { x, y };
  }

  private listen(kind: TouchKind, observers = [...this.observers]): void {
    for (const observer of observers) {
      if (!observer.activeInTree) continue;
      this.touch.kind = kind;
      observer.emit('finger', this.touch);
      if (this.touch.claimant && !this.owner) {
        this.yieldTo(this.touch.claimant);
        return;
      }
    }
  }

  private yieldTo(owner: Node): void {
    this.owner = owner;
    const { receivers, observers } = this;
    this.receivers = [];
    this.observers = [owner];
    this.listen(
      'cancel',
      observers.filter((one) => one !== owner),
    );
    for (const one of receivers) this.dispatch(one, 'cancel');
  }

  private dispatch(receiver: Receiver, kind: TouchKind): void {
    const { touch } = this;
    touch.kind = kind;
    touch.target = receiver.target;
    touch.stopped = false;
    for (let i = 0; i < receiver.path.length; i++) {
      receiver.path[i].emit(`touch${kind}`, touch);
      if (!touch.stopped) continue;
      if (kind === 'start') receiver.path.length = i + 1;
      return;
    }
  }
}
