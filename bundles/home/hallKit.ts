/* Prefab parts shared by the hall, its tab pages and its popups. */
import {
  Animation,
  Button,
  ClipData,
  has,
  Label,
  Layout,
  node,
  part,
  prefab,
  Sprite,
  Widget,
  type ComponentClass,
  type ComponentSpec,
  type NodeSpec,
  type Place,
  type Prefab,
} from '@/engine';
import { PropId } from '@/core/Const_Common';
import type { RedPointType } from '@/core/RedPointType';
import type { BaseModule } from '@/hall/BaseModule';
import { Item_RichComp } from '@/hall/Item_RichComp';
import { RedPointItem } from '@/hall/RedPointItem';
import { AddPowerByTime } from '@/save/AddPowerByTime';
import type { BaseUIBindings } from '@/ui/BaseUIBindings';
import { badge, currency, HIGHLIGHT, shapePath, text, whole } from '../kit/ui';

type Inside = (ComponentSpec | NodeSpec)[];

export const TOP_BAR_HEIGHT = 96;
export const TAB_BAR_HEIGHT = 150;

interface PageOptions<U extends BaseUIBindings | null> {
  view: ComponentClass<BaseModule<U>>;
  ui?: ComponentClass<NonNullable<U>>;
  /** Prefabs that the page instantiates, by the names of its fields. */
  prefabs?: Readonly<Record<string, Prefab>>;
}

/** A tab page. It fills the screen above the hall's wallpaper and below its two bars. */
export function tabPage<U extends BaseUIBindings | null>(
  name: string,
  { view, ui, prefabs }: PageOptions<U>,
  ...inside: Inside
): Prefab {
  const props = { ...prefabs, ...(ui && { auto_ui: part('', ui) }) };
  const own = [...(ui ? [has(ui)] : []), has(view as ComponentClass<BaseModule>, props)];
  return prefab(name, { w: 750, h: 1334 }, whole(), ...own, ...inside);
}

/** The part of a tab page between the two bars: 750 wide and at least 1088 high. */
export const pageArea = (name: string, ...inside: Inside): NodeSpec =>
  node(
    name,
    { w: 750, h: 1334 - TOP_BAR_HEIGHT - TAB_BAR_HEIGHT },
    has(Widget, { top: TOP_BAR_HEIGHT, bottom: TAB_BAR_HEIGHT }),
    ...inside,
  );

/** A `RedPointItem` with its dot. The name must be unique within the prefab. */
export const redPoint = (name: string, place: Place = {}, redPoints: RedPointType[] = []): NodeSpec =>
  node(
    name,
    place,
    has(RedPointItem, { redPoints, redPointNode: part(`${name}_dot`) }),
    badge(`${name}_dot`),
  );

function counter(name: string, richId: PropId, label: string, w: number, ...inside: Inside): NodeSpec {
  const plus = richId === PropId.免广卡 ? undefined : `${name}_addBtn`;
  const iconName = `${name}_icon`;
  const parts = {
    richSprite: part(iconName, Sprite),
    richLabel: part(label, Label),
    addBtn: plus ? part(plus, Button) : null,
  };
  const capsule = currency('capsule', { iconName, icon: `common/res/prop/prop_${richId}`, label, plus, w });
  return node(name, { w, h: 54 }, has(Item_RichComp, { richId, ...parts }), ...inside, capsule);
}

/** The counters of gold, diamonds, vouchers and stamina, pinned to the top of their parent. */
export const currencyBar = (): NodeSpec =>
  node(
    'richFather',
    { w: 750, h: TOP_BAR_HEIGHT },
    has(Widget, { top: 0 }),
    has(Layout, { align: 'center', spacingX: 26 }),
    counter('goldNode', PropId.金币, 'goldLb', 180),
    counter('zuanShiNode', PropId.钻石, 'diamondLb', 166),
    // Players without vouchers have no counter for them, and the weapons tab hides the stamina. Both keep their place,
    // so that no counter moves and the row ends at the panels' edges.
    node('voucherSlot', { w: 108, h: 54 }, counter('mianGuangNode', PropId.免广卡, 'voucherLb', 108)),
    node(
      'powerSlot',
      { w: 166, h: 54 },
      counter(
        'powerNode',
        PropId.体力,
        'staminaLb',
        166,
        has(AddPowerByTime, { timeLabel: part('refillLb', Label) }),
        text('refillLb', '', 21, { x: 6, y: -37, on: 'mint' }),
      ),
    ),
  );

/** An invisible button that covers a popup's screen. Put it first, so that the popup's own controls come before it. */
export const tapAnywhere = (name: string): NodeSpec => node(name, { w: 750, h: 1334 }, whole(), has(Button));

const turn = new ClipData('turn', { len: 18, loop: true, keys: { '': { r: '0 0, lin 18 -360' } } });

/** Golden rays that turn slowly behind a prize. */
export const turningRays = (name: string, size: number, place: Place = {}): NodeSpec =>
  node(
    name,
    { ...place, w: size, h: size },
    has(Sprite, { path: shapePath('rays'), color: HIGHLIGHT }),
    has(Animation, { clips: [turn], autoplay: true }),
  );
