/*
 * Composes the shop's texts for remaining time and card benefits, leaving the figures as
 * parameters of the translatable sentences.
 */
import type { Words } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { PropId } from '@/core/Const_Common';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { composed } from '@/core/LocalizationManager';
import type { Card } from './cards';

/**
 * daysLeftText divides by this and rounds down: 36 hours left read as 1 day, 23 hours as 0.
 */
export const DAY_MS = 86_400_000;

/** The whole days until `endTime`. */
export const daysLeftText = (endTime: number): Words =>
  composed('剩余时间: {1}天', [Math.floor((endTime - CommonUtils.GetCurrTimeCount()) / DAY_MS)]);

/** A card's benefits as rich text. The lines use the columns that take effect, so text and effect always agree. */
export function benefitTexts(card: Card): Words[] {
  // A bonus of 0 stays 0 through the &&, so its line is dropped below; the sum alone would pass
  // the filter. With a normal speed of 1 and a bonus of 0.5, the line says 1.5.
  const topSpeed = card.dragonMoveSpeed && GameGlobalVariable.config.normalSpeed + card.dragonMoveSpeed;
  const vouchers = card.dayrewards.find(({ key }) => key === PropId.免广卡)?.value ?? 0;
  const lines: [text: string, figure: number][] = [
    ['战斗最高<color=#1E8A3C>{1}倍速</color>', topSpeed],
    ['可以卸下<color=#1E8A3C>药丸</color>', card.canDownYaoWan],
    ['每局免费刷新词条<color=#1E8A3C>+{1}</color>', card.ciTiaoResetCount],
    ['对局奖励<color=#1E8A3C>+{1}%</color>', card.gameRewardScale],
    ['每天免费扫荡<color=#1E8A3C>+{1}</color>', card.saoDangCount],
    ['每天领取<color=#1E8A3C>{1}张</color>免广卡', vouchers],
  ];
  // A figure of 0 drops its line. The second text has no placeholder, so its figure matters only
  // for this test.
  return lines.filter(([, figure]) => figure > 0).map(([text, figure]) => composed(text, [figure]));
}
