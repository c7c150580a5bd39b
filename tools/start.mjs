// `npm start`: serves the game for development and prints its address.
import { bin, install, tool } from './install.mjs';

install();
tool('content');
bin('vite', process.argv.slice(2));
