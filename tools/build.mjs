// `npm run build`: a static site in dist/ that any web server serves.
import { bin, install, tool } from './install.mjs';

install();
tool('content', '--check');
bin('vite', ['build']);
