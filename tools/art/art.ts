/* The game's characters and props. Every drawing function returns an SVG string. */
export * from './drawings/chests';
export * from './drawings/dragon';
export * from './drawings/dragonHead';
export * from './drawings/effects';
export * from './drawings/nurse';
export * from './drawings/svg';
export * from './drawings/weapons';
