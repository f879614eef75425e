/*
 * Writes small made-up builds to a temporary folder and lets `checkSizeLimits` weigh them against
 * limits of their own. The scripts are filled with random bytes, which Brotli can't shrink, so
 * their sizes are known beforehand.
 */
import { randomBytes } from "node:crypto";
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, onTestFinished, test } from "vitest";
import { checkSizeLimits } from "./size-limits.mjs";

const LIMITS = { chatList: 5, messageBox: 15 };

/** Code that compresses to about that many kilobytes. */
const ballast = (kilobytes: number) => `"${randomBytes(kilobytes * 1000).toString("base64")}"`;

function checkBuild(scripts: Record<string, string>): void {
  const folder = mkdtempSync(join(tmpdir(), "ruxo-sizes-"));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  mkdirSync(join(folder, "assets"));
  writeFileSync(join(folder, "index.html"), '<link rel="modulepreload" href="/app/assets/start.js"/>');
  const libraries = { "chart.js": ballast(8), "table.js": ballast(8) };
  for (const [name, code] of Object.entries({ ...libraries, ...scripts })) {
    writeFileSync(join(folder, "assets", name), code);
  }
  checkSizeLimits(folder, LIMITS);
}

// The chat list weighs about 4 of 5 kB, and the message box 4 + 8 = 12 of 15. Counting the lazy
// table would make the chat list 12, and counting the start script twice would make the message
// box 16.
test("counts neither lazy imports nor a shared chunk twice", () => {
  const start = `import("./table.js");${ballast(4)}`;
  const composer = 'import"./start.js";import{a}from"./chart.js"';
  expect(() => checkBuild({ "start.js": start, "ChatComposer-1.js": composer })).not.toThrow();
});

// The first case reaches the chart's 8 kB through two static imports. In the second only the
// message box is too large, at 8 + 8.
test.each([
  [/chat list needs 8/, { "start.js": 'import"./a.js"', "a.js": 'export*from"./chart.js"', "ChatComposer-1.js": "" }],
  [/message box needs 16/, { "start.js": "", "ChatComposer-1.js": 'import"./chart.js";import"./table.js"' }],
  [/ChatComposer has no chunk/, { "start.js": "" }],
])("fails with %s", (message, scripts) => {
  expect(() => checkBuild(scripts)).toThrow(message);
});
