import { Component, Sprite, type Picture, type Props } from '@/engine';
import { EVENT_TYPE } from './EVENT_TYPE';
import { EventMgr } from './EventMgr';
import { getLocal, i18n_LoadImage } from './LocalizationManager';

/** Swaps an image with lettering for the current language's version. The prefab sets the Chinese one. */
export class I18nImage extends Component {
  /** The prefab waits for the current language's version too. */
  static pictures({ url }: Props<I18nImage>): readonly string[] {
    return getLocal() === 'zh' ? [] : [`${getLocal()}/${url}`];
  }

  /** The image's path in the other languages' bundles. */
  url = '';

  private _spriteF: Picture | null = null;

  override onLoad(): void {
    this._spriteF = this.getComponent(Sprite)?.picture ?? null;
    EventMgr.addEventListener(EVENT_TYPE.Refresh_I18n, this.i18n_LoadImage, this);
    this.i18n_LoadImage();
  }

  i18n_LoadImage(): void {
    void i18n_LoadImage(this.url, this.node, this._spriteF);
  }

  override onDestroy(): void {
    EventMgr.rmEventListener(EVENT_TYPE.Refresh_I18n, this.i18n_LoadImage, this);
  }
}
