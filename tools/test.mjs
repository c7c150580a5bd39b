// `npm test`: runs every check that a change must pass.
import { bin, install, tool } from './install.mjs';

install();
bin('tsc', ['--noEmit']);
bin('oxlint', ['-c', 'oxlint.config.mjs']);
bin('oxfmt', ['--check', '.']);
tool('content', '--check');
bin('vitest', ['run']);
