/*
 * Translates the looks page's texts by looking up the whole Chinese string, tags included. The
 * page chooses the language once, and `translate` returns the function that then handles single
 * texts. The translations repeat the tags, so the icon and the colours survive.
 */
import type { Language } from '@/engine';

/** The page's texts: like the game's, each is known by its Chinese one. */
const WORDS: Record<string, Record<Exclude<Language, 'zh'>, string>> = {
  设置: { hk: '設定', en: 'Settings', ja: '設定', ko: '설정' },
  开始战斗: { hk: '開始戰鬥', en: 'Start battle', ja: 'バトル開始', ko: '전투 시작' },
  免费刷新: { hk: '免費刷新', en: 'Free refresh', ja: '無料で更新', ko: '무료 새로고침' },
  恢复购买: { hk: '恢復購買', en: 'Restore purchases', ja: '購入の復元', ko: '구매 복원' },
  每日任务: { hk: '每日任務', en: 'Daily tasks', ja: 'デイリー任務', ko: '일일 임무' },
  '第8章 鼻涕走廊': {
    hk: '第8章 鼻涕走廊',
    en: 'Chapter 8: Snot Hall',
    ja: '第8章 鼻水の廊下',
    ko: '8장 콧물 복도',
  },
  '<img src=page/coin width=32 height=32/> 更高概率出 <color=#FFE36B>高级词条</color>，还剩 <color=#FFE36B>2</color> 次':
    {
      hk: '<img src=page/coin width=32 height=32/> 更高機率出 <color=#FFE36B>高級詞條</color>，還剩 <color=#FFE36B>2</color> 次',
      en: '<img src=page/coin width=32 height=32/> More <color=#FFE36B>rare perks</color>, <color=#FFE36B>2</color> left',
      ja: '<img src=page/coin width=32 height=32/> <color=#FFE36B>レア特性</color>の確率アップ、残り <color=#FFE36B>2</color> 回',
      ko: '<img src=page/coin width=32 height=32/> <color=#FFE36B>희귀 특성</color> 확률 상승, <color=#FFE36B>2</color>회 남음',
    },
  '每次发射时药丸数量 +1，击中后有一半的机会再弹一次。': {
    hk: '每次發射時藥丸數量 +1，擊中後有一半的機會再彈一次。',
    en: 'Each shot fires one more pill, and every other hit bounces once.',
    ja: '発射するたびに薬の数が1つ増え、命中すると半分の確率で跳ね返ります。',
    ko: '발사할 때마다 알약이 하나 늘고, 맞으면 절반의 확률로 한 번 더 튕깁니다.',
  },
};

/**
 * `translate('en')('设置')` gives `Settings`. Chinese needs no lookup, since the key is the text
 * itself. A text without an entry, such as `x2`, comes back unchanged, and so does every text if
 * `?lang=` names a language that the table lacks.
 */
export const translate = (language: Language) => (text: string) =>
  language === 'zh' ? text : (WORDS[text]?.[language] ?? text);
