import { expect, test } from "vitest";
import { compactManifest, packRoutes, unpackRoutes } from "./compact-manifest.mjs";

test("a route keeps what loads it and its own stylesheets, and the root keeps everything", () => {
  const root = { id: "root", hasLoader: false, imports: ["start.js"], css: ["start.css"] };
  const own = { id: "tags", path: "", module: "tags.js", hasClientLoader: true };
  const tags = { ...own, hasAction: false, imports: ["start.js", "table.js"], css: ["start.css", "table.css"] };
  expect(compactManifest({ routes: { root, tags } })).toEqual({
    routes: { root, tags: { ...own, css: ["table.css"] } },
  });
});

test("the page gets every route back from the packed manifest", () => {
  const root = { id: "root", hasClientLoader: true, module: "/app/assets/root-x1.js" };
  const layout = { id: "flag-guard:sms", parentId: "root", module: "/app/assets/flag-guard.route-x2.js" };
  const tags = {
    id: "settings/tags.route",
    parentId: layout.id,
    path: "",
    index: true,
    hasClientLoader: true,
    module: "/app/assets/tags.route-main-x3.js",
    clientLoaderModule: "/app/assets/tags.route-x4.js",
    css: ["/app/assets/table-x5.css", "/app/assets/tags-x6.css"],
  };
  const routes = { root, [layout.id]: layout, [tags.id]: tags };
  expect(unpackRoutes(JSON.parse(JSON.stringify(packRoutes(routes))))).toEqual(routes);
  expect(() => packRoutes({ root, [layout.id]: { ...layout, timeout: 5 } })).toThrow("timeout");
});
