/** The build ends every script with this text, so that the page can tell a whole copy from a damaged one. */
export const SCRIPT_END = '/*end*/';
