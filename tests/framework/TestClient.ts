/*
 * Gives AbstractClient the smallest concrete form it needs in a test: its hooks are empty, apart
 * from the role factory and two that listen. Warnings and notices go into the same list, so a test
 * can also check their order.
 */
import { AbstractClient, type ServerNotice } from '@/framework/client/AbstractClient';
import { MainRole } from '@/framework/role/Role';

/** The smallest client that speaks binary messages. It notes what its hooks receive. */
export class TestClient extends AbstractClient {
  readonly heard: unknown[] = [];

  createRole(): MainRole {
    return new MainRole();
  }

  /**
   * Stored as text, while a notice is stored as the object received, so the two stay
   * distinguishable.
   */
  onServerWarn(code: string, message: string): void {
    this.heard.push(`${code}: ${message}`);
  }

  override onServerNotice(notice: ServerNotice): void {
    this.heard.push(notice);
  }

  protected async startup0(): Promise<void> {}
  protected shutdown0(): void {}
  protected timeUpdate0(): void {}
  protected onConnectionManagerOpen0(): void {}
  protected onConnectionManagerMessage0(): void {}
  protected onConnectionManagerError0(): void {}
  protected onConnectionManagerClose0(): void {}
}
