/*
 * Makes the game's server fail in chosen ways and checks that the player still gets into the first
 * battle. Each visit sets site.fault, which pairs a pattern of file names with the function that
 * answers them, and then opens a new page; null repairs the server. Depending on the fault, the
 * way out is a reload, a silent retry or the player's tap on 'Try again'. The tests share one
 * site, so a fault stays in force until it is cleared or the next visit replaces it.
 */
import type { ServerResponse } from 'node:http';
import { afterAll, beforeAll, describe, expect, onTestFinished, test } from 'vitest';
import { BrowserHost } from '../../tools/browser';
import { builtSite, type BuiltSite } from '../../tools/builtSite';
import { Player } from './game';
import { cantBrowse } from './limits';
import { SITES } from './sites';

const BATTLE = 'game_UI_Game';
/** As hosts send it for a whole folder, errors included. */
const FOR_EVER = { 'Cache-Control': 'max-age=31536000, immutable' };

type Respond = (response: ServerResponse, file: Buffer) => void;

/**
 * The response ends properly, so the browser takes the half for a complete file and may keep it in
 * its cache.
 */
const half: Respond = (response, file) =>
  response
    .writeHead(200, { ...FOR_EVER, 'Content-Type': 'text/javascript' })
    .end(file.subarray(0, file.length / 2));
const page: Respond = (response) =>
  response.writeHead(200, { ...FOR_EVER, 'Content-Type': 'text/html' }).end('<!doctype html>');
const error: Respond = (response) => response.writeHead(404).end();

/** Breaks the connections of all files that arrive at the same time. */
function oneAtATime(): Respond {
  let requests = 0;
  let running = 0;
  return async (response, file) => {
    const number = ++requests;
    // Read before the increment, so it is false for the first of a group. That one is caught after
    // the pause: if A is request 1 and B arrives within its 300 ms, A finds 2 > 1 and breaks off,
    // and B does so because it had company. A file that travels alone arrives whole.
    const hasCompany = running++ > 0;
    // Announces the full length, so that the browser can tell a broken connection from a finished
    // file.
    response.writeHead(200, {
      ...FOR_EVER,
      'Content-Type': 'text/javascript',
      'Content-Length': file.length,
    });
    response.write(file.subarray(0, file.length / 2));
    await new Promise((resolve) => setTimeout(resolve, 300));
    running--;
    if (hasCompany || requests > number) response.destroy();
    else response.end(file.subarray(file.length / 2));
  };
}

/** Breaks the connection after each 60 kB. Browsers request the rest of an image. */
const inParts: Respond = (response, file) => {
  // The last byte of a range is inclusive, hence the + 1: bytes=0-99 gives an end of 100. Without
  // a last byte the range runs to the end of the file, and without the header it covers the whole
  // file.
  const range = /^bytes=(\d+)-(\d*)$/.exec(response.req.headers.range ?? '');
  const start = Number(range?.[1] ?? 0);
  const end = range?.[2] ? Number(range[2]) + 1 : file.length;
  response.writeHead(range ? 206 : 200, {
    'Content-Type': 'image/webp',
    'Content-Length': end - start,
    'Accept-Ranges': 'bytes',
    ETag: `"${file.length}"`,
    ...(range && { 'Content-Range': `bytes ${start}-${end - 1}/${file.length}` }),
  });
  // An image of 150,000 bytes takes three requests, for 60,000, 60,000 and 30,000 bytes. Only the
  // part that reaches the end closes the response normally.
  const part = file.subarray(start, Math.min(end, start + 60_000));
  if (start + part.length === end) response.end(part);
  else response.write(part, () => setTimeout(() => response.destroy(), 50));
};

/** Sends the browser to another site once, as a Wi-Fi network does before the login. */
function redirectedOnce(): Respond {
  // The redirect may be cached for a year, so asking for the same address again can lead to the
  // dead login page although the server would now send the file.
  let isLoggedIn = false;
  return (response, file) => {
    if (isLoggedIn) response.writeHead(200, { 'Content-Type': 'image/webp' }).end(file);
    else response.writeHead(301, { ...FOR_EVER, Location: 'http://127.0.0.1:1/login' }).end();
    isLoggedIn = true;
  };
}

