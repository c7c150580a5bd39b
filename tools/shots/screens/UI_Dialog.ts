import type { Sample } from '../../shot/screens';

export default (() => [
  {
    title: '提示',
    content: '确认消耗体力开始战斗吗？',
    ItemList_ids: [1002, 2007, 9, 1001],
    ItemList_counts: [100, 2, 15, 5000],
  },
]) satisfies Sample<'UI_Dialog'>;
