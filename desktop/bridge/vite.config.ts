import { defineConfig } from "vite";

// Builds the bridge script as one non-module file, which a preload script may always be.
export default defineConfig({
  ssr: { noExternal: true, external: ["electron"] },
  build: {
    ssr: "desktop/bridge/bridge-script.ts",
    outDir: `${process.env.BUILD_DIR ?? "build"}/desktop`,
    emptyOutDir: false,
    copyPublicDir: false,
    rolldownOptions: { output: { format: "cjs", entryFileNames: "bridge.cjs" } },
  },
});
