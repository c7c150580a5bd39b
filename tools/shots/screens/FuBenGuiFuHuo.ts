/*
 * Supplies six remaining revives, with callbacks that do nothing when called.
 */
import type { Sample } from '../../shot/screens';

export default (() => [{ revivesLeft: 6, onRevive() {}, onGiveUp() {} }]) satisfies Sample<'FuBenGuiFuHuo'>;
