/* The arguments with which the hall opens the offer screens. A screen's own class replaces its line. */
import type { UIView } from '@/ui/UIView';

declare module '@/ui/Views' {
  interface Views {
    UI_ShouChongGift: UIView & { _show(args?: { closeCallBack?: () => void }): void };
    UI_YueKaView: UIView & { _show(args?: { isFeed?: boolean }): void };
  }
}
