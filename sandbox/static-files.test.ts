/*
 * Checks over real HTTP how a sandbox serves a built page below `/app/`. The tests write a small
 * build to a temporary folder, start a sandbox on it and examine what `fetch` returns: status,
 * caching, compression and security headers. Folder and sandbox both end with their test, so no
 * state is shared.
 */
import { createHash } from "node:crypto";
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, onTestFinished, test } from "vitest";
import { startSandbox } from "./testing/start-sandbox";

function createBuild(): string {
  const folder = mkdtempSync(join(tmpdir(), "page-"));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  mkdirSync(join(folder, "client", "assets"), { recursive: true });
  // Lies beside `client`, the folder that is served, so that the `..%2fsecret.txt` case has a real
  // file to ask for.
  writeFileSync(join(folder, "secret.txt"), "not for the web");
  writeFileSync(join(folder, "client", "index.html"), "<title>Start page</title><script>start()</script>");
  writeFileSync(join(folder, "client", "healthcheck.txt"), "ok");
  writeFileSync(join(folder, "client", "assets", "root-a1b2c3.js"), "export const words = 'words words words';");
  return join(folder, "client");
}

const FOREVER = "public, max-age=31536000, immutable";

// A path without an extension gets the start page, and the dot in `?filter=x.y` doesn't count
// because it is in the query. Below `assets/` even `gone` is taken for a file, hence its 404.
// `%2f` decodes to a slash, which gives a `..` segment, and `%zz` can't be decoded at all.
test.each([
  ["/app/", 200, "text/html", "no-cache"],
  ["/app/inbox/chats/my/ABC/DEF?filter=x.y", 200, "text/html", "no-cache"],
  ["/app/assets/root-a1b2c3.js", 200, "text/javascript", FOREVER],
  ["/app/healthcheck.txt", 200, "text/plain", "no-cache"],
  ["/app/assets/gone", 404, "application/json", null],
  ["/app/gone.js", 404, "application/json", null],
  ["/app/..%2fsecret.txt", 404, "application/json", null],
  ["/app/%zz", 404, "application/json", null],
])("serves %s with status %i", async (path, status, type, cache) => {
  const { origin } = await startSandbox({ pageFolder: createBuild() });
  const response = await fetch(origin + path);
  expect(response.status).toBe(status);
  expect(response.headers.get("Content-Type")).toContain(type);
  expect(response.headers.get("Cache-Control")).toBe(cache);
});

test("sends /app to /app/, and text compressed as the browser likes it", async () => {
  const { origin } = await startSandbox({ pageFolder: createBuild() });
  const redirect = await fetch(`${origin}/app`, { redirect: "manual" });
  expect(redirect.headers.get("Location")).toBe("/app/");
  for (const encoding of ["br", "gzip"]) {
    // `fetch` decompresses the body but keeps the header, so both can be checked.
    const response = await fetch(`${origin}/app/assets/root-a1b2c3.js`, { headers: { "Accept-Encoding": encoding } });
    expect(response.headers.get("Content-Encoding")).toBe(encoding);
    expect(await response.text()).toContain("words words");
  }
});

test("lets the start page run its own scripts, and nobody frame it", async () => {
  const { origin } = await startSandbox({ pageFolder: createBuild() });
  const { headers } = await fetch(`${origin}/app/inbox`);
  const policy = headers.get("Content-Security-Policy");
  // The hash covers the exact text between the script tags that `createBuild` writes, so the two
  // must change together.
  expect(policy).toContain(
    `script-src 'self' '${`sha256-${createHash("sha256").update("start()").digest("base64")}`}'`,
  );
  expect(policy).toContain("frame-ancestors 'none'");
  expect(policy).not.toContain("unsafe-eval");
  expect(headers.get("X-Content-Type-Options")).toBe("nosniff");
});
