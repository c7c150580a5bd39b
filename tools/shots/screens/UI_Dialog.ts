/*
 * Supplies a left-aligned compensation notice. Ids and counts pair up by position, so 1002 goes
 * with 100 and 2007 with 2.
 */
import type { Sample } from '../../shot/screens';

export default (() => [
  {
    title: '补偿通知',
    content:
      '尊敬的玩家您好：\n由于技术问题导致您的游戏进度丢失，我们深感抱歉！目前已为您恢复游戏进度，为弥补您的损失，我们将为您发放以下补偿：\n\n补偿内容：',
    horizontalAlign: 'left',
    ItemList_ids: [1002, 2007, 9, 1001, 1003],
    ItemList_counts: [100, 2, 15, 5000, 30],
  },
]) satisfies Sample<'UI_Dialog'>;
