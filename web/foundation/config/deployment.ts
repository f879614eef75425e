import { isPlainObject } from "es-toolkit";
import type { AppConfig, DeployedEnvironment, Deployment, Origins } from "./config.types";
import deploymentFile from "./deployment.json" with { type: "json" };
import sandbox from "./sandbox.json" with { type: "json" };

const deployment: Deployment = deploymentFile;

/** Returns the values with the changes applied group by group. A list is replaced as a whole. */
function override<Value>(values: Value, changes: unknown): Value {
  if (changes === undefined) return values;
  if (!isPlainObject(values) || !isPlainObject(changes)) return changes as Value;
  const entries = Object.entries(changes).map(([name, change]) => [name, override(values[name], change)]);
  return { ...values, ...Object.fromEntries(entries) };
}

/** The host by which the page knows its environment, and the desktop application the page's links. */
export const PUBLIC_DOMAIN: string = deployment.publicDomain ?? sandbox.publicDomain;

function fillOrigins(config: unknown, { origin, frameOrigin }: Origins): AppConfig {
  const text = JSON.stringify(config)
    .replaceAll("{socketOrigin}", origin.replace(/^http/, "ws"))
    .replaceAll("{frameOrigin}", frameOrigin)
    .replaceAll("{origin}", origin);
  return JSON.parse(text);
}

const getNamedConfig = (environment: DeployedEnvironment) =>
  override(override(sandbox.config, deployment.config), deployment.environments?.[environment]?.config);

export const getProductSites = (environment: DeployedEnvironment) => getNamedConfig(environment).productSites;

export function getDeployedConfig(environment: DeployedEnvironment): AppConfig {
  const origins = { ...sandbox.environments[environment], ...deployment.environments?.[environment] };
  return fillOrigins(getNamedConfig(environment), origins);
}

/** The sandbox has every service on its own origin, and 127.0.0.1 is its second one. No deployment changes that. */
export function getSandboxConfig(origin: string): AppConfig {
  const frames = new URL(origin);
  if (frames.hostname === "localhost") frames.hostname = "127.0.0.1";
  return fillOrigins(sandbox.config, { origin, frameOrigin: frames.origin });
}
