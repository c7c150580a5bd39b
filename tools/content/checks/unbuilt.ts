/**
 * Assets of features that are not built yet. They are listed separately and don't fail the check.
 * Remove a feature's entry once it is complete.
 */
export const UNBUILT: Readonly<Record<string, RegExp>> = {};
