import { defineConfig } from "vite";

const standIn = [{ find: "electron", replacement: `${import.meta.dirname}/stand-in/electron.ts` }];

// Bundles the host into one file. `--mode stand-in` replaces Electron with the stand-in.
export default defineConfig(({ mode }) => {
  // This flag switches alias, externals, entry and output name together; a mismatch would leave
  // the wrong Electron in the bundle.
  const isStandIn = mode === "stand-in";
  return {
    resolve: { tsconfigPaths: true, alias: isStandIn ? standIn : [] },
    ssr: { noExternal: true, external: isStandIn ? ["ws"] : ["electron"] },
    build: {
      ssr: isStandIn ? "desktop/stand-in/start.ts" : "desktop/main.ts",
      outDir: `${process.env.BUILD_DIR ?? "build"}/desktop`,
      target: "node20",
      emptyOutDir: false,
      copyPublicDir: false,
      license: !isStandIn && { fileName: "licences.md" },
      rolldownOptions: {
        output: { entryFileNames: isStandIn ? "stand-in.js" : "main.js", codeSplitting: false },
      },
    },
  };
});
