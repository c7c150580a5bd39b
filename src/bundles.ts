/*
 * Registers the bundles from `virtual:bundles` with the engine on import.
 */
import bundles from 'virtual:bundles';
import { addBundles } from '@/engine';

addBundles(bundles);
