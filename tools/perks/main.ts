/*
 * Measures what each selected perk is worth and prints a row for it. The options are checked
 * before the game loads, and then narrow the perk table down to what is to be measured. The perks
 * are grouped by weapon, each group goes through worthOf as one task, and its results are printed
 * together. The exit code becomes 1 if a perk turns out too weak.
 */
import { getI18NText, initLocal, loadTexts } from '@/core/LocalizationManager';
import { Excel } from '@/excel';
import { ALL_WEAPONS } from '@/battle/Logic_BuffControl';
import { loadGame } from '../battle/stage';
import { inParallel } from '../inParallel';
import { requireIds } from '../knownIds';
import { listOf, readOptions, refuse, wholeNumber } from '../options';
import { worthOf, type Word, type Worth } from './worth';

const { values } = readOptions({
  usage: 'npm run perks --',
  about: 'Lists how much damage each perk adds. See tools/perks/README.md.',
  options: {
    weapons: { takes: listOf(wholeNumber(1)), example: '1,13', help: "measures only these weapons' perks" },
    general: { help: 'measures only the perks for all weapons' },
    perks: { takes: listOf(wholeNumber(1)), example: '64,115', help: 'measures only these perks' },
    chapter: {
      takes: wholeNumber(1),
      example: '90',
      help: 'measures in this chapter instead of the first that can offer the perk',
    },
    jobs: { takes: wholeNumber(1), example: '4', initial: 1, help: 'the number of processes' },
  },
});
const { weapons = [], general, perks: ids, chapter } = values;
requireIds('weapon', weapons);
requireIds('perk', ids);
if (chapter) requireIds('chapter', [chapter]);
/**
 * An empty list means no restriction. With --general alone it holds just ALL_WEAPONS, and with
 * --weapons 1,13 as well it holds three owners.
 */
const owners = general ? [...weapons, ALL_WEAPONS] : weapons;

await loadGame();
await loadTexts('battle');
initLocal();

/**
 * The test for ALL_WEAPONS comes first, so that a weapon's row is looked up only for a perk that
 * belongs to a single weapon.
 */
const isOffered = ({ weaponId, weigth }: Word) =>
  weigth > 0 && (weaponId === ALL_WEAPONS || Excel.dragonskill(weaponId)!.isshow !== -1);
/**
 * The filters combine: --weapons 1 --perks 64 leaves perk 64 only if it belongs to weapon 1.
 */
const perks = [...Excel.dragonword_all.values()].filter(
  (word) =>
    isOffered(word) &&
    (owners.length === 0 || owners.includes(word.weaponId)) &&
    (ids?.includes(word.id) ?? true),
);
if (perks.length === 0) refuse('The game offers none of these perks.');

const COLOURS = ['', 'green', 'blue', 'purple', 'orange'];
function report({ word: id, chapter, gain, noise, isEnough }: Worth): void {
  const { weaponId, quality, citiaomiaoshu } = Excel.dragonword(id)!;
  if (!isEnough) process.exitCode = 1;
  const text = getI18NText(citiaomiaoshu).replaceAll(/<.*?>/g, '').replaceAll('\n', '; ');
  const weapon = weaponId === ALL_WEAPONS ? 'All' : getI18NText(Excel.dragonskill(weaponId)!.skillname);
  console.log(
    `${String(id).padStart(3)} | ${weapon} | ${COLOURS[quality]} | chapter ${chapter} | ` +
      `${gain.toFixed(1)} % ± ${noise.toFixed(1)} | ${text}${isEnough ? '' : ' | TOO WEAK'}`,
  );
}

await inParallel<number[], Worth[]>({
  // One task for each weapon, because its perks are compared with the same battles.
  tasks: [...new Set(perks.map(({ weaponId }) => weaponId))].map((weaponId) =>
    perks.filter((word) => word.weaponId === weaponId).map(({ id }) => id),
  ),
  jobs: values.jobs,
  // One perk after another, because the battles share the state of Logic_Game, and two at once
  // would clear each other's stage.
  async run(group) {
    const found: Worth[] = [];
    for (const id of group) found.push(await worthOf(Excel.dragonword(id)!, chapter));
    return found;
  },
  report: (found) => found.forEach(report),
  summarise: () => {},
});
