import { hostPorts } from './host';
import { pagePorts } from './page';
import { screenPorts } from './screens';
import { tablePorts } from './tables';

/**
 * Typed slots for calls into a higher layer, or into a module that headless runs and the web release leave out.
 * The module that implements a slot fills it when it loads; until then the slot is null or does nothing.
 */
export const ports = { ...screenPorts, ...pagePorts, ...hostPorts, ...tablePorts };
