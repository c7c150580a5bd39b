/*
 * Builds and runs the overlay that enlarges one exhibit. closeUp lays out the preview, the path
 * and the note, plus still frames and radio buttons for a skeleton's animations. When the overlay
 * loads, the component plays the first animation; later a tapped radio button reaches choose. Both
 * routes end in play, which replaces the preview, the note and the stills together.
 */
import {
  Animation,
  BlockInput,
  Component,
  handler,
  has,
  instantiate,
  Label,
  Layout,
  Node,
  node,
  prefab,
  Sprite,
  ToggleGroup,
  type NodeSpec,
  type Prefab,
  type SkeletonData,
  type Toggle,
} from '@/engine';
import { withParts } from '@/ui/withParts';
import { clips } from '../../bundles/kit/clips';
import { closeButton, plaster, shape, text, whole } from '../../bundles/kit/ui';
import { choice } from './choice';
import { nameOf, seconds, type Exhibit } from './exhibits';
import { animationsOf, fitted } from './figure';

/**
 * Side of the large preview; the well around it is 50 higher.
 */
const STAGE = 400;
/** The number of still frames shown for each animation. */
const MOMENTS = 8;

/** An enlarged view of one exhibit. A skeleton is shown with each of its animations. */
class CloseUp extends withParts(Component, { stage: Node, moments: Node, note: Label, close: Node }) {
  figure: SkeletonData | null = null;

  override onLoad(): void {
    this.close.on('click', () => this.node.destroy());
    if (this.figure) this.play(this.figure, animationsOf(this.figure)[0] ?? '');
  }

  /**
   * Each toggle's node is named after its animation, so the name is enough to pick it. Toggles are
   * built only for exhibits with a figure, which is why the assertion holds.
   */
  choose({ node: { name } }: Toggle): void {
    this.play(this.figure!, name);
  }

  private play(figure: SkeletonData, animation: string): void {
    // A skeleton without animations arrives with an empty name and keeps the preview and note that
    // closeUp built.
    if (!animation) return;
    const { length, loop } = figure.rig.animation(animation);
    this.note.string = `${animation}: ${seconds(length)}${loop ? ', loops' : ''}`;
    fill(this.stage, [node('place', {}, fitted(figure, animation, STAGE))]);
    // Still number i is frozen at length * i / 8: a 2 s animation gives 0, 0.25, 0.5 and so on up
    // to 1.75. The end is left out.
    const moment = (_: unknown, i: number) =>
      shape(
        'moment',
        'tray',
        { w: 140, h: 148 },
        node('place', { y: 4 }, fitted(figure, animation, 110, (length * i) / MOMENTS)),
      );
    fill(this.moments, Array.from({ length: MOMENTS }, moment));
  }
}

/**
 * Swaps all children of the parent for new ones. Each spec is rebuilt as a prefab first, since
 * that is what instantiate takes.
 */
function fill(parent: Node, children: NodeSpec[]): void {
  parent.destroyAllChildren();
  for (const { name, place, components, children: inside } of children) {
    parent.addChild(instantiate(prefab(name, place, ...components, ...inside)));
  }
}

const grid = () => has(Layout, { kind: 'grid', grow: true, align: 'center', spacingX: 10, spacingY: 6 });

export function closeUp(exhibit: Exhibit): Prefab {
  const { path, figure = null } = exhibit;
  // An empty list hides the stills and the buttons. With one animation the stills appear but the
  // buttons stay hidden, as there is nothing to choose.
  const animations = figure ? animationsOf(figure) : [];
  const head = node(
    'head',
    { w: 0, h: 0 },
    plaster('title', nameOf(exhibit), { y: 50, fontSize: 46, w: 540 }),
    closeButton('close', { x: 313, y: 34 }),
  );
  return prefab(
    'closeUp',
    {},
    whole(),
    has(BlockInput),
    has(CloseUp, { figure }),
    node('dim', { opacity: 200 }, whole(), has(Sprite, { color: '#140E38' })),
    shape(
      'panel',
      'panel',
      { w: 670, h: 200 },
      has(Animation, { clips: [clips.window_in], autoplay: true }),
      has(Layout, { kind: 'column', grow: true, spacingY: 12, paddingTop: 50, paddingBottom: 44 }),
      head,
      text('path', path, 25, { w: 590, h: 34 }),
      shape('well', 'tray', { w: 590, h: STAGE + 50 }, node('stage', { y: 4 }, exhibit.look(STAGE))),
      text('note', exhibit.note(), 25, { w: 590, h: 34, on: 'soft' }),
      node('moments', { w: 600, h: 0, active: animations.length > 0 }, grid()),
      node(
        'animations',
        { w: 600, h: 0, active: animations.length > 1 },
        grid(),
        has(ToggleGroup, { choices: [handler('', CloseUp, 'choose')] }),
        ...animations.map((name) => choice(name, name, { w: 140 })),
      ),
    ),
  );
}
