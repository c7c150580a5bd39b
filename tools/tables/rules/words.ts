import { ExcelUtil, type Row } from '@/excel';
import { BuffType } from '@/battle/Const_Game';
import type { Mark } from '../../art/weapons';
import { ContentError } from '../../content/files';
import { cellText, type Authored } from '../rows';
import { sheet } from '../sheets';
import { inEach, textOf, type Text } from '../texts';

/** By quality 1 to 4: a perk's draw weight, how often it can be taken, and the colour of its numbers. */
const WEIGHT = [10_000, 5_000, 500, 150];
const TIMES = [3, 2, -1, -1];
const COLOUR = ['#2A9E50', '#2471D8', '#7A3BD9', '#E06E12'];

/** The badge on a perk's icon, by the type of its first buff. All others, mostly new attacks, get a star. */
const MARKS: Partial<Record<BuffType, Mark | 'count'>> = {
  [BuffType.连续攻击]: 'count',
  [BuffType.子弹数量增加]: 'count',
  [BuffType.增加子弹分裂数量]: 'count',
  [BuffType.指定子弹连续攻击]: 'count',
  [BuffType.寒冰塔新增]: 1,
  [BuffType.子弹散射]: 'fan',
  [BuffType.子弹击中分裂效果]: 'split',
  [BuffType.爆炸碎裂]: 'split',
  [BuffType.攻击表现播放多次]: 'again',
  [BuffType.攻击旋转一圈攻击]: 'again',
  [BuffType.反方向后退]: 'again',
  [BuffType.蚊拍二次伤害]: 'again',
  [BuffType.穿透次数]: 'pierce',
  [BuffType.子弹弹射效果]: 'bounce',
  [BuffType.击退效果]: 'bounce',
  [BuffType.伤害加成]: 'damage',
  [BuffType.概率爆伤]: 'damage',
  [BuffType.攻击伤害递增]: 'damage',
  [BuffType.同一目标增伤]: 'damage',
  [BuffType.触发hp比值伤害]: 'damage',
  [BuffType.击中易伤效果]: 'damage',
  [BuffType.指定武器增伤]: 'damage',
  [BuffType.穿透伤害衰减值缩减]: 'damage',
  [BuffType.创口贴变红]: 'damage',
  [BuffType.给旋转红刀加攻击]: 'damage',
  [BuffType.暴击几率]: 'crit',
  [BuffType.暴击伤害]: 'crit',
  [BuffType.攻击必定暴击]: 'crit',
  [BuffType.攻击速度]: 'speed',
  [BuffType.子弹速度加成]: 'speed',
  [BuffType.刀旋转速度]: 'speed',
  [BuffType.增加武器持续时间]: 'time',
  [BuffType.缩短武器间隔伤害时间]: 'time',
  [BuffType.攻击体积变大]: 'size',
  [BuffType.无cd状态]: 'fire',
  [BuffType.对燃烧效果加成]: 'fire',
  [BuffType.棉签火球]: 'fire',
  [BuffType.击中后腐蚀效果]: 'drop',
  [BuffType.击中出毒水]: 'drop',
  [BuffType.减速]: 'slow',
  [BuffType.减少冲刺效果]: 'slow',
  [BuffType.子弹击中减速效果]: 'slow',
  [BuffType.高品质概率]: 'luck',
  [BuffType.击杀额外词条获得]: 'luck',
  [BuffType.提高橙色概率]: 'luck',
  [BuffType.轮盘蓝色换紫色]: 'luck',
  [BuffType.轮盘蓝色换橙色]: 'luck',
};

/** The default description of a perk: one line for each of its buffs. */
const LINES: Partial<Record<BuffType, string>> = {
  [BuffType.伤害加成]: '{weapon}伤害[{+value}%]',
  [BuffType.攻击速度]: '{weapon}攻击速度[{+value}%]',
  [BuffType.暴击几率]: '{weapon}暴击率[{+value}%]',
  [BuffType.暴击伤害]: '{weapon}暴击伤害[{+value}%]',
  [BuffType.减速]: '虫虫移速[{-value}%]',
  [BuffType.减少冲刺效果]: '虫虫冲刺速度[{-value}%]',
  [BuffType.高品质概率]: '稀有词条概率[{+value}%]',
  [BuffType.击杀额外词条获得]: '每打掉一节，[{chance}%]概率多选一次词条',
};

/** The titles of the perks that every weapon has, by buff type and quality. */
const TITLES: Partial<Record<BuffType, readonly string[]>> = {
  [BuffType.伤害加成]: ['加大剂量', '祖传秘方', '一剂猛药', '院长特供'],
  [BuffType.攻击速度]: ['小跑查房'],
  [BuffType.暴击几率]: ['歪打正着', '对症下药'],
  [BuffType.暴击伤害]: ['', '疼到心里'],
};

type Buff = Row<'dragonbuff'>;

const signed = (value: number) => (value < 0 ? String(value) : `+${value}`);

/** Fills a pattern's placeholders from the perk's buffs, so that the text always matches the effect. */
function fill(pattern: string, weapon: string, buffs: readonly Buff[]): string {
  return pattern.replace(
    /\{([+-]?)(\w+?)(\d?)\}/g,
    (placeholder, sign: string, name: string, which: string) => {
      if (name === 'weapon') return weapon;
      const buff = buffs[which ? Number(which) - 1 : 0];
      const numbers = { value: buff?.value, time: buff?.valuetime, chance: buff?.probability }[name];
      if (!numbers?.length)
        throw new ContentError(`"${pattern}" has no value for the placeholder ${placeholder}.`);
      const [number] = numbers;
      return sign === '+' ? signed(number) : sign === '-' ? signed(-number) : String(number);
    },
  );
}

