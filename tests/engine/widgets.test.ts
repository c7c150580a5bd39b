/*
 * Builds small widget trees from prefabs, works them with fingers, the wheel or a simulated
 * keyboard, and checks what handlers report and where nodes end up. `show()` puts an instance of a
 * prefab into `world`, and the `Screen` component on its root logs the handler calls. `told()`
 * returns that log and empties it, so an empty text proves that nothing was called since the last
 * look. Press effects, gliding and timed scrolling advance with frames, so the number of steps
 * between a gesture and its check matters.
 */
import { beforeEach, expect, test } from 'vitest';
import {
  Button,
  Component,
  EditBox,
  faults,
  handler,
  has,
  instantiate,
  KeyboardTwin,
  Label,
  Layout,
  node,
  part,
  PassInput,
  prefab,
  ProgressBar,
  ScrollView,
  Size,
  Slider,
  Sprite,
  stopAll,
  step,
  Toggle,
  ToggleGroup,
  touches,
  tween,
  useKeyboard,
  world,
  type Node,
} from '@/engine';
import { Finger, tap } from '../finger';
import { steps } from '../time';

let log: string[] = [];

function told(): string {
  const text = log.join(', ');
  log = [];
  return text;
}

/** A screen with handlers for the prefab's widgets. */
class Screen extends Component {
  /**
   * `text` is the last argument given to `handler()`. Widgets set up without one log an empty
   * text, hence expectations such as 'row1 ' with a space at the end.
   */
  bought(button: Button, text: string): void {
    log.push(`${button.node.name} ${text}`);
  }
  volume(slider: Slider): void {
    log.push(`volume ${slider.progress}`);
  }
  language(toggle: Toggle): void {
    log.push(toggle.node.name);
  }
}

function show(what: ReturnType<typeof prefab>): Node {
  return world.addChild(instantiate(what));
}

beforeEach(() => {
  world.destroyAllChildren();
  told();
});

const shop = prefab(
  'shop',
  { x: 375, y: 667, w: 750, h: 1334 },
  has(Screen),
  node('buy', { w: 200, h: 100 }, has(Button, { clicks: [handler('', Screen, 'bought', 'gold')] })),
);

test("a tap calls the prefab's handler, then the listeners", async () => {
  const root = show(shop);
  const buy = root.find('buy')!;
  // This listener is there to stay silent: a button keeps its touches from bubbling to the root.
  root.on('touchstart', () => log.push('root'));
  buy.on('click', (button) => log.push(`click ${button.node.name}`));
  await tap(buy);
  expect(told()).toBe('buy gold, click buy');
  // Released outside the button, this press is no click. Neither is the tap while `interactable`
  // is false, so the next `told()` holds just the tap after `off`.
  const away = await new Finger().down(buy);
  await away.up({ x: 10, y: 10 });
  buy.getComponent(Button)!.interactable = false;
  await tap(buy);
  buy.getComponent(Button)!.interactable = true;
  // Bindings take over a button by removing its listeners; the press effect must survive that.
  buy.off('click');
  await tap(buy);
  expect(told()).toBe('buy gold');
  // The clone must call the `Screen` in its own tree, because the original one is destroyed before
  // the tap.
  const copy = world.addChild(instantiate(root));
  root.destroy();
  await tap(copy.find('buy')!);
  expect(told()).toBe('buy gold');
});

test('the compiler rejects handlers that would fail when tapped', () => {
  // @ts-expect-error there is no such method
  has(Button, { clicks: [handler('', Screen, 'sold')] });
  // @ts-expect-error the method expects a slider
  has(Button, { clicks: [handler('', Screen, 'volume')] });
  has(Slider, { slides: [handler('', Screen, 'volume')] });
});

