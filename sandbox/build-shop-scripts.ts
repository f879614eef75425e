import { build } from "vite";
import { failOnWarnings } from "../scripts/fail-on-warnings.mjs";

const ENTRIES = ["shop", "widget", "moment"];

/** Bundles the browser side of the sample shop: its page, the standalone chat widget with its driver, and a Moment. */
export async function buildShopScripts(outDir: string): Promise<void> {
  await build({
    configFile: false,
    logLevel: "warn",
    mode: "staging",
    base: "/customer/assets/",
    publicDir: false,
    plugins: [failOnWarnings()],
    resolve: { tsconfigPaths: true },
    build: {
      outDir,
      emptyOutDir: true,
      target: "es2023",
      chunkSizeWarningLimit: 1200,
      rolldownOptions: {
        input: ENTRIES.map((name) => `sandbox/areas/customer-page/browser/${name}.ts`),
        output: { entryFileNames: "[name].js", chunkFileNames: "[name]-[hash].js" },
      },
    },
  });
}
