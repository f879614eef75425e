import { readFileSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { type Plugin, runnerImport } from "vite";
import { checkSizeLimits } from "./size-limits.mjs";

const ENVIRONMENTS = ["production", "staging", "labs"] as const;

/** Imports a module of the page, which Node can't load by itself. */
async function importFromPage<Module>(path: string): Promise<Module> {
  const { module } = await runnerImport<Module>(join(import.meta.dirname, "../web", path), {
    configFile: false,
    resolve: { tsconfigPaths: true },
  });
  return module;
}

/** Writes the headers that a server sends with the page, for each environment, to a file beside the page's folder. */
async function writeSecurityHeaders(clientFolder: string): Promise<void> {
  const [{ getDeployedConfig }, { createSecurityHeaders }] = await Promise.all([
    importFromPage<typeof import("../web/foundation/config/deployment")>("foundation/config/deployment.ts"),
    importFromPage<typeof import("../web/foundation/config/security-headers")>("foundation/config/security-headers.ts"),
  ]);
  const startPage = readFileSync(join(clientFolder, "index.html"), "utf8");
  const headers = await Promise.all(
    ENVIRONMENTS.map(async (name) => [name, await createSecurityHeaders(getDeployedConfig(name), startPage)]),
  );
  writeFileSync(
    join(dirname(clientFolder), "security-headers.json"),
    `${JSON.stringify(Object.fromEntries(headers), null, 2)}\n`,
  );
}

/** Puts the start scripts into `index.html`. Checks the size of the built page, and writes its security headers. */
export function startPage(): Plugin {
  return {
    name: "ruxo-start-page",
    transformIndexHtml: {
      order: "pre",
      async handler(html) {
        type StartScripts = typeof import("../web/app-shell/start/start-scripts");
        const { START_SCRIPTS } = await importFromPage<StartScripts>("app-shell/start/start-scripts.ts");
        const scripts = START_SCRIPTS.map((script) => `<script>${script}</script>`).join("\n");
        return html.replace("<!-- start scripts -->", () => scripts);
      },
    },
    async writeBundle({ dir = "" }) {
      checkSizeLimits(dir);
      await writeSecurityHeaders(dir);
    },
  };
}
