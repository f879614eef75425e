import { defineConfig } from "vite";

// The sandbox as one file for Node, beside the page that it serves.
export default defineConfig({
  resolve: { tsconfigPaths: true },
  ssr: { noExternal: true },
  build: {
    ssr: "sandbox/server.ts",
    outDir: `${process.env.BUILD_DIR ?? "build"}/sandbox`,
    target: "node20",
    emptyOutDir: true,
    copyPublicDir: false,
  },
});
