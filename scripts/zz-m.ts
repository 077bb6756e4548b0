import { readFileSync } from 'node:fs';
import { launchBrowser } from './browser.ts';
const [out, ...files] = process.argv.slice(2);
const b = await launchBrowser(); const p = await b.newPage({ viewport: { width: files.length * 490, height: 990 } });
await p.setContent(`<body style="margin:0;display:flex;gap:10px;background:red">${files.map((f) => `<img style="height:985px" src="data:image/png;base64,${readFileSync(f).toString('base64')}">`).join('')}`);
await p.screenshot({ path: out }); await b.close();
