import { reactRouter } from "@react-router/dev/vite";
import { defineConfig } from "vite";
import { sandboxInDevelopment } from "./sandbox/vite-plugin.ts";
import { adaptedRouter } from "./scripts/adapted-router.mjs";
import { failOnWarnings } from "./scripts/fail-on-warnings.mjs";
import { firstScreenChunk } from "./scripts/first-screen-chunk.mjs";
import { galleryInDevelopment } from "./web/gallery/vite-plugin.ts";

export default defineConfig({
  base: "/app/",
  plugins: [
    reactRouter(),
    adaptedRouter(),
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
    // The first screen comes in two large chunks on purpose (see firstScreenChunk). Their limits are for Brotli.
    chunkSizeWarningLimit: 600,
  },
});
