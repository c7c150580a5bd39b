import { registerClasses, type ComponentClass } from '@/engine';

export { prepareWeapons, suppliesOf } from './prepare';

/** Registers every weapon under its class name, which the column `skilllogic` of "dragonskill" refers to. */
const modules = import.meta.glob<Record<string, ComponentClass>>('./Skill*.ts', { eager: true });
for (const module of Object.values(modules)) registerClasses(module);
