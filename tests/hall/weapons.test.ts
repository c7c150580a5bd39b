/*
 * Tests the weapon tab: its lists, levelling, and the filling of the slots held in dressUpArray.
 * openWarehouse opens the tab on a prepared save, openDetails taps a card to reach its popup, and
 * startDrag goes on to the view where a weapon is placed by drag or tap. The checks compare slots,
 * levels and shards in PlayerDataMgr with what the cards show, and some go through a reload. In
 * the slot array 0 is an empty slot and -1 a locked one, and a stored level of 0 is shown as Lv.1.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { Node, platform, setPlatform, Size, world } from '@/engine';
import { GuideName } from '@/core/Const_Common';
import { GameStatistics } from '@/core/GameStatistics';
import { RedPointType } from '@/core/RedPointType';
import { TaskType } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { UIManager } from '@/ui/UIManager';
import { ModuleIndexs } from '@/hall/Const_Module';
import { RedPointCtrl } from '@/hall/RedPointCtrl';
import { cardData, Item_CardItem } from '@/hall/weapons/Item_CardItem';
import { Logic_ChildMoveEvent } from '@/hall/weapons/Logic_ChildMoveEvent';
import { missingWeapons, spareWeapons } from '@/hall/weapons/weaponLists';
import { read, seen, texts } from '../eyes';
import { Finger, tap } from '../finger';
import { expectSaveEqualsMemory } from '../save/reload';
import { wait } from '../time';
import { openHall, overHall, prepareSave, press, reload, toasts, useHall, type HallSave } from './hall';

useHall();

const PILL = 1;
const FIZZ_TABLET = 3;
const TOWER = 4;
const SCALPEL = 5;
const STARTING_SLOTS = [1, 4, 7, 19, 9, 13, 14, 15];
const CARDS_PER_ROW = 4;

/**
 * A copy, so a later change to the slots doesn't alter a result already taken.
 */
const slots = () => [...PlayerDataMgr.dressUpArray];
const slot = (index: number) => seen('dressupFather')!.children[index];
const levelOf = (id: number) => PlayerDataMgr.GetEquipDataById(id).level;
/**
 * Throws when no active card has the id, so the caller must know that the weapon is listed.
 */
const cardOf = (id: number): Node =>
  world
    .getComponentsInChildren(Item_CardItem)
    .find(({ node, openData }) => node.activeInTree && openData.weaponId === id)!.node;

/** Chapter 5 has brought the fizz tablet, which finds all slots full. */
const openWarehouse = (save: HallSave = {}) => openHall({ chapter: 5, tab: ModuleIndexs.WareHouse, ...save });

async function openDetails(id: number): Promise<void> {
  await wait(0.6);
  await tap(cardOf(id));
  await wait(0.4);
  expect(overHall()).toEqual(['UI_EquipInfo']);
}

/**
 * With no slot free, the use button can't equip at once; it closes the popup and shows the placing
 * view instead of the card list.
 */
async function startDrag(save?: HallSave): Promise<void> {
  await openWarehouse(save);
  await openDetails(FIZZ_TABLET);
  await press('useBtn');
  expect([overHall(), seen('scrollView')]).toEqual([[], null]);
}

/**
 * Leaves the finger down; the caller ends the touch with up or lose.
 */
const dragTo = async (target: Node) => (await new Finger().down(seen('dargFather')!)).move(target);

