/*
 * Runs the lookup of web files against a real temporary folder, with one case for each kind of
 * address: application routes, existing and missing assets, and malformed or escaping paths.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, it } from "vitest";
import { findWebFile } from "./app-scheme";

let folder: string;

beforeAll(() => {
  // The web folder is nested one level down, so that ../secret is a real file outside it but still
  // inside the temporary folder.
  folder = join(mkdtempSync(join(tmpdir(), "ruxo-web-")), "web");
  mkdirSync(join(folder, "assets"), { recursive: true });
  for (const file of ["index.html", "assets/entry point.js", "../secret"]) writeFileSync(join(folder, file), "");
});
// Removes the parent as well, which holds the secret file.
afterAll(() => rmSync(join(folder, ".."), { recursive: true }));

// Routes fall back to the index page, but a missing asset doesn't. The last two are an encoded
// ../secret and a broken percent sequence, and neither may yield a file.
it.each([
  ["app://-/app/", "index.html"],
  ["app://-/app/inbox/chats/all?from=mail", "index.html"],
  ["app://-/app/assets/entry%20point.js", "assets/entry point.js"],
  ["app://-/app/assets/missing.js", undefined],
  ["app://-/app/%2e%2e%2fsecret", undefined],
  ["app://-/app/%E0%A4%A", undefined],
])("serves %s with %s", async (url, file) => {
  expect(await findWebFile(folder, url)).toBe(file && join(folder, file));
});
