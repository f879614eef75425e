import { fileURLToPath } from "node:url";
import { defineConfig, type Plugin } from "vite";

const web = fileURLToPath(new URL("..", import.meta.url));

/** Examples live outside this folder, the only one watched by default. */
const watchExamples: Plugin = {
  name: "ruxo-gallery-examples",
  configureServer: ({ watcher }) => {
    watcher.add(web);
  },
};

/** The gallery has a server of its own, so that no build of the page holds any of it. */
export default defineConfig({
  root: fileURLToPath(new URL(".", import.meta.url)),
  base: "/gallery/",
  cacheDir: fileURLToPath(new URL("../../node_modules/.vite-gallery", import.meta.url)),
  publicDir: fileURLToPath(new URL("../../public", import.meta.url)),
  plugins: [watchExamples],
  resolve: { tsconfigPaths: true },
  optimizeDeps: { entries: ["index.html", "../**/*.example.tsx"] },
  server: { fs: { allow: ["../.."] } },
});
