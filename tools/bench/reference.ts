/*
 * A fixed piece of work that the budgets are multiples of, so that they judge the game and not the machine. It works with
 * memory like the game: it walks a large tree of small objects of several classes, looks them up by place, and leaves
 * garbage behind. It must use none of the game's code, and any change to it changes every budget.
 */

const CHAINS = 5;
const PARTS = 420;
const SHOTS = 300;
const CELL = 50;
const WIDTH = 750;
const HEIGHT = 1334;

interface Place {
  x: number;
  y: number;
  angle: number;
}

const place = (): Place => ({ x: 0, y: 0, angle: 0 });

abstract class Part {
  enabled = true;
  readonly data = { size: 40, age: 0, name: '' };

  constructor(readonly thing: Thing) {}
  abstract update(time: number): void;
}

class Thing {
  readonly local = place();
  readonly world = place();
  readonly parts: Part[] = [];
  readonly children: Thing[] = [];

  constructor(readonly parent: Thing | null) {
    parent?.children.push(this);
  }

  update(time: number): void {
    const { local, world, parent } = this;
    for (const part of this.parts) if (part.enabled) part.update(time);
    world.angle = local.angle + (parent ? parent.world.angle : 0);
    world.x = local.x + (parent ? parent.world.x : 0);
    world.y = local.y + (parent ? parent.world.y : 0);
    for (const child of this.children) child.update(time);
  }
}

/** Moves along a zigzag. */
class Crawl extends Part {
  constructor(
    thing: Thing,
    readonly offset: number,
  ) {
    super(thing);
  }

  update(time: number): void {
    const { local } = this.thing;
    const distance = this.offset + time;
    const line = Math.floor(distance / WIDTH);
    const along = distance % WIDTH;
    local.x = line % 2 ? WIDTH - along : along;
    local.y = HEIGHT - ((line * CELL) % HEIGHT);
  }
}

class Swing extends Part {
  update(time: number): void {
    this.data.age++;
    this.thing.local.angle = Math.sin(time / 10) * this.data.size;
  }
}

class Health extends Part {
  hp = 1e6;

  update(): void {
    if (this.hp < 0) this.hp = 1e6;
  }

  hit(by: number): void {
    this.hp -= by;
    this.data.name = this.hp.toFixed(0);
  }
}

const cellOf = ({ x, y }: { x: number; y: number }) => Math.floor(y / CELL) * 100 + Math.floor(x / CELL);

export class Reference {
  /** Everything that moves: the bodies and their skins. */
  readonly things: Thing[] = [];
  private readonly root = new Thing(null);
  private readonly bodies: Thing[] = [];
  private readonly cells = new Map<number, Thing[]>();
  private time = 0;

  constructor() {
    for (let i = 0; i < PARTS; i++) for (let chain = 0; chain < CHAINS; chain++) this.add(i * 13 + chain * 7);
  }

  /** Three passes take a millisecond on a fast desktop computer. */
  run(passes = 3): void {
    for (let i = 0; i < passes; i++) this.pass();
  }

  private add(offset: number): void {
    const body = new Thing(this.root);
    body.parts.push(new Crawl(body, offset), new Health(body));
    const skin = new Thing(body);
    skin.parts.push(new Swing(skin));
    this.bodies.push(body);
    this.things.push(body, skin);
  }

  private pass(): void {
    const { bodies, cells } = this;
    const time = ++this.time;
    this.root.update(time);
    for (const cell of cells.values()) cell.length = 0;
    for (const body of bodies) {
      const key = cellOf(body.world);
      const cell = cells.get(key);
      if (cell) cell.push(body);
      else cells.set(key, [body]);
    }
    for (let i = 0; i < SHOTS; i++) {
      const shot = { x: (i * 37 + time) % WIDTH, y: (i * 91 + time * 16) % HEIGHT };
      const near = (cells.get(cellOf(shot)) ?? [])
        .map((body) => ({ body, distance: Math.hypot(body.world.x - shot.x, body.world.y - shot.y) }))
        .sort((a, b) => a.distance - b.distance);
      for (const { body, distance } of near.slice(0, 3))
        for (const part of body.parts) if (part instanceof Health) part.hit(1 + distance);
    }
  }
}
