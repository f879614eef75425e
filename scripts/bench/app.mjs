import { spawn } from "node:child_process";
import { resolve } from "node:path";
import { chromium } from "playwright";
import { findChromium } from "../chromium.mjs";

/** @typedef {ReturnType<typeof createApp>} App A build under measurement: its sandbox and its pages. */

function readOrigin(server) {
  return new Promise((onReady, onFailure) => {
    server.stdout.on("data", (chunk) => {
      const origin = String(chunk).match(/http:\/\/localhost:\d+/)?.[0];
      if (origin) onReady(origin);
    });
    server.on("exit", (code) => onFailure(new Error(`The server exited with code ${code}. Has it been built?`)));
  });
}

/** Passed to a figure's `slowDown`, in the page. It uses up CPU time, which is what the figures measure. */
function block(milliseconds) {
  let last = performance.now();
  for (let spent = 0; spent < milliseconds; ) {
    const now = performance.now();
    // During a longer step, another program had the processor.
    if (now - last < 1) spent += now - last;
    last = now;
  }
}

/** @param {{ checkout: string, buildDir: string, origin: string, browser: import("playwright").Browser, slowDown?: Function }} parts */
function createApp({ checkout, buildDir, origin, browser, slowDown }) {
  async function request(path, body, headers = {}) {
    const response = await fetch(`${origin}/${path}`, {
      method: body ? "POST" : "GET",
      headers: { "Content-Type": "application/json", ...headers },
      body: body && JSON.stringify(body),
    });
    if (!response.ok) throw new Error(`${path}: ${response.status} ${await response.text()}`);
    return response.json();
  }

  /** Calls the sandbox's control API. */
  const control = (path, body = {}) => request(`sandbox/${path}`, body);

  return {
    checkout,
    buildDir,
    origin,
    control,
    /** Calls a backend service as the signed-in agent. */
    async callService(path, body) {
      const { access } = await control("sign-in");
      return request(`services/${path}`, body, { Authorization: `Bearer ${access}` });
    },
    /** A new window with the agent signed in and nothing cached. */
    async openPage({ width = 1440, height = 900, isSlowed = true } = {}) {
      const page = await browser.newPage({ viewport: { width, height } });
      const tokens = JSON.stringify(await control("sign-in"));
      await page.addInitScript((record) => localStorage.setItem("ruxo.auth.tokens", record), tokens);
      if (slowDown && isSlowed) await page.addInitScript(`(${slowDown})({ block: ${block} })`);
      return page;
    },
  };
}

/**
 * Serves a checkout's build, starts a browser, and stops both when `measure` is done.
 *
 * @param {{ checkout: string, buildDir?: string, slowDown?: Function }} build
 * @param {(app: App) => Promise<import("./results.mjs").Result[]>} measure
 */
export async function withApp({ checkout, buildDir = "build", slowDown }, measure) {
  const server = spawn(process.execPath, [resolve(checkout, buildDir, "sandbox", "server.js")], {
    env: { ...process.env, PORT: "0", SANDBOX_HISTORY: "off" },
    stdio: ["ignore", "pipe", "inherit"],
  });
  let browser;
  try {
    const origin = await readOrigin(server);
    // Playwright records the source line of each request, which makes V8 parse whole files again. No user pays for
    // that; with source positions kept from the start, neither does the benchmark.
    browser = await chromium.launch({
      executablePath: findChromium(),
      args: ["--js-flags=--no-enable-lazy-source-positions"],
    });
    return await measure(createApp({ checkout, buildDir, origin, browser, slowDown }));
  } finally {
    server.kill();
    await browser?.close();
  }
}
