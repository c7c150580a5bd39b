/**
 * The class of each screen by its key, so that opening one takes the arguments of its `_show` and asking for one
 * gives its own class. A screen enters itself beside its class:
 * `declare module '@/ui/Views' { interface Views { UI_Setting: UI_Setting } }`
 */
export interface Views {}
