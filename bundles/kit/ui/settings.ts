/*
 * Stacks rows of an icon, a name and a switch under one node that carries `SoundSettings`.
 */
import { has, node, type NodeSpec, type Place } from '@/engine';
import { SoundSettings } from '@/ui/SoundSettings';
import { slider, toggle } from './bars';
import { picture } from './shapes';
import { text } from './text';

/**
 * The name has no width, so `text` anchors it at its left end and it starts at x -212 whatever its
 * length. Given `sliderName`, it moves up from 0 to 30 to clear the slider, which spans x -208 to
 * 132.
 */
const row = (y: number, icon: string, name: string, switchName: string, sliderName?: string): NodeSpec =>
  node(
    icon,
    { y },
    picture('icon', `common/res/icon/${icon}`, { x: -258 }),
    text('name', name, 31, { x: -212, y: sliderName ? 30 : 0, align: 'left' }),
    ...(sliderName ? [slider(sliderName, { x: -38, y: -16, w: 340 })] : []),
    toggle(switchName, { x: 240 }),
  );

/** Self-contained rows for effects, music and vibration, 582 x 330 in all. */
export const soundSettings = (place: Place = {}): NodeSpec =>
  node(
    'soundSettings',
    { ...place, w: 582, h: 330 },
    has(SoundSettings),
    row(112, 'sound', '音效', 'swichSoundBtn', 'soundSilder'),
    row(-10, 'music', '音乐', 'swichMusicBtn', 'musicSilder'),
    row(-124, 'vibration', '震动', 'swichZhenDongBtn'),
  );
