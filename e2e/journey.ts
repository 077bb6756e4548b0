import assert from 'node:assert/strict';
import { mkdirSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import path from 'node:path';
import { after, test } from 'node:test';
import { setTimeout } from 'node:timers/promises';
import type { Browser, Locator, Page } from 'playwright-core';
import { type Backend, createBackend } from '../backend/server.ts';
import { launchBrowser } from '../scripts/browser.ts';
import { build } from '../scripts/build.ts';
import { openPhone, type Phone } from '../scripts/phone.ts';
import { filesOf, serve } from '../scripts/serve.ts';
import { root } from '../scripts/settings.ts';

// The whole check has built it already.
const application = process.env.BUILT_APPLICATION ?? build('web');

/** Waits until this scene stands in front. */
export const arriveAt = (page: Page, scene: string) =>
  page.waitForFunction((name) => (window as any).qorvan.navigation.currentScene() === name, scene);

/** A text that can be seen: of several, such as a page's and that of a message above it, the last. */
export const shown = (
  page: Pick<Page, 'getByText'>,
  text: string | RegExp,
  options?: { exact?: boolean },
) => page.getByText(text, options).filter({ visible: true }).last();

/**
 * Presses until something comes of it: a button takes a press that soon follows another for a double
 * tap, and how soon depends on the machine.
 */
export const pressUntil = async <T>(button: Locator, outcome: Promise<T>): Promise<T> => {
  let isOver = false;
  const over = outcome
    .catch(() => undefined)
    .then(() => {
      isOver = true;
    });
  while (!isOver) {
    // What comes of it may lie over the button.
    await button.click({ timeout: 5000 }).catch(() => undefined);
    await Promise.race([over, setTimeout(500)]);
  }
  return outcome;
};

// Where other programs run too, all of it takes many times as long; who waits for nothing loses nothing.
const patience = 120_000;
const openBrowser = async () => {
  const opened = await launchBrowser();
  return opened.on('context', (context) => context.setDefaultTimeout(patience));
};

let browser: Promise<Browser> | undefined;
after(async () => (await browser)?.close());

const timeToSee = 300;
let isPatient = false;
/**
 * Nobody presses what he has not seen yet: the application would take that for the second of two taps,
 * which was meant for the page before.
 */
const pressAsPeopleDo = (page: Page) => {
  if (isPatient) return;
  isPatient = true;
  const locators: Locator = Object.getPrototypeOf(page.locator('*'));
  const press = locators.click;
  locators.click = async function (this: Locator, options) {
    await press.call(this, { ...options, trial: true });
    await setTimeout(timeToSee);
    await press.call(this, options);
  };
};

/**
 * Somebody uses the built application, against a back end of his own. What the application throws
 * and what it asks for in vain fails the journey too.
 */
export const journey = (
  name: string,
  phone: Phone,
  walk: (page: Page, backend: Backend) => Promise<void>,
) =>
  test(name, { timeout: 10 * patience }, async () => {
    const backend = createBackend({ otherwise: filesOf(await application) });
    const server = await serve(backend.fetch, 0);
    const address = `http://localhost:${(server.address() as AddressInfo).port}`;
    browser ??= openBrowser();
    const page = await openPhone(await browser, address, phone);
    pressAsPeopleDo(page);
    const faults: string[] = [];
    page.on('pageerror', (error) => faults.push(`thrown: ${error.stack}`));
    page.on('response', (response) => {
      if (response.status() === 404) faults.push(`unknown: ${response.url()}`);
    });
    try {
      await page.goto(`${address}/app`);
      await walk(page, backend);
      assert.deepEqual(faults, []);
    } catch (error) {
      const picture = path.join(root, '.cache/journeys', `${name.replace(/\W+/g, '-')}.png`);
      mkdirSync(path.dirname(picture), { recursive: true });
      await page.screenshot({ path: picture });
      console.error(`"${name}" ended here: ${picture}`, ...faults);
      throw error;
    } finally {
      await page.context().close();
      server.close();
    }
  });
