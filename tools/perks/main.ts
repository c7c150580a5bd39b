/*
 * Lists what each perk is worth in the first chapter that can offer it. Fails if one adds nothing, or if a purple or
 * orange card is weaker than the same weapon's green damage card.
 */
import { parseArgs } from 'node:util';
import { getI18NText, initLocal, loadTexts } from '@/core/LocalizationManager';
import { Excel } from '@/excel';
import { loadGame } from '../battle/stage';
import { inParallel } from '../inParallel';
import { worthOf, type Word, type Worth } from './worth';

const { values } = parseArgs({
  options: {
    weapons: { type: 'string' },
    ids: { type: 'string' },
    chapter: { type: 'string' },
    jobs: { type: 'string', default: '1' },
  },
});

await loadGame();
await loadTexts('battle');
initLocal();

const listed = (option: string | undefined) => option?.split(',').map(Number);
const weapons = listed(values.weapons);
const ids = listed(values.ids);
const [chapter] = listed(values.chapter) ?? [];

const isOffered = ({ weaponId, weigth }: Word) =>
  weigth > 0 && (weaponId < 0 || Excel.dragonskill(weaponId)!.isshow !== -1);
const perks = [...Excel.dragonword_all.values()].filter(
  (word) => isOffered(word) && (weapons?.includes(word.weaponId) ?? true) && (ids?.includes(word.id) ?? true),
);

const COLOURS = ['', 'green', 'blue', 'purple', 'orange'];
function report({ word: id, chapter, gain, noise, isEnough }: Worth): void {
  const { weaponId, quality, citiaomiaoshu } = Excel.dragonword(id)!;
  if (!isEnough) process.exitCode = 1;
  const text = getI18NText(citiaomiaoshu).replaceAll(/<.*?>/g, '').replaceAll('\n', '; ');
  const weapon = weaponId < 0 ? 'All' : getI18NText(Excel.dragonskill(weaponId)!.skillname);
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
  jobs: Number(values.jobs),
  async run(group) {
    const found: Worth[] = [];
    for (const id of group) found.push(await worthOf(Excel.dragonword(id)!, chapter));
    return found;
  },
  report: (found) => found.forEach(report),
  summarise: () => {},
});
