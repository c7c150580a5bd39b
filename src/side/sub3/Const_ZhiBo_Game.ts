/*
 * The constants of the marble battle under the names of its hub version. The game itself never uses these names; they are
 * for a host or a tool that does.
 */
export {
  abnormalTypeFuBenGui as abnormalTypeZhiBo,
  BuffTypeFuBenGui as BuffTypeZhiBo,
  EffectTypeFuBenGui as EffectTypeZhiBo,
  GameResultTypeFuBenGui as GameResultTypeZhiBo,
  GameStatusFuBenGui as GameStatusZhiBo,
  HurtTypeFuBenGui as HurtTypeZhiBo,
  playerSkill,
  PoolTypeFuBenGui as PoolTypeZhiBo,
} from '@/side/rerizerurid/Const_FuBenGui_Game';
