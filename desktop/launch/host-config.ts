import { app } from "electron";
import type { AppConfig, HostRecord } from "../../web/foundation/config/config.types";
import { getDeployedConfig, getSandboxConfig } from "../../web/foundation/config/deployment";
import type { HostEnvironment } from "../contract";

export interface HostConfig extends Partial<HostRecord> {
  accountsUrl: string;
  authClientId: string;
  helpCenterUrl: string;
  /** The origins of our other applications, which the page embeds in frames. */
  frameOrigins: string[];
}

/** The origin of the sandbox that a development run uses; an installed application only knows its deployment. */
export const getSandboxOrigin = (): string | undefined =>
  app.isPackaged ? undefined : process.env.RUXO_SANDBOX || undefined;

/** The configuration that the page uses. */
export function getPageConfig(environment: HostEnvironment): AppConfig {
  const sandbox = getSandboxOrigin();
  return sandbox ? getSandboxConfig(sandbox) : getDeployedConfig(environment);
}

export function getHostConfig(environment: HostEnvironment): HostConfig {
  const { auth, web, host } = getPageConfig(environment);
  return {
    ...host,
    accountsUrl: auth.serverUrl,
    authClientId: auth.clientId,
    helpCenterUrl: web.helpCenter,
    frameOrigins: [...new Set(Object.values(web).map((url) => new URL(url).origin))],
  };
}
