/*
 * Shows one weapon's details and turns taps into level-ups or changes of equipment. `_show` keeps
 * the arguments and fills in what depends on the weapon alone; StartSet fills in what depends on
 * its level or on the loadout, and runs again after each level gained. Paid levels and the guide's
 * free one meet in showLevelUp. Unequipping and choosing a slot by dragging are left to the
 * listeners of the hall events, after which the view closes.
 */
import { Button, Label, Node, ProgressBar, ScrollView, Size, Skeleton, Sprite, type Prefab } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { composed } from '@/core/LocalizationManager';
import { User } from '@/core/User';
import { Excel } from '@/excel';
import { BagEquipShowData } from '@/save/Const_Hall';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { AudioMgr } from '@/ui/AudioMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { TipMgr } from '@/ui/TipMgr';
import { qualityInk, TONES } from '@/ui/tones';
import { UIView } from '@/ui/UIView';
import { playOnce, showGain, showValue } from '../effects';
import { pointAt } from '../pointAt';
import { fillRows, popInRows } from '../rows';
import { showShards } from '../shardBar';
import { AFFIX_HEIGHT, AffixRow } from './AffixRow';
import { canUnequip, equip, isSpare } from './loadout';
import { unlockHints } from './unlockHints';
import {
  canLevelUp,
  canTakeFreeLevel,
  combatValues,
  isOwned,
  levelAffixes,
  levelUp,
  shardProgress,
  takeFreeLevel,
  type Weapon,
} from './weaponLevels';

declare module '@/ui/Views' {
  interface Views {
    UI_EquipInfo: UI_EquipInfo;
  }
}

export interface EquipInfoArgs {
  /**
   * `weaponId` picks the weapon. `justLook` hides the action buttons and skips the guide.
   */
  readonly openData: BagEquipShowData;
  /** Runs after each level-up. */
  readonly upLevelReset?: () => void;
  /** Runs when the close button is tapped. */
  readonly clickCallBack?: () => void;
}

export class UI_EquipInfo_UIBindings extends bindings({
  ribbon: Sprite,
  nameLabel: Label,
  closeBtn: Button,
  decLabel: Label,
  values: Node,
  shuXingValue1: Label,
  damageGain: Label,
  shuXingValue2: Label,
  shuXingValue3: Label,
  currLevelLabel: Label,
  nextLevelLabel: Label,
  unLockLabel: Label,
  buttons: Node,
  upLevelBtn: Button,
  upLevelLabel: Label,
  useBtn: Button,
  clearBtn: Button,
  qualitySprite: Sprite,
  iconSprite: Sprite,
  levelLabel: Label,
  expProgress: ProgressBar,
  shardIcon: Sprite,
  suiPianCountLabel: Label,
  affixList: ScrollView,
  citiaoFather: Node,
  upLevelAni: Skeleton,
}) {}

const GUIDE_DELAY = 0.5;
const GUIDE_TEXT = '武器升级会增加基础属性，达到特定等级会解锁新的技能';
const GUIDE_TEXT_Y = -60;
/** The half row shows that the list goes on. */
const AFFIXES_IN_VIEW = 3.5;
/**
 * For users on the white list; everyone else gains one level per click.
 */
const TESTER_LEVELS_PER_CLICK = 10;
const SHORTAGE =
  '<outline color=#000000 width = 3 >材料不足，<color=#8df94d >通关关卡</color>或在<color=#8df94d >商店</color>获取材料</outline >';

/** A weapon's details, where the player levels it up, equips it and unequips it. */
export class UI_EquipInfo extends UIView<UI_EquipInfo_UIBindings> {
  declare readonly citiaoItem: Prefab;
  private args: EquipInfoArgs = { openData: new BagEquipShowData() };

  private get weapon(): Weapon {
    // Looked up afresh on each access, so `args` must hold an id that the table knows.
    return Excel.dragonskill(this.args.openData.weaponId)!;
  }

  override _show(args: EquipInfoArgs): void {
    // Has to be first, since `weapon` reads its id from here.
    this.args = args;
    const ui = this.auto_ui;
    const { id, quality, skillname, skilldesc } = this.weapon;
    ui.ribbon.path = `home/res/title/banner_${quality}`;
    ui.qualitySprite.path = `common/res/prop/propQuality_${quality}`;
    ui.shardIcon.path = `common/res/icon/shard_${quality}`;
    ui.iconSprite.path = `common/res/prop/wuqi_${id}`;
    ui.nameLabel.string = skillname;
    ui.nameLabel.outline = ui.levelLabel.outline = qualityInk(quality);
    ui.decLabel.string = skilldesc;
    ui.unLockLabel.node.active = !isOwned(id);
    ui.unLockLabel.say(unlockHints(this.weapon).details);
    // Creates the affix rows, so it must run before popInRows collects them.
    this.StartSet();
    popInRows([...ui.values.children, ...ui.citiaoFather.children]);
    if (!args.openData.justLook) this.scheduleOnce(this.showGuide, GUIDE_DELAY);
  }

