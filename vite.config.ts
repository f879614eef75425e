import { createHash } from "node:crypto";
import { relative } from "node:path";
import react from "@vitejs/plugin-react";
import { defineConfig } from "vite";
import { sandboxInDevelopment } from "./sandbox/vite-plugin.ts";
import { failOnWarnings } from "./scripts/fail-on-warnings.mjs";
import { firstScreenChunk } from "./scripts/first-screen-chunk.mjs";
import { startPage } from "./scripts/start-page.ts";
import { galleryInDevelopment } from "./web/gallery/vite-plugin.ts";

/** Only the file makes a class unique. Vite's own names also have the line, which adds a kilobyte to the first screen. */
function scopeClassName(name: string, file: string): string {
  const hash = createHash("sha1").update(relative(import.meta.dirname, file));
  return `${name}_${hash.digest("base64url").slice(0, 5)}`;
}

export default defineConfig({
  base: "/app/",
  plugins: [react(), startPage(), firstScreenChunk(), sandboxInDevelopment(), galleryInDevelopment(), failOnWarnings()],
  resolve: { tsconfigPaths: true },
  css: { modules: { generateScopedName: scopeClassName } },
  server: { port: Number(process.env.PORT ?? 4780), strictPort: true },
  build: {
    outDir: `${process.env.BUILD_DIR ?? "build"}/client`,
    target: "es2023",
    assetsInlineLimit: 0,
    emptyOutDir: true,
    // Those of icons, flags, the font and Slate, whose packages have none, are in public/licences.
    license: { fileName: "licences/packages.md" },
    // The first screen comes in two large chunks on purpose (see firstScreenChunk). Their limits are for Brotli.
    chunkSizeWarningLimit: 700,
  },
});
