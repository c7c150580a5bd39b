// `npm run build`: builds a static site in dist/.
import { bin, install, tool } from './install.mjs';

install();
tool('content', '--check');
bin('vite', ['build']);
