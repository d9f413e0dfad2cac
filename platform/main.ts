import { listen } from './server.ts';

const port = Number(process.argv[2] ?? 4100);
await listen(port);
console.log(`The local shop platform runs at http://localhost:${port}`);
