import { defineConfig } from "vite";

// Builds the bridge script as one non-module file, since a sandboxed preload can't import others.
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
