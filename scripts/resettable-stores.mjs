import { join } from "node:path";

const WRAPPER = join(import.meta.dirname, "../web/testing/zustand.ts").replaceAll("\\", "/");

/**
 * Routes the page's imports of zustand through a wrapper that records every store, so that component tests can
 * reset them all without a list to keep.
 * @returns {import("vite").Plugin}
 */
export function resettableStores() {
  return {
    name: "ruxo-resettable-stores",
    enforce: "pre",
    resolveId: {
      filter: { id: /^zustand(\/vanilla)?$/ },
      handler: (_, importer = "") =>
        importer.startsWith(WRAPPER) || importer.includes("node_modules") ? null : WRAPPER,
    },
  };
}