test('a screen can close, clone or measure itself in its own click handler', async () => {
  const root = show(shop);
  const buy = root.find('buy')!;
  buy.getComponent(Button)!.transition = 'scale';
  let copy: Node | null = null;
  buy.on('click', () => {
    // The clone is taken while the button is still shrunk by the press. The copy must have scale
    // 1, and the measured width must be 200, not 0.94 * 200 = 188.
    copy = instantiate(buy);
    log.push(String(buy.getComponent(Size)!.worldBounds.width));
    root.destroy();
  });
  const finger = await new Finger().down(buy);
  await steps(10);
  expect(buy.scale).toBe(0.94);
  await finger.up();
  expect([told(), copy!.scale, faults.count]).toEqual(['buy gold, 200', 1, 0]);
});

test('the press effect preserves a scale set by other code', async () => {
  const buy = show(shop).find('buy')!;
  buy.getComponent(Button)!.transition = 'scale';
  buy.scale = 0;
  // The press below starts 20 frames into this half-second tween. The button must neither stop the
  // tween nor take a passing scale for its resting one, so the scale still ends at 1.
  tween(buy).to(0.5, { scale: 1 }).start();
  await steps(20);
  const finger = await new Finger().down(buy);
  await steps(30);
  await finger.up();
  await steps(20);
  expect(buy.scale).toBe(1);
  await tap(buy);
  // The finger is already up when the loop starts, but a quick tap must still show the whole
  // effect: down to about 0.94 and back to 1.
  let smallest = 1;
  for (let i = 0; i < 20; i++) {
    await step();
    smallest = Math.min(smallest, buy.scale);
  }
  expect([smallest, buy.scale]).toEqual([expect.closeTo(0.94), 1]);
  // The button returns to the pool while it is pressed.
  await finger.down(buy);
  await steps(5);
  // With its tweens stopped, nothing would bring the scale back over time, so leaving the tree has
  // to reset it at once.
  stopAll(buy);
  buy.removeFromParent();
  expect(buy.scale).toBe(1);
});

test("a button's hit area is at least finger-sized, but a direct hit on another node wins", async () => {
  const root = show(
    prefab(
      'root',
      { x: 375, y: 667, w: 750, h: 1334 },
      has(Button, { clicks: [handler('', Screen, 'bought', 'back')] }),
      has(Screen),
      node('icon', { x: 60, w: 60, h: 60 }, has(Button, { clicks: [handler('', Screen, 'bought')] })),
      node('small', { w: 40, h: 40 }, has(Button, { clicks: [handler('', Screen, 'bought')] })),
    ),
  );
  // Offsets are from the centre of the root, where `small` sits.
  const at = (x: number, y: number) => tap({ x: 375 + x, y: 667 + y });
  // This point is outside the 40 x 40 box, whose half is 20, but still presses `small`. (35, 0) is
  // just as near to `small`, yet lies in the icon's own box from 30 to 90, so the icon wins. (-50,
  // 0) is too far from both and goes to the root's button.
  await at(-40, 40);
  await at(35, 0);
  await at(-50, 0);
  expect([told(), root.name]).toEqual(['small , icon , root back', 'root']);
});

test('exactly one toggle of a group is on, and only taps raise events', async () => {
  const root = show(
    prefab(
      'settings',
      { x: 375, y: 667 },
      has(Screen),
      node(
        'languages',
        {},
        has(ToggleGroup, { choices: [handler('', Screen, 'language')] }),
        ...['zh', 'en', 'ja'].map((name, i) =>
          node(
            name,
            { x: i * 100, w: 90, h: 90 },
            has(Toggle, { mark: part(`${name}On`) }),
            node(`${name}On`, {}),
          ),
        ),
      ),
    ),
  );
  const [zh, en, ja] = ['zh', 'en', 'ja'].map((name) => root.find(name)!);
  const on = () => root.getComponentsInChildren(Toggle).map((one) => [one.checked, one.mark!.active]);
  const [yes, no] = [
    [true, true],
    [false, false],
  ];
  // No toggle was set in the prefab, so the group itself has turned on the first.
  expect(on()).toEqual([yes, no, no]);
  // Setting `checked` in code switches the others off without calling `choices`.
  en.getComponent(Toggle)!.checked = true;
  expect([on(), told()]).toEqual([[no, yes, no], '']);
  // `en` is already on: tapping it neither turns it off nor raises an event.
  await tap(en);
  await tap(ja);
  expect([on(), told()]).toEqual([[no, no, yes], 'ja']);
  expect(zh.getComponent(Toggle)!.checked).toBe(false);
});

