import { Component, Sprite, type Picture } from '@/engine';
import { EVENT_TYPE } from './EVENT_TYPE';
import { EventMgr } from './EventMgr';
import { i18n_LoadImage } from './LocalizationManager';

/** A picture with words in it. The prefab gives its sprite the Chinese one; this follows the language. */
export class I18nImage extends Component {
  /** Its path in the bundles of the other languages. */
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
