/** The kinds of red points in the hall. */
export enum RedPointType {
  /** The free diamond pack of today's daily deals has not been taken */
  freeDiamond = 1,
  /** The free gold of today's gold shop has not been taken */
  freeGold = 2,
  /** An unlocked weapon slot is empty, or some unlocked weapon's next level can be paid */
  upEquip = 3,
  /** A task point box or a finished daily task can be claimed */
  taskViewFinish = 4,
  /** Today's sign-in has not been done */
  signin = 5,
  /** Role attribute 1 can be raised now */
  canUpPlayerAtt1 = 6,
  /** Role attribute 2 can be raised now */
  canUpPlayerAtt2 = 7,
  /** Role attribute 3 can be raised now */
  canUpPlayerAtt3 = 8,
  /** A notice has not been read */
  newgonggao = 9,
  /** A battle-pass reward can be claimed */
  zhanLing = 10,
  /** A growth-fund reward can be claimed */
  jiJin = 11,
  /** A month card's daily reward can be claimed today */
  yueKa = 12,
}
