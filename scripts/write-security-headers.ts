import { readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import type { DeployedEnvironment } from "../web/foundation/config/config.types";
import { getDeployedConfig } from "../web/foundation/config/deployment";
import { createSecurityHeaders } from "../web/foundation/config/security-headers";

const ENVIRONMENTS: DeployedEnvironment[] = ["production", "staging", "labs"];

/** Writes the headers that a server sends with the page, for each environment, to a file beside the page's folder. */
export async function writeSecurityHeaders(buildFolder: string): Promise<void> {
  const startPage = readFileSync(join(buildFolder, "client", "index.html"), "utf8");
  const headers = await Promise.all(
    ENVIRONMENTS.map(async (name) => [name, await createSecurityHeaders(getDeployedConfig(name), startPage)]),
  );
  writeFileSync(
    join(buildFolder, "security-headers.json"),
    `${JSON.stringify(Object.fromEntries(headers), null, 2)}\n`,
  );
}
