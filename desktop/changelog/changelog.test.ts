/*
 * Tests the changelog from parsing through rendering to the content shown when the file is
 * missing, blank or filled. The first two tests work on values alone, and the last one reads real
 * files from a temporary folder.
 */
import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { app } from "electron";
import { expect, it, vi } from "vitest";
import { mockLaunch } from "../testing/mock-launch";
import { buildChangelogContent } from "./changelog-content";
import { parseChangelog } from "./parse-changelog";
import { renderChangelog } from "./render-changelog";

it("reads the versions of a change log, and skips what has no date", () => {
  // Windows line ends are part of the test. "Lost" is dropped because no section heading precedes
  // it, and "Empty" because it has no items; the indented "Two" joins the same list as "One".
  const text = [
    "# Changelog",
    "## [Unreleased]",
    "### Hidden",
    "- Not yet",
    "## [1.2.0-v.17] - 2026-01-02",
    "- Lost",
    "### New",
    "- One",
    "  - Two",
    "### Empty",
    "## 1.1.0 - 2025-12-01",
    "## 1.0.0-2025-11-01",
  ].join("\r\n");
  expect(parseChangelog(text)).toEqual([
    { version: "1.2.0-v.17", date: "2026-01-02", sections: [{ title: "New", items: ["One", "Two"] }] },
    { version: "1.1.0", date: "2025-12-01", sections: [] },
    { version: "1.0.0", date: "2025-11-01", sections: [] },
  ]);
});

it("renders a version with its sections, and no markup from the file", () => {
  // The date and the item both contain markup, to show that each is escaped while bold and code
  // marks still work.
  const html = renderChangelog([
    { version: "1.2.0", date: "<b>", sections: [{ title: "New", items: ["<img> **big** `code`"] }] },
  ]);
  expect(html).toContain('<span class="changelog-version-tag">v.1.2.0</span>');
  expect(html).toContain("&lt;b&gt;");
  expect(html).toContain("<ul><li>&lt;img&gt; <strong>big</strong> <code>code</code></li></ul>");
});

it.each([
  { file: null, text: "Update information is currently unavailable." },
  { file: " \n", text: "No updates available yet." },
  { file: "## [1.0.0] - today", text: "v.1.0.0" },
])("always has something to show: $text", async ({ file, text }) => {
  mockLaunch();
  const folder = mkdtempSync(join(tmpdir(), "ruxo-notes-"));
  vi.spyOn(app, "getAppPath").mockReturnValue(folder);
  // Inherits everything else from the real process and replaces only the resources path. That
  // folder doesn't exist, so without a file both reads fail as missing.
  vi.stubGlobal("process", Object.create(process, { resourcesPath: { value: join(folder, "nowhere") } }));
  if (file !== null) writeFileSync(join(folder, "CHANGELOG.md"), file);
  expect(await buildChangelogContent()).toContain(text);
  rmSync(folder, { recursive: true });
});