describe.skipIf(cantBrowse)('a server that has failed', () => {
  let site: BuiltSite;
  let host: BrowserHost;

  beforeAll(async () => {
    site = await builtSite(SITES.game);
    // The host is started with this site, so that the tests keep a hold on it and can change its
    // fault.
    host = await BrowserHost.start(async () => site);
  });
  afterAll(() => host?.close());

  async function visit(files: RegExp, respond: Respond): Promise<Player> {
    // Set before the page opens, so that already its first requests meet the fault.
    site.fault = { files, respond };
    const opened = await host.open('', {
      width: 300,
      height: 560,
      // Runs before the page's own scripts. The language has to be English, because the tests look
      // for the label 'Try again'.
      prepare: (fresh) => fresh.addInitScript(() => localStorage.setItem('local_key', 'en')),
    });
    onTestFinished(() => opened.page.close());
    return new Player(opened.page, opened.errors);
  }

  // A failure shows in one of two places: in the game's own question if its code got that far, or
  // else on the splash screen.
  const failure = ({ page: game }: Player) =>
    game.waitForFunction(
      () => window.hook?.find('Try again') || document.querySelector('#splash.failed') !== null,
    );

  test.each([
    ['half of the entry script', /index-.*\.js/, half],
    ['a page instead of a script that is imported', /game-.*\.js/, page],
    ['an error instead of an image of the loading screen', /launch-.*\.webp/, error],
    ["an error instead of the first level's path", /level1-.*\.json/, error],
  ])('and sent %s starts the game after one reload', async (_, files, respond) => {
    const player = await visit(files, respond);
    await failure(player);
    site.fault = null;
    await player.page.reload();
    await player.arriveAt(BATTLE);
  });

  test.each([
    ['breaks off scripts that arrive side by side', /(index|engine)-.*\.js/, oneAtATime()],
    ['breaks off large images again and again', /launch-.*\.webp/, inParts],
    ['redirected an image for ever', /launch-.*\.webp/, redirectedOnce()],
  ])('and %s starts the game without asking', async (_, files, respond) => {
    const player = await visit(files, respond);
    await player.arriveAt(BATTLE);
  });

  test('and never sends a script has the player asked, who then gets the game', async () => {
    // The empty function never answers, so the request stays open without an error.
    const player = await visit(/game-.*\.js/, () => {});
    await player.see('lab_progress');
    await player.skip(15);
    await player.see('Try again');
    site.fault = null;
    await player.skip(1);
    await player.tap('Try again');
    // Isn't waited for: another attempt fails, and the page reloads itself.
    await player.page.evaluate(() => void window.hook!.skip(15));
    await player.arriveAt(BATTLE);
  });

  test('and sends a script very slowly is waited for', async () => {
    const PIECES = 60;
    const player = await visit(/game-.*\.js/, async (response, file) => {
      response.writeHead(200, { 'Content-Type': 'text/javascript' });
      for (let i = 0; i < PIECES; i++) {
        // Piece i begins exactly where piece i - 1 ended, so no byte is lost or sent twice even if
        // the length isn't divisible by 60. At 200 ms each, the pieces take about 12 seconds.
        response.write(file.subarray((i * file.length) / PIECES, ((i + 1) * file.length) / PIECES));
        await new Promise((resolve) => setTimeout(resolve, 200));
      }
      response.end();
    });
    await player.see('lab_progress');
    const asked = player.page.waitForFunction(() => window.hook?.find('Try again')).then(() => 'asked');
    const skipping = player.skip(60).then(() => player.arriveAt(BATTLE));
    // The race gives 'asked' if the question appears before the battle does, which fails the test.
    expect(await Promise.race([asked, skipping])).toBeUndefined();
  });
});
