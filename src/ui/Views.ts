/**
 * Maps each screen's key to its class, so that `open` checks the arguments of its `_show` and `getViewByName`
 * returns the right type. Each screen adds itself beside its class: `declare module '@/ui/Views' { interface
 * Views { UI_Setting: UI_Setting } }`
 */
export interface Views {}
