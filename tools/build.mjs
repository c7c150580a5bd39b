// `npm run build`: a static site in dist/ that any web server serves.
import { bin, install } from './install.mjs';

install();
bin('vite', ['build']);
