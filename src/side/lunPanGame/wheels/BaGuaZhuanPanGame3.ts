/*
 * Overrides nothing but fields, which the inherited methods read through `this`, so a change to
 * the parent's turn, prize or rage logic applies here too.
 */
import { Excel } from '@/excel';
import { Dealer } from '../icons/Dealer';
import { controlRow, levelRows } from '../icons/tables';
import { BaGuaZhuanPanGame2 } from './BaGuaZhuanPanGame2';

/** The third eight-slot wheel: the second one's rules with its own tables, shots and sounds. */
export class BaGuaZhuanPanGame3 extends BaGuaZhuanPanGame2 {
  override readonly controlData = controlRow(Excel.zhibobagua3_all);

  protected override readonly chainRows = levelRows(Excel.zhibobagualevel3_all);
  protected override readonly dealer = new Dealer(
    Excel.zhibobaguabullet3_all,
    Excel.zhibobaguabulletweight3_all,
  );
  protected override readonly spinSound = 'zp_zp1';
  protected override readonly biteSounds = ['atk_shouji', 'atk_shouji', 'atk_shouji'];
  /**
   * Also the stem of the heavy shots' names: a factor of 6 gives bullet_3_3_6.
   */
  protected override readonly shotPrefab = 'bullet_3_3';
  protected override readonly music = 'bgm3';
}
