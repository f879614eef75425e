import type { HostRecord } from "../../web/foundation/config/config.types";
import { getDeployedConfig, getHostRecord } from "../../web/foundation/config/deployment";
import type { HostEnvironment } from "../contract";

export interface HostConfig extends HostRecord {
  accountsUrl: string;
  authClientId: string;
  helpCenterUrl: string;
  /** The origins of our other applications, which the page embeds in frames. */
  frameOrigins: string[];
}

export function getHostConfig(environment: HostEnvironment): HostConfig {
  const { auth, web } = getDeployedConfig(environment);
  return {
    ...getHostRecord(environment),
    accountsUrl: auth.serverUrl,
    authClientId: auth.clientId,
    helpCenterUrl: web.helpCenter,
    frameOrigins: [...new Set(Object.values(web).map((url) => new URL(url).origin))],
  };
}