describe('the lists', () => {
  test('spare weapons go by quality, missing ones by how they are unlocked', () => {
    prepareSave({ chapter: 5, prepare: () => PlayerDataMgr.RemoveDressUpEquip(TOWER) });
    expect(spareWeapons().map(({ id }) => id)).toEqual([FIZZ_TABLET, TOWER]);
    const missing = () => missingWeapons().map(({ id }) => id);
    expect(missing(), 'the first-purchase gift is not promised without a store').not.toContain(10);
    GameStatistics.purchase_Config = 1;
    onTestFinished(() => void (GameStatistics.purchase_Config = 0));
    // Filtering by this list tests the relative order of these ids and ignores other missing
    // weapons.
    const order = [5, 18, 22, 10, 23, 8, 21, 6, 11, 24, 25, 26, 27];
    expect(missing().filter((id) => order.includes(id))).toEqual(order);
  });

  test('cards show level and shards, or how the weapon is unlocked', async () => {
    await openWarehouse({ items: { [PILL]: 40, [TOWER]: 2, 24: 2 } });
    expect([PILL, TOWER, SCALPEL, 23, 24].map((id) => texts(cardOf(id)).slice(1))).toEqual([
      ['Lv.1', '40/5'],
      ['Lv.1', expect.stringMatching(/^2\//)],
      ['通关15章解锁'],
      ['角色20级解锁'],
      ['碎片2/3'],
    ]);
    expect([PILL, TOWER].map((id) => seen('readyIcon', cardOf(id)) !== null)).toEqual([true, false]);
    // Thirteen missing weapons, for example, take 4 rows and so 3 bars.
    const rows = Math.ceil(missingWeapons().length / CARDS_PER_ROW);
    expect(seen('weiJieSuoGangFather')!.children, 'a bar between two rows').toHaveLength(rows - 1);
  });
});

describe('levelling a weapon', () => {
  test('spends its shards, shows the gain everywhere, and unlocks its affixes', async () => {
    // The first two levels cost 5 and 15 shards, so 27 becomes 22 and then 7; the third asks for
    // 30 and is refused.
    await openWarehouse({ items: { [PILL]: 27 } });
    await openDetails(PILL);
    const locked = () => seen('citiaoFather')!.children.filter((row) => seen('isLock', row)).length;
    const lockedAtFirst = locked();
    expect(seen('redPoint_dot', seen('tabWareHouse')!)).not.toBeNull();
    expect([read('shuXingValue1'), read('shuXingValue2'), read('suiPianCountLabel')]).toEqual([
      '10',
      '0.8s',
      '27 / 5',
    ]);
    for (let i = 0; i < 3; i++) await press('upLevelBtn');

    expect([read('damageGain'), toasts]).toEqual(['+2', [expect.stringContaining('材料不足')]]);
    expect([read('shuXingValue1'), read('currLevelLabel'), read('suiPianCountLabel')]).toEqual([
      '14',
      'Lv.3',
      '7 / 30',
    ]);
    expect(locked()).toBeLessThan(lockedAtFirst);
    expect(texts(cardOf(PILL))).toContain('Lv.3');
    // The refused third press doesn't count for the task.
    expect(HallMgr.GetTaskDataByType(TaskType.升级武器, false)).toBe(2);
    expect(seen('redPoint_dot', seen('tabWareHouse')!)).toBeNull();
  });

  test.each([
    ['the starter weapon', cardData(PILL), ['upLevelBtn']],
    ['an equipped weapon', cardData(7), ['clearBtn', 'upLevelBtn']],
    ['a spare weapon', cardData(FIZZ_TABLET), ['useBtn', 'upLevelBtn']],
    ['a weapon at its top level', cardData(TOWER), ['clearBtn']],
    ['a weapon not owned', cardData(SCALPEL), ['unLockLabel']],
    ['a preview', { ...cardData(PILL), justLook: true }, []],
  ])('the details of %s offer the right controls', async (_, openData, controls) => {
    // A stored level of 199 is the top, so the upgrade button goes, while the clear button stays
    // because the weapon is in a slot.
    await openHall({ chapter: 5, prepare: () => (PlayerDataMgr.GetEquipDataById(TOWER).level = 199) });
    void UIManager.open('home', 'UI_EquipInfo', false, { openData });
    await wait(1);
    // The filter keeps the order of its own list, so the controls in the table must follow it.
    expect(['useBtn', 'clearBtn', 'upLevelBtn', 'unLockLabel'].filter((name) => seen(name))).toEqual(
      controls,
    );
  });

  test.each([0, 1, 2, 3])(
    'a reload after %i taps of the guide ends with exactly one free level',
    async (taps) => {
      const step = () => PlayerDataMgr.GetGuideIndexByTaskName(GuideName.武器升级);
      await openHall({ chapter: 2, prepare: () => PlayerDataMgr.GMSetGuideIndex(GuideName.武器升级, 1) });
      const follow = () => wait(1).then(() => press('btnNode'));
      for (let i = 0; i < taps; i++) await follow();
      await reload(ModuleIndexs.WareHouse);
      // How many steps are left depends on where the reload struck, so the loop asks the guide
      // itself.
      while (step() < 3) await follow();
      await wait(2);
      // The guide's level is free: one level gained and no shards left over.
      expect([levelOf(PILL), PlayerDataMgr.GetPropById(PILL), seen('GuideMask')]).toEqual([1, 0, null]);
      expect(texts(cardOf(PILL))).toContain('Lv.2');
    },
  );

  test('only developers are offered the refund, which returns every shard', async () => {
    const hall = await openWarehouse({ items: { [PILL]: 0 } });
    expect(seen('xiDianBtn')).toBeNull();
    // Closed so that the hall is built again after the platform has changed.
    hall.CloseView();
    setPlatform({ ...platform, devTools: true });
    onTestFinished(() => setPlatform({ ...platform, devTools: false }));
    await openWarehouse({
      prepare() {
        PlayerDataMgr.GetEquipDataById(PILL).level = 3;
        PlayerDataMgr.GetEquipDataById(TOWER).level = 2;
      },
    });
    await press('xiDianBtn');
    await wait(1);
    // Three levels of the pill cost 5 + 15 + 30, which gives back 50.
    expect([levelOf(PILL), PlayerDataMgr.GetPropById(PILL), overHall()]).toEqual([0, 50, ['UI_GetItems']]);
    expect([levelOf(TOWER), PlayerDataMgr.GetPropById(TOWER)]).toEqual([0, 12]);
    await expectSaveEqualsMemory();
  });
});

describe('equipping', () => {
  test('by button: into the first empty slot, and the starter weapon stays', async () => {
    await openWarehouse();
    for (const id of [13, 7]) {
      await openDetails(id);
      await press('clearBtn');
    }
    expect(RedPointCtrl.GetRedPointByType(RedPointType.upEquip)).toBe(true);
    await openDetails(FIZZ_TABLET);
    await press('useBtn');
    // Weapon 13 left index 5 first and weapon 7 index 2 after it, yet the lowest empty index is
    // filled and 5 stays empty.
    expect(slots()).toEqual([1, 4, FIZZ_TABLET, 19, 9, 0, 14, 15]);
  });

  test.each([
    ['dragging', async (target: Node) => void (await (await dragTo(target)).up())],
    ['tapping', tap],
  ])('by %s onto a slot: the replaced weapon becomes a spare', async (_, place) => {
    await startDrag();
    await place(slot(3));
    expect(slots()).toEqual(STARTING_SLOTS.with(3, FIZZ_TABLET));
    // Slot 3 held weapon 19, whose card must now be among the owned ones, and a scale of 1 means
    // that the slot is back at its own size.
    expect([seen('dragView'), cardOf(19).parent!.name, slot(3).scale]).toEqual([null, 'unLockFather', 1]);
    await expectSaveEqualsMemory();
  });

  test.each([
    ['a drop on the first slot', async () => (await dragTo(slot(0))).up()],
    ['a drop far from every slot', async () => (await dragTo(seen('hint')!)).up()],
    ['a drop on a locked slot', async () => (await dragTo(slot(7))).up()],
    ['a touch that the system takes away', async () => (await dragTo(slot(3))).lose()],
  ])('%s changes nothing, nor does cancelling', async (_, attempt) => {
    // Locks the last slot, which one of the attempts needs.
    await startDrag({ prepare: () => (PlayerDataMgr.dressUpArray[7] = -1) });
    await attempt();
    // A failed attempt leaves the placing view open with the weapon back at its start, so another
    // try or the cancel button can follow.
    expect(seen('dargFather')!.position).toEqual({ x: 0, y: 0 });
    await press('cancelBtn');
    expect([slots(), seen('dragView')]).toEqual([STARTING_SLOTS.with(7, -1), null]);
    expect(cardOf(FIZZ_TABLET).parent!.name).toBe('unLockFather');
  });

  test('cancelling with a second finger drops nothing, and the next drag starts afresh', async () => {
    await startDrag();
    const dragging = await dragTo(slot(3));
    await (await new Finger(2).down(seen('cancelBtn')!)).up();
    // This finger is still over slot 3, where lifting it would place the weapon if cancelling
    // hadn't ended the drag.
    await dragging.up();
    expect([slots(), seen('dragView')]).toEqual([STARTING_SLOTS, null]);
    await openDetails(FIZZ_TABLET);
    await press('useBtn');
    // Would fail if the cancelled drag left its offset behind.
    expect(seen('dargFather')!.position).toEqual({ x: 0, y: 0 });
  });

  test('a weapon that only a newer release has leaves its slot, because the battle would start unarmed', async () => {
    // No weapon has the id 999; it is put into slot 0, and loading the save turns it into an empty
    // slot.
    await openWarehouse({ prepare: () => PlayerDataMgr.AddDressUpEquip(999, 0) });
    await reload(ModuleIndexs.WareHouse);
    expect([slots(), seen('emptyFace', slot(0)) !== null]).toEqual([[0, ...STARTING_SLOTS.slice(1)], true]);
  });

  test('a month card frees the first slot', async () => {
    await startDrag();
    // Set after the drag began, so the rule has to be looked up when the weapon is placed.
    HallMgr.vipAttribute.canDownYaoWan = true;
    await tap(slot(0));
    expect(slots()[0]).toBe(FIZZ_TABLET);
  });
});

test('the touch forwarder can be paused and switched off', async () => {
  const node = UIManager.getUITips().addChild(new Node('pad'));
  onTestFinished(() => node.destroy());
  node.addComponent(Size);
  const forwarder = node.addComponent(Logic_ChildMoveEvent);
  const onUp = vi.fn();
  forwarder.StartSet(undefined, undefined, onUp);
  forwarder.SetDelayCantClick(1);
  await tap(node);
  await wait(1);
  await tap(node);
  // In spite of the name, false is what stops the touches and true lets them through. So two of
  // the four taps count: the one after the pause and the last.
  forwarder.SetCantClick(false);
  await tap(node);
  forwarder.SetCantClick(true);
  await tap(node);
  expect(onUp).toHaveBeenCalledTimes(2);
});
