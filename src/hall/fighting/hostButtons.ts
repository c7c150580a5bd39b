/* Side buttons that a mini-game host serves itself: its customer service and its game club. */
import { clock, Component, point, Size, view, type ComponentClass } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { hostApp } from '@/core/hostApp';
import { ports } from '@/core/ports';
import type { HostButton, HostTouch } from '@/core/ports/host';
import { UITools } from '@/ui/UITools';

const REPEAT_GUARD_MS = 500;
/** The host's code for an in-app conversation. */
const CONVERSATION_TYPE = 3;
/** Seconds until the column has laid its buttons out. */
const LAYOUT_DELAY = 0.1;

/** Live only while its node is shown and no screen lies over the hall. */
abstract class HostSideButton extends Component {
  override onEnable(): void {
    EventMgr.addEventListener(EVENT_TYPE.GameClubShow, this.setLive, this);
    this.setLive(true);
  }

  override onDisable(): void {
    EventMgr.rmEventListener(EVENT_TYPE.GameClubShow, this.setLive, this);
    this.setLive(false);
  }

  protected abstract setLive(isLive: boolean): void;
}

/** The host opens a conversation only from within its own touch notification, so the game's click can't be used. */
class CustomerServiceButton extends HostSideButton {
  private lastCallKeFuTime = -Infinity;

  protected override setLive(isLive: boolean): void {
    ports.miniGameHost?.offTouchEnd?.(this.touchBack);
    if (isLive) ports.miniGameHost?.onTouchEnd?.(this.touchBack);
  }

  private readonly touchBack = ({ changedTouches: [touch] }: HostTouch): void => {
    if (clock.monotonic() - this.lastCallKeFuTime < REPEAT_GUARD_MS) return;
    this.lastCallKeFuTime = clock.monotonic();
    const { x, y } = hostApp.coordinate(point(touch.screenX, touch.screenY), 2);
    if (!this.getComponent(Size)!.worldBounds.contains(point(x, view.height - y))) return;
    ports.miniGameHost?.openCustomerServiceConversation?.({ type: CONVERSATION_TYPE });
  };
}

/** Lays a transparent button of the host over the node. */
class GameClubButton extends HostSideButton {
  private _gameclub: HostButton | null = null;
  private isLive = false;

  override onLoad(): void {
    this.scheduleOnce(this._createGameClub, LAYOUT_DELAY);
  }

  override onDestroy(): void {
    this._gameclub?.destroy?.();
  }

  protected override setLive(isLive: boolean): void {
    this.isLive = isLive;
    if (isLive) this._gameclub?.show();
    else this._gameclub?.hide();
  }

  private _createGameClub(): void {
    const style = UITools.getWxStyleByNode(this.node);
    this._gameclub =
      ports.miniGameHost?.createGameClubButton?.({ type: 'text', text: '', style, icon: '' }) ?? null;
    this.setLive(this.isLive);
  }
}

/** The component for a row's `iconName`; null if the row is an ordinary one or the host lacks the feature. */
export function hostButtonFor(iconName: string): ComponentClass | null {
  const host = ports.miniGameHost?.name;
  if (iconName === 'kefu' && host === 'tt') return CustomerServiceButton;
  return iconName === 'youxiquan' && host === 'wx' ? GameClubButton : null;
}