test('a slider follows its finger anywhere, and the list around it stays where it is', async () => {
  const root = show(
    prefab(
      'list',
      { x: 375, y: 667, w: 400, h: 200 },
      has(Screen),
      has(ScrollView, { content: part('content') }),
      node(
        'content',
        { w: 400, h: 800 },
        node(
          'slider',
          { y: 350, w: 200, h: 20 },
          has(Slider, { handle: part('knob'), progress: 0.5, slides: [handler('', Screen, 'volume')] }),
          node('knob', {}),
        ),
      ),
    ),
  );
  const slider = root.find('slider')!;
  expect(root.find('knob')!.x).toBe(0);
  const finger = await new Finger().down(slider);
  // 50 of the track's 200 add 0.25 to the initial 0.5. The 90 upwards would scroll the list if the
  // slider did not keep the touch. The next move passes the end and is clamped to 1, and the last
  // changes nothing, so it raises no event.
  await finger.by(50, 90);
  await finger.by(100, 0);
  await finger.by(100, 0);
  await finger.up();
  expect([told(), root.getComponent(ScrollView)!.offset.y]).toEqual(['volume 0.75, volume 1', 0]);
  // A value set in code moves the knob to the track's left end, -100, without calling `slides`.
  slider.getComponent(Slider)!.progress = 0;
  expect([root.find('knob')!.x, told()]).toEqual([-100, '']);
});

test.each([0, 0.5, 1])('a slider at %d can be grabbed by either half of its handle', async (progress) => {
  const track = show(
    prefab(
      'slider',
      { x: 375, y: 667, w: 340, h: 54 },
      has(Slider, { handle: part('knob'), progress }),
      node('knob', { w: 54, h: 58 }),
    ),
  );
  const slider = track.getComponent(Slider)!;
  // The knob is 54 wide, so 25 to either side is still on it. At progress 0 and 1 its centre is at
  // an end of the track, and one of these points lies outside the slider's own box.
  for (const side of [-25, 25]) {
    // The previous round left the slider at 0.25.
    slider.progress = progress;
    const { x, y } = track.find('knob')!.worldPosition;
    const finger = await new Finger().down({ x: x + side, y });
    // The track runs from 375 - 170, so this point is 85 / 340 = 0.25 along it. The value follows
    // the finger itself, whichever half was grabbed.
    await finger.up({ x: 375 - 0.25 * 340, y });
    expect(slider.progress).toBe(0.25);
  }
});

/** Buttons 100 high in a viewport 400 high. */
const rows = (count: number) =>
  prefab(
    'list',
    { x: 375, y: 667, w: 400, h: 400 },
    has(Screen),
    has(ScrollView, { content: part('content') }),
    node(
      'content',
      { w: 400 },
      has(Layout, { kind: 'column', grow: true }),
      ...Array.from({ length: count }, (_, i) =>
        node(`row${i}`, { w: 400, h: 100 }, has(Button, { clicks: [handler('', Screen, 'bought')] })),
      ),
    ),
  );

test('a drag scrolls without pressing a row; a tap on a gliding list only stops it', async () => {
  const root = show(rows(40));
  const list = root.getComponent(ScrollView)!;
  await step();
  await tap(root.find('row1')!);
  expect(told()).toBe('row1 ');
  let scrolled = 0;
  root.on('scrolling', () => scrolled++);
  const finger = await new Finger().down(root.find('row2')!);
  // Eight moves of 20 scroll by exactly 160: no distance is lost while the touch turns into a
  // drag.
  for (let i = 0; i < 8; i++) await finger.by(0, 20);
  expect(list.offset.y).toBe(160);
  await finger.up();
  await steps(10);
  const gliding = list.offset.y;
  expect(gliding).toBeGreaterThan(300);
  // The list is still gliding, so this tap halts it and must not press the row underneath. The log
  // checked below also covers the drag, which began on `row2`.
  await tap({ x: 375, y: 667 });
  await steps(10);
  const halted = list.offset.y;
  await steps(10);
  expect([told(), list.offset.y]).toEqual(['', halted]);
  expect(scrolled).toBeGreaterThan(15);
  // At rest the same tap does press a row. Which one depends on how far the list glided, hence the
  // pattern.
  await tap({ x: 375, y: 667 });
  expect(told()).toMatch(/^row\d+ $/);
  // Rows outside the viewport can't be touched.
  await tap({ x: 375, y: 667 + 220 });
  expect(told()).toBe('');
});

