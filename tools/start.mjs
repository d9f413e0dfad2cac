// Serves the app with live reload, and beside it the local shop platform.
import { spawn } from 'node:child_process';

import { listen } from '../platform/server.ts';

await listen(4100);
const shell = process.platform === 'win32';
const serve = spawn('ng', ['serve', ...process.argv.slice(2)], { stdio: 'inherit', shell });
serve.on('exit', (code) => process.exit(code ?? 0));
for (const signal of /** @type {const} */ (['SIGINT', 'SIGTERM'])) process.on(signal, () => serve.kill(signal));

console.log(`
The shop opens at http://localhost:4200 in a moment.
Sign in as dana@example.com, a regular, or as nina@example.com, who is new. The password of both is: garage
README.md names more accounts, for every way a sign-in can end.
`);
