import { findPicture, instantiate, type Prefab } from '@/engine';
import { DOWNLOAD_FAILED, Downloads, type DownloadPrompt, type PromptState } from '@/core/Downloads';
import { newBlock } from './blocks';
import { layer, LAYERS } from './layers';
import { UI_Dialog } from './UI_Dialog';

export const RETRY_DIALOG = { title: '加载失败', confirmLabel: '重试' } as const;

/**
 * The retry dialog for failed downloads. It bypasses `UIManager`, whose queue may be waiting for the very download
 * that failed, and sits in the top layer so that the loading overlay can't cover it.
 */
export class RetryPrompt implements DownloadPrompt {
  private dialog: UI_Dialog | null = null;

  constructor(private readonly prefab: Prefab) {
    // Keeps the dialog's atlas page in memory: when it is needed, it can't be downloaded.
    findPicture('resources/ui/panel')?.addRef();
  }

  show({ canCancel, isRetrying }: PromptState): void {
    const { btn_cancel, btn_confirm } = (this.dialog ??= this.create()).auto_ui;
    btn_cancel.node.active = canCancel;
    btn_confirm.interactable = !isRetrying;
  }

  hide(): void {
    this.dialog?.node.destroy();
    this.dialog = null;
  }

  private create(): UI_Dialog {
    const node = layer(LAYERS.tips).addChild(instantiate(this.prefab));
    node.addChild(newBlock('retry_block', { dim: true }), 0);
    const dialog = node.getComponent(UI_Dialog)!;
    const ui = dialog.auto_ui;
    ui.addClickListener(
      (button) => (button === ui.btn_confirm ? void Downloads.retry() : Downloads.cancel()),
      dialog,
    );
    void dialog._show({ ...RETRY_DIALOG, content: DOWNLOAD_FAILED });
    return dialog;
  }
}
