import type { Sample } from '../../shot/screens';

export default (() => [
  {
    title: '提示',
    content: '走丢的病历找回来啦，您的进度已经恢复。谢谢您的耐心，这是一点心意：',
    ItemList_ids: [1002, 2007, 9, 1001, 1003],
    ItemList_counts: [100, 2, 15, 5000, 30],
  },
]) satisfies Sample<'UI_Dialog'>;
