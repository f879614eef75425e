/*
 * Checks on one route and the root what `compactManifest` drops and keeps.
 */
import { expect, test } from "vitest";
import { compactManifest } from "./compact-manifest.mjs";

test("a route keeps what loads it and its own stylesheets, and the root keeps everything", () => {
  const root = { id: "root", hasLoader: false, imports: ["start.js"], css: ["start.css"] };
  // The empty `path` must survive: only `false` is dropped, not everything falsy.
  const own = { id: "tags", path: "", module: "tags.js", hasClientLoader: true };
  const tags = { ...own, hasAction: false, imports: ["start.js", "table.js"], css: ["start.css", "table.css"] };
  expect(compactManifest({ routes: { root, tags } })).toEqual({
    routes: { root, tags: { ...own, css: ["table.css"] } },
  });
});
