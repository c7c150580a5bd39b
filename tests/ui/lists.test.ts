/*
 * Checks two parts of the interface that reuse or share state. The lists are filled with numbers,
 * and each `Row` remembers the number it was last given, so a test can compare the rows with the
 * scroll offset. The red dots form a graph in which a lit dot lights its parents; `due` decides
 * which dots have a reason to be lit, and `lit` reads the result from their nodes.
 */
import { describe, expect, test, vi } from 'vitest';
import { DESIGN, has, instantiate, Node, node, openScene, part, prefab, Size, view } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { LogMgr } from '@/core/LogMgr';
import { RedDot } from '@/ui/RedDot';
import { RedDotEvent, RedDotMgr } from '@/ui/RedDotMgr';
import { SCROLL_HORIZONTAL, SCROLL_VERTICAL, ScrollList } from '@/ui/ScrollList';
import { ScrollListItem } from '@/ui/ScrollListItem';
import { Finger } from '../finger';
import { steps } from '../time';

describe('a recycling list', () => {
  class Row extends ScrollListItem<number> {
    /**
     * Stays -1 until the row renders itself, which tells an untouched row from one showing element
     * 0.
     */
    shows = -1;
    override onItemRender(data: number): void {
      this.shows = data;
    }
  }

  const count = (length: number, from = 0) => Array.from({ length }, (_, i) => from + i);
  const shown = (list: ScrollList) => list.content!.getComponentsInChildren(Row).map((row) => row.shows);

  function open(): ScrollList {
    const itemPrefab = prefab('row', { w: 150, h: 100 }, has(Row));
    const list = has(ScrollList, { content: part('content'), itemPrefab });
    const window = node('list', { w: 600, h: 1000 }, list, node('content', { w: 600, h: 1000 }));
    return openScene(instantiate(prefab('Canvas', {}, window))).getComponentInChildren(ScrollList)!;
  }

  // The padding is 20 before and 30 after the rows, with gaps of 10. Fifty rows of 100 make 5000 +
  // 49 * 10 + 50 = 5540, and an empty list is still 50 long.
  test.each([
    [50, 12, 5540],
    [5, 5, 590],
    [0, 0, 50],
  ])('of %i elements has %i rows and is %i long, whatever it held before', (length, rows, height) => {
    const list = open();
    // These numbers start at 100, so a row left over from the first data would stand out.
    list.setDataList(count(30, 100));
    list.setDataList(count(length), SCROLL_VERTICAL, [20, 30, 10]);
    expect([shown(list), list.content!.getComponent(Size)!.height]).toEqual([count(rows), height]);
  });

  test('fills a viewport that has grown with the screen', async () => {
    const list = open();
    list.setDataList(count(50));
    list.getComponent(Size)!.height = 1300;
    for (const height of [1624, DESIGN.height]) {
      view.setPage(DESIGN.width, height);
      await steps(1);
    }
    // Thirteen rows of 100 fill the new height of 1300, and two more are kept.
    expect(shown(list)).toEqual(count(15));
  });

  test('has no gaps and creates no rows during a fling', async () => {
    const list = open();
    list.setDataList(count(500), SCROLL_VERTICAL, [20, 30, 10]);
    const rows = [...list.content!.children];
    for (const way of [300, 300, -300]) {
      // The finger starts on one side of the centre and travels 600 to the other. The last fling
      // goes back.
      const finger = await new Finger().down({ x: 375, y: 667 - way });
      await (await (await finger.by(0, way)).by(0, way)).up();
      for (let i = 0; i < 40; i++) {
        await steps(1);
        const { y } = list.offset;
        // A row's centre is 20 + 110 * index + 50 from the top. It is at least partly visible when
        // that is less than 500 + 50 from the middle of the window.
        const inSight = count(500).filter((at) => Math.abs(20 + at * 110 + 50 - (y + 500)) < 550);
        expect(shown(list)).toEqual(expect.arrayContaining(inSight));
        for (const row of rows) expect(row.y).toBe(-70 - row.getComponent(Row)!.shows * 110);
      }
      expect(list.offset.y).toBeGreaterThan(300);
    }
    // Compares the nodes themselves, so destroying rows and creating as many would be noticed.
    expect(list.content!.children.every((row, i) => row === rows[i])).toBe(true);
  });

  test('jumps to an index, sideways too, and fills its rows through a callback if it has one', () => {
    const list = open();
    // A recycled row overwrites its own entry, so the map holds the latest index of each row.
    const filled = new Map<Node, number>();
    list.onItemRender = (row, index) => filled.set(row, index);
    list.setDataList(count(50), SCROLL_HORIZONTAL);
    const leftmost = [7, 999, -5].map((index) => {
      list.scroll2Index(index);
      // The list is 600 wide around x 375 and starts at 75; its first row, 150 wide, has its
      // centre 75 further on.
      return [...filled].find(([row]) => row.worldPosition.x === 75 + 75)![1];
    });
    // Indices beyond either end stop at the last and first possible positions. The rows still hold
    // -1, because the callback took the place of their own rendering.
    expect([leftmost, new Set(shown(list))]).toEqual([[7, 42, 0], new Set([-1])]);
  });
});

describe('red dots', () => {
  const due = new Set<number>();
  const nodes = new Map<number, Node>();
  const lit = () => [...nodes].flatMap(([id, dot]) => (dot.active ? id : []));

  // Registering an id again gives it a new node and new parents. The map keeps the id's original
  // place, so the order of `lit` is stable.
  function dot(id: number, parent: number | number[], ...changes: RedDotEvent[]): void {
    nodes.set(id, new Node());
    RedDotMgr.register(id, parent, nodes.get(id), changes, () => due.has(id));
  }

  test('a change propagates to every parent when its event fires', () => {
    RedDot.register();
    dot(1, []);
    dot(2, 1);
    dot(3, 1);
    // Parent 5 is named here before it is registered itself.
    dot(4, [2, 5], RedDotEvent.daily_task);
    dot(5, []);
    due.add(4);
    EventMgr.dispatchEvent(EVENT_TYPE.Player_Update_Item);
    expect(lit()).toEqual([]);
    EventMgr.dispatchEvent(EVENT_TYPE.Player_Update_DailyTask);
    expect(lit()).toEqual([1, 2, 4, 5]);
    dot(4, 3);
    // Dot 4 now lights 3 instead of 2 and 5, at once and without an event.
    expect(lit()).toEqual([1, 3, 4]);
    due.clear();
    RedDotMgr.refreshRed(4);
    expect(lit()).toEqual([]);
  });

  test('a cycle is rejected', () => {
    const error = vi.spyOn(LogMgr, 'error').mockImplementation(() => {});
    // These ids are apart from those above, since nothing resets the manager between the tests.
    RedDotMgr.register(11, 12);
    RedDotMgr.register(12, 13);
    RedDotMgr.register(13, 11);
    RedDotMgr.refreshRed(11);
    expect(error).toHaveBeenCalledOnce();
  });
});