test('a list springs back from beyond its ends and stops there, also without inertia or bounce', async () => {
  // Six rows are 600 high in a viewport of 400, so the offset rests between 0 and 200.
  const root = show(rows(6));
  const list = root.getComponent(ScrollView)!;
  const finger = await new Finger().down(root);
  // Pulls the list far beyond its top; the negative offset must be back at 0 after the release.
  for (let i = 0; i < 20; i++) await finger.by(0, -20);
  expect(list.offset.y).toBeLessThan(-50);
  await steps(5);
  await finger.up();
  await steps(60);
  expect(list.offset.y).toBe(0);
  await finger.down(root);
  for (let i = 0; i < 5; i++) await finger.by(0, 80);
  await finger.up();
  await steps(90);
  expect(list.offset.y).toBe(200);
  // Without bounce the drag stops dead at the end, 200.
  list.bounce = false;
  await finger.down(root);
  await finger.by(0, 300);
  expect(list.offset.y).toBe(200);
  list.inertia = false;
  // The same press goes on. The excess of the 300 is not stored up, so moving back takes effect at
  // once: 200 - 30 - 30 = 140. Without inertia it stays there after the release.
  await finger.by(0, -30);
  await finger.by(0, -30);
  await finger.up();
  await steps(10);
  expect(list.offset.y).toBe(140);
});

test('scrolling to a position includes rows just added, and the last request wins', async () => {
  const root = show(rows(10));
  const list = root.getComponent(ScrollView)!;
  list.scrollToTop(0.2);
  // Replaces the scroll to the top requested just before. The fraction counts from the bottom: ten
  // rows leave a range of 600, and (1 - 0.25) * 600 = 450.
  list.scrollTo(0.25, 0.2);
  await steps(13);
  expect(list.offset.y).toBe(450);
  const content = root.find('content')!;
  content.addChild(instantiate(content.children[0]));
  // No frame has passed since the row was added, but it must count already: 1100 - 400 = 700. The
  // centre of the last row is then 200 - 50 = 150 below the middle.
  list.scrollToBottom();
  expect([list.offset.y, content.children[10].worldPosition.y]).toEqual([700, 667 - 150]);
  // Three rows fit into the viewport, so there is nothing left to scroll.
  for (const row of content.children.slice(3)) row.active = false;
  await step();
  expect(list.offset.y).toBe(0);
});

test('nested lists each take the drags along their own axis', async () => {
  const root = show(
    prefab(
      'outer',
      { x: 375, y: 667, w: 400, h: 400 },
      has(ScrollView, { content: part('page') }),
      node(
        'page',
        { w: 400, h: 1000 },
        node(
          'inner',
          { y: 400, w: 400, h: 200 },
          has(ScrollView, { content: part('strip'), horizontal: true, vertical: false, inertia: false }),
          node('strip', { w: 900, h: 200 }),
        ),
      ),
    ),
  );
  const [outer, inner] = root.getComponentsInChildren(ScrollView);
  const finger = await new Finger().down(inner.node);
  // The first move is mostly horizontal and gives the whole gesture to the inner list. The next
  // one is steeper, but still adds just its 30 to `inner`.
  await finger.by(-30, 5);
  await finger.by(-30, 50);
  await finger.up();
  expect([inner.offset.x, outer.offset.y]).toEqual([60, 0]);
  await finger.down(inner.node);
  // This gesture starts out vertical and belongs to the outer list, so the sideways 50 that
  // follows leaves `inner` at 60.
  await finger.by(-5, 30);
  await finger.by(-50, 30);
  expect([inner.offset.x, outer.offset.y]).toEqual([60, 60]);
  await finger.up();
});

