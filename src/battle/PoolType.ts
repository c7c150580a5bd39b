/**
 * The pools of battle items. Each is named after its prefab's root, because nodes are returned by their own
 * name.
 */
export const PoolType = {
  Item_Body: 'body',
  item_Hp: 'item_Hp',
  item_Hurt: 'item_hurt',
  item_Line: 'item_line',
  item_Line_Point: 'item_point',
  item_Trail: 'item_trail',
  item_Trail_lv: 'item_trail_lv',
  item_Box: 'item_box',
  item_jianshu: 'item_jianshu',
  itme_bodydie: 'item_bodydie',
} as const;
