/* What a player sees at the end of a game, also without its result popup. */
import { expect, onTestFinished, test, vi } from 'vitest';
import { Prefab } from '@/engine';
import { PropId } from '@/core/Const_Common';
import { Downloads } from '@/core/Downloads';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { UIManager } from '@/ui/UIManager';
import { MiNiGameRoot } from '@/side/MiNiGameCommon/MiNiGameRoot';
import { Round } from '../../tools/side/Round';
import { BOTS } from '../../tools/side/SideBot';
import { overHall } from '../hall/hall';
import { until, wait } from '../time';
import { useSideStage } from './checks';

useSideStage();

const WHEEL_DUNGEON = 2;
/**
 * Looks the game up by its dungeon instead of its name. If no bot had this entrance, the
 * destructuring would throw while the module loads.
 */
const [wheelDungeon] = [...BOTS].find(
  ([, { entrance }]) => 'dungeon' in entrance && entrance.dungeon === WHEEL_DUNGEON,
)!;

// The last column says whether winning must add gold.
test.each([
  ['a hub game', 'ice-wall', false],
  ['a dungeon, with its reward,', wheelDungeon, true],
])('%s leads back to the hall without its result popup', async (_, game, pays) => {
  const { root } = await Round.begin({ game, seed: 1, idle: true });
  const gold = PlayerDataMgr.GetPropById(PropId.金币);
  // Fails a single request, and later ones work again. It is set after the round has begun, so
  // that starting the game can't use it up.
  vi.spyOn(Downloads, 'require').mockResolvedValueOnce(false);
  root.getComponent(MiNiGameRoot)!.finish(true);
  // Both conditions matter: the hall must be showing and the game's root must be destroyed, not
  // merely covered.
  await until(() => UIManager.getViewByName('home', 'UI_Hall') && !root.isValid, 5);
  expect(overHall()).not.toContain(pays ? 'UI_FuBenGameWin' : 'UI_MiNiGameWin');
  expect(PlayerDataMgr.GetPropById(PropId.金币) > gold).toBe(pays);
});

test('a result whose images a new release has replaced is shown without them', async () => {
  const { root } = await Round.begin({ game: 'ice-wall', seed: 1, idle: true });
  // The flag is static and would leak into later tests, so its reset is registered before it is
  // set and runs even if the test fails.
  onTestFinished(() => void (Downloads.isReloading = false));
  Downloads.isReloading = true;
  // From here on, every prefab fetch is rejected, yet the popup still has to open.
  vi.spyOn(Prefab.prototype, 'fetch').mockRejectedValue(new Error('404'));
  root.getComponent(MiNiGameRoot)!.finish(true);
  await until(() => UIManager.getViewByName('home', 'UI_MiNiGameWin'), 5);
});

test.each(['arena', 'drill', 'ice-wall', 'marbles'])(
  'the result of the %s says what ended it',
  async (game) => {
    const round = await Round.begin({ game, seed: 1, idle: true });
    await round.play(600);
    await wait(1);
    const { cause } = UIManager.getViewByName('home', 'UI_MiNiGameWin')!.auto_ui;
    // `activeInTree` also depends on the parents, so a cause inside a hidden panel would not pass.
    expect([round.result, cause.node.activeInTree]).toEqual(['fail', true]);
  },
);
