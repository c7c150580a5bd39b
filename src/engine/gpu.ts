/** The limits of the graphics device, for diagnostics. Zero until the renderer has started, and in Node. */
export const gpu = { maxTextureSize: 0, maxTextureUnits: 0 };
