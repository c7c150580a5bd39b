import { Animation, Button, Label, Layout, Node, ProgressBar, Skeleton, Sprite } from '@/engine';
import { bindings } from '@/ui/BaseUIBindings';
import { Countdown } from '../Countdown';

export class Module_Fighting_UIBindings extends bindings({
  // The carousel
  sceneNode: Node,
  mapNode: Node,
  playerView1: Node,
  eyeShadow: Node,
  chongziSpine: Skeleton,
  shengboSpine: Skeleton,
  playerSpine: Skeleton,
  player_animation: Animation,
  suoNode: Node,
  leftBtn: Button,
  rightBtn: Button,
  leftBoxBtn: Button,
  rightBoxBtn: Button,

  // The chapter's panel. "nanDu" is the difficulty, "saoDang" the sweep.
  chapterLabel: Label,
  needPowerLabel: Label,
  lockNote: Node,
  nursePlace: Node,
  unlockLabel: Label,
  nanDuBtn: Button,
  nanDuLabel: Label,
  nanDuSprite: Sprite,
  nanDuRedPoint: Node,
  startNode: Node,
  startBtn: Button,
  powerLabel1: Label,
  saoDangBtn: Button,
  saoDangTiLi: Node,
  saoDangVideo: Node,
  saoDangCountLabel: Label,
  powerLabel2: Label,

  // The chapter's boxes
  chapterProgress: ProgressBar,
  chapterProgressLabel: Label,
  boxBtn1: Button,
  boxBtn2: Button,
  boxBtn3: Button,
  boxReward: Node,
  boxRewardTip: Node,
  boxRewardFather: Layout,
  closeRewardBtn: Button,

  // The idle boxes
  guaJiBoxBtn: Button,
  boxCountBadge: Node,
  boxCountLabel: Label,
  boxTimeLabel: Countdown,

  // The side columns
  leftCBLNode: Node,
  rightCBLNode: Node,
  leftArrowBtn: Button,
  rightArrowBtn: Button,
  gmBtn: Button,
}) {}
