import { spawn } from "node:child_process";
import { join, resolve } from "node:path";
import { chromium } from "playwright";
import { findChromium } from "../chromium.mjs";
import { root } from "../setup.mjs";

async function startServer() {
  const program = join(resolve(root, process.env.BUILD_DIR ?? "build"), "sandbox", "server.js");
  const server = spawn(process.execPath, [program], {
    env: { ...process.env, PORT: "0" },
    stdio: ["ignore", "pipe", "inherit"],
  });
  const origin = await new Promise((onReady, onFailure) => {
    server.stdout.on("data", (chunk) => {
      const url = String(chunk).match(/http:\/\/localhost:\d+/)?.[0];
      if (url) onReady(url);
    });
    server.on("exit", (code) => onFailure(new Error(`The server ended with code ${code}.`)));
  });
  return { server, origin };
}

/** The built application in a browser, with the sandbox's control API. */
export async function startBenchmark() {
  const { server, origin } = await startServer();
  // Playwright records a stack trace for each request, and V8 re-parses whole files to find the lines. Real users don't
  // pay for that; keeping source positions from the start removes it from the figures too.
  const browser = await chromium.launch({
    executablePath: findChromium(),
    args: ["--js-flags=--no-enable-lazy-source-positions"],
  });

  async function control(path, body = {}) {
    const response = await fetch(`${origin}/sandbox/${path}`, {
      method: "POST",
      headers: { "Content-Type": "application/json" },
      body: JSON.stringify(body),
    });
    if (!response.ok) throw new Error(`${path}: ${response.status} ${await response.text()}`);
    return response.json();
  }

  return {
    origin,
    control,
    /** A new window with an agent signed in and nothing cached. */
    async openPage(viewport = { width: 1440, height: 900 }) {
      const context = await browser.newContext({ viewport });
      const page = await context.newPage();
      const tokens = await control("sign-in");
      await page.addInitScript((record) => localStorage.setItem("ruxo.auth.tokens", record), JSON.stringify(tokens));
      return page;
    },
    async openInbox(viewport) {
      const page = await this.openPage(viewport);
      await page.goto(`${origin}/app/inbox/chats/all`);
      await page
        .getByRole("button", { name: /^Open the chat with/ })
        .first()
        .waitFor();
      return page;
    },
    async stop() {
      await browser.close();
      server.kill();
    },
  };
}

export function median(values) {
  const sorted = [...values].sort((a, b) => a - b);
  return sorted[Math.floor(sorted.length / 2)];
}
