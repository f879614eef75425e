import { defineConfig } from "vite";

// The bridge script as one classic file: a sandboxed page can load no other.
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
