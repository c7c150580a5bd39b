// `npm test`: runs every check that a change must pass.
import { bin, install, run, tool } from './install.mjs';

install();
bin('tsc', ['--noEmit']);
run('npm', ['run', '--silent', 'lint']);
bin('oxfmt', ['--check', '.']);
tool('content', '--check');
bin('vitest', ['run']);
