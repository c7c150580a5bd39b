/**
 * The names of the collider groups. Modules add their own: `declare module '@/engine/contacts/groups' {
 * interface ContactGroups { ball: true; wall: true } }`
 */
export interface ContactGroups {
  /** The group of colliders that name none. It collides with itself. */
  default: true;
}

export type ContactGroup = keyof ContactGroups;

export const MOST_GROUPS = 256;

/** The symmetric collision matrix. It may change at any time. */
class Groups {
  private readonly indexes = new Map<ContactGroup, number>();
  private readonly rows: Uint8Array[] = [];

  /** `meet('body', 'bullet', 'ball')`: bodies touch bullets and balls from now on. */
  meet(group: ContactGroup, ...others: ContactGroup[]): void {
    this.link(group, others, 1);
  }

  /** The groups pass through each other from now on; touching pairs end. */
  part(group: ContactGroup, ...others: ContactGroup[]): void {
    this.link(group, others, 0);
  }

  meets(group: ContactGroup, other: ContactGroup): boolean {
    return this.rows[this.indexOf(group)][this.indexOf(other)] === 1;
  }

  /** @internal */
  indexOf(group: ContactGroup): number {
    let index = this.indexes.get(group);
    if (index === undefined) {
      index = this.rows.length;
      if (index === MOST_GROUPS) throw new Error(`"${group}" is one contact group too many`);
      this.indexes.set(group, index);
      this.rows.push(new Uint8Array(MOST_GROUPS));
    }
    return index;
  }

  /** @internal The matrix row of a group: 1 at the index of each group that it collides with. */
  row(index: number): Uint8Array {
    return this.rows[index];
  }

  private link(group: ContactGroup, others: ContactGroup[], touches: 0 | 1): void {
    const one = this.indexOf(group);
    for (const other of others.map((name) => this.indexOf(name))) {
      this.rows[one][other] = touches;
      this.rows[other][one] = touches;
    }
  }
}

export const contactGroups = new Groups();
contactGroups.meet('default', 'default');
