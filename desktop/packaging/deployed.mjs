import { join } from "node:path";
import { runnerImport } from "vite";

const root = join(import.meta.dirname, "..", "..");

/** @type {{ module: typeof import("../../web/foundation/config/deployment") }} */
const { module } = await runnerImport(join(root, "web", "foundation", "config", "deployment.ts"), {
  root,
  configFile: false,
  logLevel: "error",
});

/** What the packages take from the deployment. An installed application starts in production. */
export const publicDomain = module.PUBLIC_DOMAIN;
export const { web, host } = module.getDeployedConfig("production");
