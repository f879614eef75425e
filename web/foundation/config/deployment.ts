import type { AppConfig, DeployedEnvironment, HostRecord } from "./config.types";
import deployment from "./deployment.json";

export interface Origins {
  origin: string;
  /** A second origin, for third-party applications shown in frames and popups. */
  frameOrigin: string;
}

export const PUBLIC_DOMAIN: string = deployment.publicDomain;

function fillOrigins<T>(value: T, { origin, frameOrigin }: Origins): T {
  const text = JSON.stringify(value)
    .replaceAll("{socketOrigin}", origin.replace(/^http/, "ws"))
    .replaceAll("{frameOrigin}", frameOrigin)
    .replaceAll("{origin}", origin);
  return JSON.parse(text);
}

/** The deployed configuration, with every URL on the given origins. */
export function createAppConfig(origins: Origins): AppConfig {
  return fillOrigins(deployment.config, origins);
}

export function getDeployedConfig(environment: DeployedEnvironment): AppConfig {
  return createAppConfig(deployment.environments[environment]);
}

export function getHostRecord(environment: DeployedEnvironment): HostRecord {
  return fillOrigins<HostRecord>(deployment.host, deployment.environments[environment]);
}

/** On the developer's machine every service responds on the page's own origin, and 127.0.0.1 is the second one. */
export function createDevelopmentConfig(pageOrigin: string, deployedAs: "labs" | "staging"): AppConfig {
  const frames = new URL(pageOrigin);
  if (frames.hostname === "localhost") frames.hostname = "127.0.0.1";
  return { ...createAppConfig({ origin: pageOrigin, frameOrigin: frames.origin }), deployedAs };
}
