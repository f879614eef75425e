import { defineConfig } from "vite";
import { failOnWarnings } from "../scripts/fail-on-warnings.mjs";
import { buildShopScripts } from "./build-shop-scripts.ts";

const outDir = `${process.env.BUILD_DIR ?? "build"}/sandbox`;

// The sandbox as one file for Node, beside the page that it serves.
export default defineConfig({
  plugins: [{ name: "ruxo-shop-scripts", closeBundle: () => buildShopScripts(`${outDir}/shop`) }, failOnWarnings()],
  resolve: { tsconfigPaths: true },
  ssr: { noExternal: true },
  build: {
    ssr: "sandbox/server.ts",
    outDir,
    target: "node20",
    emptyOutDir: true,
    copyPublicDir: false,
  },
});
