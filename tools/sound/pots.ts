import { effects, type Sounds } from './recipe';
import { bubble, mix, run, slide, voice, type Pitch, type Sound, type Vowel } from './synth';
import { beep, bell, boing, chord, fizz, marimba, puff, rip, thump, wet, whoosh } from './things';

/** A helper introduces itself: the sound of what it is made of, then a cheer. Higher stars speak lower. */
const greeting = (prop: () => Sound, from: Pitch, to: Pitch, vowel: Vowel) => () =>
  mix(prop(), [0.16, 0.9, voice(slide(from, to, 0.16), 0.34, vowel, 'ah', { attack: 0.02, hold: 0.16 })]);

/** The reveal popup's sounds, for both merge-pot games. The roles' names are the tables' column "Audio". */
export const potSounds: Sounds = {
  ...effects('event', {
    'sound/合成获得': () => mix(run('C5 E5 G5 C6', 0.06, marimba), [0.24, 0.8, chord('E6 G6', 0.6, bell)]),
  }),
  ...effects('gain', {
    'sound/xiamao': greeting(() => run('G5 C6', 0.07, (note) => bubble(note, 0.08, 2)), 'G5', 'C6', 'oo'),
    'sound/mugun': greeting(() => rip(0.14, 1200, 3600, 60), 'E5', 'A5', 'eh'),
    'sound/nick': greeting(() => fizz(0.3, 26), 'D5', 'G5', 'oh'),
    'sound/xiangjiaohou': greeting(() => puff(900, 0.18, 0.04), 'C5', 'G5', 'oo'),
    'sound/hzj': greeting(() => run('A5 A5', 0.08, (note) => beep(note, 0.06)), 'C5', 'E5', 'eh'),
    'sound/coffer': greeting(() => wet(9, 0.2, 700, 2200), 'A4', 'D5', 'oo'),
    'sound/xianrenzhang': greeting(() => whoosh(0.2, 500, 2400), 'G4', 'C5', 'oh'),
    'sound/muyuan': greeting(() => run('C5 D5 E5', 0.06, (note) => bubble(note, 0.1)), 'E5', 'A5', 'oh'),
    'sound/ronghe1': greeting(() => boing('D5', 0.3), 'D5', 'G5', 'oh'),
    'sound/ronghe2': greeting(
      () => mix(thump('C3'), [0.04, 0.8, chord('C5 G5', 0.5, bell)]),
      'C4',
      'G4',
      'eh',
    ),
  }),
};