test('the wheel scrolls the list under it, through pass-through nodes but not through a popup', async () => {
  const root = show(rows(40));
  const list = root.getComponent(ScrollView)!;
  const veil = show(prefab('veil', { x: 375, y: 667, w: 750, h: 1334 }));
  // The empty listener makes the veil a receiver of touches that lies over the list.
  veil.on('touchstart', () => {});
  const pass = veil.addComponent(PassInput);
  await step();
  touches.turnWheel(375, 667, 0, 100);
  // Comes before the first turn has had a frame to play out; the two must add up to 160.
  touches.turnWheel(375, 667, 0, 60);
  await steps(10);
  expect(list.offset.y).toBe(160);
  // Without it the veil stops the wheel like a popup, and the offset stays as it was.
  pass.destroy();
  touches.turnWheel(375, 667, 0, 100);
  await steps(10);
  expect(list.offset.y).toBe(160);
});

test('the drag goes on when its row is recycled', async () => {
  const root = show(rows(40));
  const list = root.getComponent(ScrollView)!;
  await step();
  const finger = await new Finger().down(root.find('row3')!);
  await finger.by(0, 50);
  // The pressed row vanishes, yet the list must keep following the finger: 50 + 50 = 100, with no
  // click and no fault.
  root.find('row3')!.destroy();
  await finger.by(0, 50);
  expect(list.offset.y).toBe(100);
  await finger.up();
  expect([told(), faults.count]).toEqual(['', 0]);
});

test('an edit box accepts only allowed input from the page', async () => {
  const twin = new KeyboardTwin();
  useKeyboard(twin);
  const root = show(
    prefab(
      'form',
      { x: 375, y: 667 },
      node(
        'level',
        { w: 300, h: 60 },
        has(EditBox, {
          label: part('text', Label),
          prompt: part('hint', Label),
          maxLength: 3,
          digitsOnly: true,
        }),
        node('text', {}, has(Label)),
        node('hint', {}, has(Label, { string: '关卡' })),
      ),
    ),
  );
  const [level, text, hint] = ['level', 'text', 'hint'].map((name) => root.find(name)!);
  expect([text.active, hint.active]).toEqual([true, true]);
  await tap(level);
  // Letters and spaces are dropped and the remaining 1234 is cut to three digits. Both labels are
  // hidden while the page's input is open.
  twin.type('1a2 34');
  const box = level.getComponent(EditBox)!;
  expect([box.string, text.active, hint.active]).toEqual(['123', false, false]);
  twin.close();
  expect([text.getComponent(Label)!.string, text.active, hint.active]).toEqual(['123', true, false]);
  await tap(level);
  // The box is destroyed while it is being edited; later typing must not reach it.
  root.destroy();
  twin.type('4');
  expect([box.string, faults.count]).toEqual(['123', 0]);
});

test('a progress bar scales from its full width, keeps its caps and clamps its value', () => {
  const root = show(
    prefab(
      'bars',
      {},
      has(ProgressBar, { progress: 0.5, bar: part('bar', Sprite) }),
      node('bar', { w: 380, h: 20, anchorX: 0 }, has(Sprite)),
    ),
  );
  const bar = root.getComponent(ProgressBar)!;
  const width = () => root.find('bar')!.getComponent(Size)!.width;
  const half = width();
  // The drawn width is clamped to the full 380, but the property keeps the value it was given.
  bar.progress = 1.5;
  expect([half, width(), bar.progress]).toEqual([190, 380, 1.5]);
  const copy = instantiate(root).getComponent(ProgressBar)!;
  // 0.1 * 380 = 38. The copy changes its own bar and leaves the original's at 380.
  copy.progress = 0.1;
  expect([copy.length, copy.bar!.getComponent(Size)!.width, width()]).toEqual([380, 38, 380]);
  copy.mode = 'fill';
  expect(copy.bar!.filled).toBe(0.1);
});