/** The weapon's name in front of a property, such as its damage. Japanese needs a particle between them. */
const ownerOf = (weapon: Text): Text => ({ ...weapon, ja: `${weapon.ja}の` });

const coloured = (text: string, colour: string) =>
  text.replaceAll('[', `<color=${colour}>`).replaceAll(']', '</color>');
const sentence = (text: string) => text.trim().replace(/^./, (letter) => letter.toUpperCase());
const plain = (text: string) => text.replace(/[[\]]/g, '');

/** A perk's icon: its weapon and a badge for its effect. */
interface Icon {
  readonly name: string;
  readonly weapon: number | 'all';
  readonly mark: Mark;
}

const PILL = 1;

function iconOf(weaponId: number, { valuetype, value }: Buff): Icon {
  const weapon = weaponId > 0 ? weaponId : 'all';
  // The pill has both multi-shot and burst perks, so their icons must differ.
  const isRepeat = weaponId === PILL && valuetype === BuffType.连续攻击;
  const kind = isRepeat ? 'again' : (MARKS[valuetype as BuffType] ?? 'star');
  const mark = kind === 'count' ? value[0] : kind;
  return { name: `${weapon}_${mark}`, weapon, mark };
}

function required<T>(value: T | '' | undefined, perk: number, what: string): T {
  if (value === undefined || value === '') throw new ContentError(`"dragonword" row ${perk} ${what}.`);
  return value;
}

interface Perks {
  icons: Icon[];
  rows: Authored<'dragonword'>[];
  /** The generated perk texts in every language. */
  texts: Text[];
}

function generatePerks(): Perks {
  const buffTable = ExcelUtil.convert(
    { header: ['id', 'valuetype', 'valuetime', 'probability', 'value'], rows: buffRows() },
    { id: 'number', valuetype: 'number', valuetime: 'number[]', probability: 'number[]', value: 'number[]' },
  ) as Map<number, Buff>;
  const weapons = new Map(sheet('dragonskill').map((row) => [row.id, String(row.skillname)]));
  const texts = new Map<string, Text>();
  const icons = new Map<string, Icon>();
  const rows = sheet('dragonword').map((row) => {
    const ids = String(row.citiaoshuzhitype).split(',').map(Number);
    const buffs = ids.map((id) =>
      required(buffTable.get(id), row.id, `refers to the missing row ${id} of "dragonbuff"`),
    );
    const [{ valuetype: kind }] = buffs;
    const weaponId = Number(row.weaponId);
    const quality = Number(row.quality);
    // The card already shows the weapon's name, and has no space to repeat it below other lines.
    const weapon = buffs.length > 1 ? inEach(() => '') : ownerOf(textOf(weapons.get(weaponId) ?? '所有武器'));
    const lines = linesOf(String(row.citiaomiaoshu ?? ''), weapon, buffs);
    const description = inEach((language) => lines.map((line) => sentence(line[language])).join('\n'));
    const shown = inEach((language) => coloured(description[language], COLOUR[quality - 1]));
    const title = row.citiaobiaoti || TITLES[kind as BuffType]?.[quality - 1];
    const weight = row.weigth === '0' ? 0 : WEIGHT[quality - 1];
    // Basic perks are available from the start; the strongest need a weapon level.
    const isPlainDamage = kind === BuffType.伤害加成 && !row.citiaomiaoshu;
    const defaultUnlockLevel = weaponId < 0 ? 0 : quality === 4 ? 5 : quality === 3 && isPlainDamage ? 3 : 0;
    const level = Number(row.jiesuo || defaultUnlockLevel);
    const locked = level > 0 ? inEach((language) => plain(description[language])) : null;
    for (const text of [shown, locked]) if (text) texts.set(text.zh, text);
    const icon = iconOf(weaponId, buffs[0]);
    icons.set(icon.name, icon);
    return {
      ...row,
      icon: icon.name,
      citiaobiaoti: required(
        title,
        row.id,
        'needs a title in "citiaobiaoti": its effect has none for this quality',
      ),
      citiaomiaoshu: required(
        shown.zh,
        row.id,
        'needs a text in "citiaomiaoshu": its effect has none of its own',
      ),
      citiaomiaoshu2: locked?.zh,
      weigth: weight,
      weigthkunnan: weight,
      weigthdiyu: weight,
      citiaochuxian: row.citiaochuxian || TIMES[quality - 1],
      jiesuo: level,
    };
  });
  return { rows, icons: [...icons.values()], texts: [...texts.values()] };
}

/**
 * A perk's own pattern covers its first buff and those in its placeholders. Other buffs get a default line.
 */
function linesOf(pattern: string, weapon: Text, buffs: readonly Buff[]): Text[] {
  const isCovered = (i: number) => pattern !== '' && (i === 0 || pattern.includes(`${i + 1}}`));
  const lines = buffs.flatMap((buff, i) => {
    const line = LINES[buff.valuetype as BuffType];
    return line && !isCovered(i) ? fillEach(line, weapon, [buff]) : [];
  });
  return pattern ? [fillEach(pattern, weapon, buffs), ...lines] : lines;
}

const fillEach = (pattern: string, weapon: Text, buffs: readonly Buff[]): Text => {
  const text = textOf(pattern);
  return inEach((language) => fill(text[language], weapon[language], buffs));
};

const buffRows = () =>
  Object.fromEntries(
    sheet('dragonbuff').map(({ id, valuetype, valuetime, probability, value }) => [
      id,
      [id, valuetype, valuetime, probability, value].map(cellText),
    ]),
  );

let words: Perks | null = null;
const all = (): Perks => (words ??= generatePerks());

export const dragonword = (): Authored<'dragonword'>[] => all().rows;
export const wordIcons = (): Icon[] => all().icons;
export const wordTexts = (): Text[] => all().texts;
