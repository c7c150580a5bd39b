import type { Node } from '../node';
import { isTouching } from './hit';
import { Touch, type TouchKind } from './touch';

/** A node that was chosen for a touch, with everybody above it who heard of the start. */
interface Receiver {
  readonly target: Node;
  readonly path: Node[];
  /** It passed the touch on, so it has no claim on the finger. */
  open: boolean;
}

/**
 * The way of one finger from its start to its end. Who receives it is settled at the start; later events
 * go to the same nodes, wherever they have moved since.
 */
export class Course {
  private readonly touch: Touch;
  private receivers: Receiver[] = [];
  /** Listeners of "finger" on the receivers and above them. */
  private ears: Node[] = [];
  private owner: Node | null = null;

  /** @param porous remembers which nodes let touches through. */
  constructor(
    id: number,
    x: number,
    y: number,
    private readonly porous: WeakSet<Node>,
  ) {
    this.touch = new Touch(id, x, y);
  }

  /** Offers the touch to the nodes under it, topmost first, until one keeps it. */
  begin(nodes: Node[], isTaken: (node: Node) => boolean): void {
    for (const node of nodes) {
      // An earlier listener may have hidden it, or it heard already what came up from a node in it.
      if (!node.activeInTree || this.receivers.some((one) => one.path.includes(node))) continue;
      if (isTaken(node)) return;
      this.offer(node, isTaken);
      if (this.owner || !this.touch.passes) return;
    }
  }

  move(x: number, y: number): void {
    this.goTo(x, y);
    this.listen('move');
    for (const one of [...this.receivers]) this.tell(one, 'move');
  }

  end(x: number, y: number): void {
    this.goTo(x, y);
    this.listen('end');
    for (const one of this.receivers) {
      const over = one.target.activeInTree && isTouching(one.target, this.touch.position);
      this.tell(one, over ? 'end' : 'cancel');
    }
  }

  cancel(): void {
    this.listen('cancel');
    for (const one of this.receivers) this.tell(one, 'cancel');
  }

  /** Cancels the touch for receivers that were hidden, taken out or destroyed; others above them still hear it. */
  dropLost(): void {
    if (this.receivers.every((one) => one.target.activeInTree)) return;
    const lost = this.receivers.filter((one) => !one.target.activeInTree);
    this.receivers = this.receivers.filter((one) => one.target.activeInTree);
    for (const one of lost) this.tell(one, 'cancel');
  }

  /** Whether the node follows this finger, and so no other one. */
  holds(node: Node): boolean {
    return this.owner === node || this.receivers.some((one) => !one.open && one.path.includes(node));
  }

  private offer(target: Node, isTaken: (node: Node) => boolean): void {
    const line: Node[] = [];
    for (let at: Node | null = target; at; at = at.parent) line.push(at);
    this.touch.target = target;
    this.touch.passes = false;
    const fresh = line.filter((one) => one.hasListener('finger') && !this.ears.includes(one));
    this.ears.push(...fresh);
    this.listen('start', fresh);
    if (this.owner) return;
    const receiver = { target, path: line.filter((one) => !isTaken(one)), open: false };
    this.receivers.push(receiver);
    this.tell(receiver, 'start');
    receiver.open = this.touch.passes;
    if (receiver.open) this.porous.add(target);
    else this.porous.delete(target);
  }

  private goTo(x: number, y: number): void {
    this.touch.previous = this.touch.position;
    this.touch.position = { x, y };
  }

  private listen(kind: TouchKind, ears = [...this.ears]): void {
    for (const ear of ears) {
      if (!ear.activeInTree) continue;
      this.touch.kind = kind;
      ear.emit('finger', this.touch);
      if (this.touch.claimant && !this.owner) {
        this.yieldTo(this.touch.claimant);
        return;
      }
    }
  }

  private yieldTo(owner: Node): void {
    this.owner = owner;
    const { receivers, ears } = this;
    this.receivers = [];
    this.ears = [owner];
    this.listen(
      'cancel',
      ears.filter((one) => one !== owner),
    );
    for (const one of receivers) this.tell(one, 'cancel');
  }

  private tell(receiver: Receiver, kind: TouchKind): void {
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
