// `npm start`: serves the game for development and prints its address.
import { bin, install } from './install.mjs';

install();
bin('vite', process.argv.slice(2));
