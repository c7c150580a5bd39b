import { registerClasses, type ComponentClass } from '@/engine';

export { prepareWeapons, suppliesOf } from './prepare';

/** Every weapon here is known by the name of its class: the column `skilllogic` of "dragonskill" asks for it. */
const modules = import.meta.glob<Record<string, ComponentClass>>('./Skill*.ts', { eager: true });
for (const module of Object.values(modules)) registerClasses(module);
