/*
 * Supplies PointerWheel with one mode's tables, sounds and prefabs, and settles the special slot's
 * skill before the spin instead of at the landing. beginTurn draws the record, raises its level
 * with the wave and shows its icon; openSpecial later fires that same record. The icon on the
 * wheel and the shot therefore agree for the whole turn.
 */
import { Sprite } from '@/engine';
import { Excel } from '@/excel';
import { bindings } from '@/ui/BaseUIBindings';
import { Dealer } from '../icons/Dealer';
import { itemPath } from '../icons/iconTones';
import type { LunPanBulletData } from '../icons/LunPanBulletData';
import { controlRow, levelRows } from '../icons/tables';
import { drawOnFirstWheel } from './pointerDraws';
import { POINTER_PARTS, PointerWheel } from './PointerWheel';

export class BaGuaZhuanPanGame_UIBindings extends bindings({ ...POINTER_PARTS, skillIconSprite: Sprite }) {}

/** The first eight-slot wheel. It deals only bullets; its special slot holds a new skill in every turn. */
export class BaGuaZhuanPanGame extends PointerWheel<BaGuaZhuanPanGame_UIBindings> {
  readonly controlData = controlRow(Excel.zhibobagua_all);

  protected readonly chainRows = levelRows(Excel.zhibobagualevel_all);
  protected readonly dealer = new Dealer(Excel.zhibobaguabullet_all, Excel.zhibobaguabulletweight_all);
  protected readonly sounds = { shot: 'bg_atk', miss: 'sx_kong' };
  protected readonly spinSound = 'zp_zp1';
  protected readonly draw = drawOnFirstWheel;
  protected override readonly music = 'fhbgm';
  protected override readonly secondLookId = 6;
  protected override readonly canReplace = true;

  private pickSkillData!: LunPanBulletData;

  protected override beginTurn(): void {
    super.beginTurn();
    const { skillstartlevel, skillmaxlevel } = this.controlData;
    const skill = this.dealer.skill();
    // The level gains one for each full skillstartlevel waves, up to skillmaxlevel: with a step of
    // 5, a level 1 skill in wave 12 becomes 1 + 2 = 3.
    skill.level = Math.min(skill.level + Math.floor(this.boshuId / skillstartlevel), skillmaxlevel);
    this.pickSkillData = skill;
    this.auto_ui.skillIconSprite.path = itemPath(`icon_${skill.bulletId}`);
  }

  protected drawRecord(): LunPanBulletData {
    return this.dealer.basic(this.boshuId);
  }

  protected bulletPrefab(): string {
    return this.look === 0 ? 'bullet_3' : 'bullet_4';
  }

  /**
   * Fires at once, as the skill has been known since beginTurn. The record goes ahead of the
   * regular slots' bullets in the volley.
   */
  protected openSpecial(fire: (record: LunPanBulletData) => void): void {
    fire(this.pickSkillData);
  }
}
