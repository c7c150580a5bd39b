import { ContextHelper, ValueContext } from '../base/ValueContext';
import type { AbstractClient } from './AbstractClient';
import type { AbstractClientModule } from './AbstractClientModule';

/** Passed to a module's lifecycle hooks. Its values are the client's start-up properties. */
export class ClientModuleContext extends ValueContext {
  constructor(private readonly client: AbstractClient) {
    super(ContextHelper.background(), client.props);
  }

  getClient(): AbstractClient {
    return this.client;
  }

  getModule<M extends AbstractClientModule>(name: string): M | undefined {
    return this.client.getModule<M>(name);
  }
}
