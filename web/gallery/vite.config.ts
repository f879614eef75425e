import { fileURLToPath } from "node:url";
import { defineConfig } from "vite";

/** The gallery has a server of its own, so that no build of the page holds any of it. */
export default defineConfig({
  root: fileURLToPath(new URL(".", import.meta.url)),
  base: "/gallery/",
  cacheDir: fileURLToPath(new URL("../../node_modules/.vite-gallery", import.meta.url)),
  publicDir: fileURLToPath(new URL("../../public", import.meta.url)),
  resolve: { tsconfigPaths: true },
  server: { fs: { allow: ["../.."] } },
});