  override _clickListener(button: Button): void {
    const ui = this.auto_ui;
    const { id } = this.weapon;
    switch (button) {
      case ui.upLevelBtn:
        // Each pass pays and checks separately. If a tester reaches the maximum after 4 levels,
        // the other 6 passes change nothing and only ask for the toast.
        for (let i = 0; i < (User.whiteList ? TESTER_LEVELS_PER_CLICK : 1); i++) this.ClickUpLevel();
        // Returns instead of breaking, which keeps the view open for further levels.
        return;
      case ui.clearBtn:
        EventMgr.dispatchEvent(EVENT_TYPE.HallBagRemoveId, id);
        break;
      case ui.useBtn:
        // `equip` takes the first empty slot: with slots [3, 0, -1] the weapon goes into slot 1.
        // With [3, 5, -1] there is none, so the player picks a slot by dragging.
        if (equip(id)) EventMgr.dispatchEvent(EVENT_TYPE.HallResetBag);
        else EventMgr.dispatchEvent(EVENT_TYPE.HallBagShowDrag, id);
        break;
      default:
        this.args.clickCallBack?.();
    }
    this._close();
  }

  private StartSet(): void {
    const ui = this.auto_ui;
    const { id } = this.weapon;
    // Saved levels count from 0 and shown ones from 1: a saved 4 reads Lv.5, with Lv.6 as the
    // next.
    const level = PlayerDataMgr.GetEquipDataById(id).level + 1;
    // Null at the maximum level, which turns the three level labels to MAX and hides the shard
    // count and the level-up button.
    const shards = shardProgress(id);
    ui.levelLabel.say(shards ? composed('Lv.{1}', [level]) : 'MAX');
    ui.currLevelLabel.say(shards ? composed('Lv.{1}', [level]) : 'MAX');
    ui.nextLevelLabel.say(shards ? composed('Lv.{1}', [level + 1]) : 'MAX');
    showShards(ui.expProgress, ui.suiPianCountLabel, shards, ' / ');
    ui.suiPianCountLabel.node.active = shards !== null;

    const { damage, cooldown, range } = combatValues(this.weapon);
    // Keep this a bare number, because showLevelUp reads it back from the label to work out the
    // gain.
    showValue(ui.shuXingValue1, String(damage));
    // Rounded to one decimal that is always shown: 1.26 becomes 1.3s and 2 becomes 2.0s.
    ui.shuXingValue2.string = `${(Math.round(cooldown * 10) / 10).toFixed(1)}s`;
    ui.shuXingValue3.string = range === null ? '近' : String(range);

    this.ShowCiTiao(level);

    ui.buttons.active = isOwned(id) && !this.args.openData.justLook;
    ui.upLevelBtn.node.active = shards !== null;
    // A spare weapon is in no slot, so this button and `clearBtn` never show together. An equipped
    // weapon that can't be taken off shows neither.
    ui.useBtn.node.active = isSpare(id);
    ui.clearBtn.node.active = PlayerDataMgr.HallGetEquipIsDressUp(id) && canUnequip(id);
    this.lightUpLevelBtn(canLevelUp(id));
  }

  /** A long list is scrolled so that the next affix to unlock is in view, below the last ones unlocked. */
  private ShowCiTiao(level: number): void {
    const { affixList, citiaoFather } = this.auto_ui;
    const affixes = levelAffixes(this.weapon.id);
    fillRows(citiaoFather, this.citiaoItem, affixes, (row, affix) => row.getComponent(AffixRow)!.show(affix));
    affixList.node.active = affixes.length > 0;
    // Two affixes make a list two rows high; four or more stop at 3.5 rows.
    affixList.getComponent(Size)!.height = AFFIX_HEIGHT * Math.min(affixes.length, AFFIXES_IN_VIEW);
    const unlocked = affixes.filter(({ jiesuo }) => jiesuo <= level).length;
    // With 5 unlocked the list moves down 3 rows: the fourth and fifth affixes stay on top and the
    // sixth, the next to unlock, follows. Up to 2 unlocked, it stays at the top.
    affixList.offset = { x: 0, y: AFFIX_HEIGHT * Math.max(0, unlocked - 2) };
  }

  /** The greyed button still takes clicks, to explain where shards come from. */
  private lightUpLevelBtn(isLit: boolean): void {
    const tone = isLit ? 'leaf' : 'off';
    this.auto_ui.upLevelBtn.getComponent(Sprite)!.path = `common/ui/button_${tone}`;
    this.auto_ui.upLevelLabel.outline = TONES[tone][3];
  }

  private ClickUpLevel(): void {
    // `levelUp` takes the shards itself, so the greyed button needs no check of its own here.
    switch (levelUp(this.weapon.id)) {
      case 'capped':
        return TipMgr.showToast('已达到满级');
      case 'unaffordable':
        return TipMgr.showToast(SHORTAGE, true);
      case 'upgraded':
        return this.showLevelUp();
    }
  }

  private showLevelUp(): void {
    const { shuXingValue1, damageGain } = this.auto_ui;
    // Read before StartSet overwrites the label: 120 followed by 135 shows +15. This relies on
    // showValue having set the final text by the time StartSet returns.
    const before = Number(shuXingValue1.string);
    this.StartSet();
    showGain(damageGain, `+${Number(shuXingValue1.string) - before}`);
    playOnce(this.auto_ui.upLevelAni);
    AudioMgr.playEffect('level_up');
    this.args.upLevelReset?.();
  }

  private showGuide(): void {
    const { id } = this.weapon;
    if (!canTakeFreeLevel(id)) return;
    // StartSet greys the button when shards are short, but the free level costs none.
    this.lightUpLevelBtn(true);
    const takeGift = () => {
      // The gift is taken even if the view has been closed; `isValid` guards only the display. A
      // repeated call gets false, since the first one ended the guide.
      if (takeFreeLevel(id) && this.isValid) this.showLevelUp();
    };
    pointAt(this.auto_ui.upLevelBtn.node, takeGift, GUIDE_TEXT, GUIDE_TEXT_Y);
  }
}
