// `npm test`: everything that must hold before a change may land.
import { bin, install, tool } from './install.mjs';

install();
bin('tsc', ['--noEmit']);
bin('oxlint', ['-c', 'oxlint.config.mjs']);
bin('oxfmt', ['--check', '.']);
tool('content', '--check');
bin('vitest', ['run']);
