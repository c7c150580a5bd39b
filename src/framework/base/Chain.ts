/**
 * Keeps objects in order without storing anything on them: a chain maps each node to its
 * neighbours, and a weak map shared by all chains records which chain holds it. Every insertion
 * goes through `insert`, and both insertion and removal connect neighbours through `join`, the one
 * place where `head` and `tail` change.
 */
interface Links<T> {
  prev: T | undefined;
  next: T | undefined;
}

/** The chain that each node is in. Kept beside the nodes, so that any object can be one. */
const owners = new WeakMap<object, Chain<object>>();

/** A doubly linked list whose nodes belong to at most one chain at a time. */
export class Chain<T extends object> {
  private readonly links = new Map<T, Links<T>>();
  private head: T | undefined;
  private tail: T | undefined;

  get size(): number {
    return this.links.size;
  }

  get first(): T | undefined {
    return this.head;
  }

  get last(): T | undefined {
    return this.tail;
  }

  /**
   * Throws for a node outside this chain, so a loop that removes nodes must read `next` before it
   * calls `remove`.
   */
  next(node: T): T | undefined {
    return this.linksOf(node).next;
  }

  prev(node: T): T | undefined {
    return this.linksOf(node).prev;
  }

  addFirst(node: T): void {
    this.insert(node, undefined, this.head, 'node alreay in another chain');
  }

  addLast(node: T): void {
    this.insert(node, this.tail, undefined, 'node alreay in another chain');
  }

  addAfter(ref: T, node: T): void {
    // The lookup of `ref` runs before `insert`, so a foreign `ref` throws before anything has
    // changed.
    this.insert(node, ref, this.linksOf(ref, 'invalid ref node').next, 'invalid node');
  }

  addBefore(ref: T, node: T): void {
    this.insert(node, this.linksOf(ref, 'invalid ref node').prev, ref, 'invalid node');
  }

  remove(node: T): boolean {
    const links = this.links.get(node);
    if (!links) return false;
    // Removing b from a, b, c joins a to c. For a sole node both sides are undefined, which
    // empties `head` and `tail`.
    this.join(links.prev, links.next);
    this.links.delete(node);
    owners.delete(node);
    return true;
  }

  private insert(node: T, prev: T | undefined, next: T | undefined, errorIfTaken: string): void {
    // This chain counts too: to move a node, remove it first.
    if (owners.has(node)) throw new Error(errorIfTaken);
    owners.set(node, this);
    // Must come before the `join` calls, which look up the node's own links and throw if there are
    // none.
    this.links.set(node, { prev, next });
    this.join(prev, node);
    this.join(node, next);
  }

  private join(prev: T | undefined, next: T | undefined): void {
    if (prev) this.linksOf(prev).next = next;
    else this.head = next;
    if (next) this.linksOf(next).prev = prev;
    else this.tail = prev;
  }

  private linksOf(node: T, errorIfForeign = 'invalid node'): Links<T> {
    const links = this.links.get(node);
    if (!links) throw new Error(errorIfForeign);
    return links;
  }
}
