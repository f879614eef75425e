import { reactRouter } from "@react-router/dev/vite";
import { defineConfig } from "vite";
import { sandboxInDevelopment } from "./sandbox/vite-plugin.ts";
import { failOnWarnings } from "./scripts/fail-on-warnings.mjs";
import { firstScreenChunk } from "./scripts/first-screen-chunk.mjs";
import { routeModuleFailures } from "./scripts/route-module-failures.mjs";
import { galleryInDevelopment } from "./web/gallery/vite-plugin.ts";

export default defineConfig({
  base: "/app/",
  plugins: [
    reactRouter(),
    routeModuleFailures(),
    firstScreenChunk(),
    sandboxInDevelopment(),
    galleryInDevelopment(),
    failOnWarnings(),
  ],
  resolve: { tsconfigPaths: true },
  server: { port: Number(process.env.PORT ?? 4780), strictPort: true },
  build: {
    target: "es2023",
    assetsInlineLimit: 0,
    emptyOutDir: true,
    // The first screen is one chunk on purpose (see firstScreenChunk); 1,200 kB is about its budget of 300 kB in Brotli.
    chunkSizeWarningLimit: 1200,
  },
});
