import '/work/main/scripts/settings.ts';
import { execFileSync } from 'node:child_process';
import { mkdirSync, writeFileSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { createBackend } from '/work/main/backend/server.ts';
import { openTrips } from '/work/main/backend/domains/trips.ts';
import { launchBrowser } from '/work/main/scripts/browser.ts';
import { openPhone, settle } from '/work/main/scripts/phone.ts';
import { filesOf, serve } from '/work/main/scripts/serve.ts';
import { environment, root } from '/work/main/scripts/settings.ts';
const args = process.argv.slice(2);
const folder = path.join(root, '.cache/tb');
if (args.includes('build')) {
  mkdirSync(folder, { recursive: true });
  const options: Record<string,string> = { platform: 'web', dev: 'false', minify: args.includes('min') ? 'true':'false', 'entry-file': 'bench/pages/zzlist.tsx', 'bundle-output': path.join(folder, 'page.js'), 'assets-dest': folder };
  const t = Date.now();
  execFileSync(process.execPath, [path.join(root, 'node_modules/expo/bin/cli'), 'export:embed', ...Object.entries(options).flatMap(([o, v]) => [`--${o}`, v])], { cwd: root, env: { ...environment, CI: '1' }, stdio: 'ignore' });
  console.log('built in', Date.now() - t);
  writeFileSync(path.join(folder, 'index.html'), `<!doctype html><meta name="viewport" content="width=device-width"><style>html,body,#root{height:100%;margin:0}#root{display:flex}body{overflow:hidden}</style><div id="root"></div><script src="/page.js" defer></script>`);
}
const scrollThrough = async (step: number) => {
  const all = [...document.querySelectorAll<HTMLElement>('div')];
  const list = all.reduce((a, b) => b.scrollHeight - b.clientHeight > a.scrollHeight - a.clientHeight ? b : a);
  const times: number[] = []; let blank = 0; let alive = 0;
  let before = performance.now();
  let rows = 0;
  while (list.scrollTop + list.clientHeight < list.scrollHeight - 1 && times.length < 600) {
    list.scrollTop += step;
    await new Promise(requestAnimationFrame);
    const now = performance.now();
    times.push(now - before);
    if (times.length % 10 === 0) {
      const r = list.getBoundingClientRect();
      for (const f of [0.2, 0.5, 0.8]) {
        const e = document.elementFromPoint(r.left + r.width / 2, r.top + r.height * f);
        rows++;
        if (!e || e === list || e === list.firstElementChild || (e.parentElement === list.firstElementChild && !e.textContent)) blank++;
      }
    }
    before = performance.now();
  }
  times.sort((a, b) => a - b);
  const q = (p: number) => Math.round(times[Math.floor(times.length * p)]);
  return { frames: times.length, over50: +(times.filter((t) => t > 50).length / times.length * 100).toFixed(1), over34: +(times.filter((t) => t > 34).length / times.length * 100).toFixed(1), p50: q(.5), p90: q(.9), p99: q(.99), max: Math.round(times.at(-1)!), blank: +(blank / rows * 100).toFixed(1), nodes: document.querySelectorAll('*').length, height: list.scrollHeight };
};
const browser = await launchBrowser();
const backend = createBackend({ otherwise: filesOf(folder) });
backend.answer('POST appApi/ownerTripListAsTruckDetail', ({ world }: any) => openTrips(world));
const server = await serve(backend.fetch, 0);
const page = await openPhone(browser, `http://localhost:${(server.address() as any).port}`, { as: '01700000001' });
page.on('pageerror', (e) => console.log('thrown', e));
page.on('console', (m) => m.type() === 'error' && console.log(m.text()));
const cdp = await page.context().newCDPSession(page);
await page.goto(`http://localhost:${(server.address() as any).port}/app`);
await settle(page, 3000);
await page.screenshot({ path: '/tmp/list.png' });
await cdp.send('Performance.setTimeDomain' as any, { timeDomain: 'threadTicks' }); await cdp.send('Performance.enable');
const metrics = async () => Object.fromEntries((await cdp.send('Performance.getMetrics')).metrics.map((m) => [m.name, m.value]));
await cdp.send('Emulation.setCPUThrottlingRate', { rate: 4 });
if (args.includes('profile')) { await cdp.send('Profiler.enable'); await cdp.send('Profiler.setSamplingInterval', { interval: 500 }); await cdp.send('Profiler.start'); }
const traceOn = args.includes('trace'); if (traceOn) await browser.startTracing(page, { categories: ['devtools.timeline', 'blink', 'cc', 'toplevel'] });
for (const step of args.includes('steps') ? [30, 60, 90, 120] : [120]) {
  const a: any = await metrics(); const r = await page.evaluate(scrollThrough, step); const b: any = await metrics();
  const d = (k: string) => Math.round((b[k] - a[k]) * 1000 / r.frames * 10) / 10;
  console.log(step, JSON.stringify(r), 'cpu ms/frame: script', d('ScriptDuration'), 'layout', d('LayoutDuration'), 'style', d('RecalcStyleDuration'), 'task', d('TaskDuration'));
  await page.evaluate(() => { for (const d of document.querySelectorAll('div')) if (d.scrollTop) d.scrollTop = 0; });
  await page.waitForTimeout(500);
}
if (traceOn) {
  const events = JSON.parse((await browser.stopTracing()).toString()).traceEvents;
  const names = new Map(events.filter((e: any) => e.name === 'thread_name').map((e: any) => [`${e.pid}/${e.tid}`, e.args.name]));
  const sum = new Map<string, [number, number, number]>();
  for (const e of events) if (e.ph === 'X' && names.get(`${e.pid}/${e.tid}`) === 'CrRendererMain') { const x = sum.get(e.name) ?? [0, 0, 0]; x[0] += e.dur / 1000; x[1]++; x[2] += (e.tdur ?? 0) / 1000; sum.set(e.name, x); }
  console.log([...sum].sort((a, b) => b[1][0] - a[1][0]).slice(0, 40).map(([k, v]) => `${v[0].toFixed(0)} ms wall, ${v[2].toFixed(0)} cpu, ${v[1]} times ${k}`).join('\n'));
}
if (args.includes('profile')) {
  const { profile } = await cdp.send('Profiler.stop');
  const self = new Map<string, number>(); const dt = profile.timeDeltas!; const by = new Map(profile.nodes.map((n) => [n.id, n]));
  const parent = new Map<number, number>(); for (const n of profile.nodes) for (const c of n.children ?? []) parent.set(c, n.id);
  const total = new Map<string, number>();
  profile.samples!.forEach((id, i) => { const n = by.get(id)!; const k = `${n.callFrame.functionName || '(anon)'}:${n.callFrame.lineNumber}`; self.set(k, (self.get(k) ?? 0) + dt[i]);
    const seen = new Set<string>(); for (let c: number | undefined = id; c !== undefined; c = parent.get(c)) { const m = by.get(c)!; const kk = `${m.callFrame.functionName || '(anon)'}:${m.callFrame.lineNumber}`; if (!seen.has(kk)) { seen.add(kk); total.set(kk, (total.get(kk) ?? 0) + dt[i]); } } });
  const sum = [...self.values()].reduce((a, b) => a + b);
  const callers = new Map<string, number>();
  profile.samples!.forEach((id, i) => { const chain: string[] = []; for (let c: number | undefined = id; c !== undefined; c = parent.get(c)) chain.push(by.get(c)!.callFrame.functionName || '(anon)'); const at = chain.findIndex((x) => /^getRect|^get y|offsetHeight/.test(x)); if (at >= 0) { const k = chain.slice(at, at + 7).join(' < '); callers.set(k, (callers.get(k) ?? 0) + dt[i]); } });
  console.log([...callers].sort((a, b) => b[1] - a[1]).slice(0, 8).map(([k, v]) => `${(v / 1000).toFixed(0)} ms ${k}`).join('\n'));
  const top = (m: Map<string, number>, n: number) => [...m].sort((a, b) => b[1] - a[1]).slice(0, n).map(([k, v]) => `${(v / sum * 100).toFixed(1)}% ${k}`).join('\n');
  console.log('SELF\n' + top(self, 45)); console.log('TOTAL\n' + top(total, 90));
}
await browser.close(); server.close();
