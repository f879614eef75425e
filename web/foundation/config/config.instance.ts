/*
 * Puts together the configuration that the page works with. `configService` gathers the clues from
 * the build, the address and the desktop host, and `createConfigService` turns the chosen
 * environment into one record with questions about it. In development the record's `deployedAs`
 * names the environment reported to callers, while the `is` questions still go by the chosen one.
 */
import { chooseEnvironment, chooseLocalBase } from "./choose-environment";
import {
  type AnalyticsProviders,
  type AppConfig,
  type DeployedEnvironment,
  type Environment,
  LOCAL_BASE_KEY,
} from "./config.types";
import { getDeployedConfig, getSandboxConfig } from "./deployment";
import { singleton } from "./singleton";

/** @public */
export { isPreviewHost } from "./choose-environment";

export interface ConfigService {
  /** The chosen environment; in development, the deployed one it is based on. */
  environment: Environment;
  config: AppConfig;
  getEnvironment: () => Environment;
  getConfig: () => AppConfig;
  isProduction: () => boolean;
  isStaging: () => boolean;
  isLabs: () => boolean;
  isDevelopment: () => boolean;
  shouldEnableAnalytics: () => boolean;
  getAnalyticsProvider: <Name extends keyof AnalyticsProviders>(name: Name) => AnalyticsProviders[Name] | null;
}

export function createConfigService(
  records: Record<Environment, () => AppConfig>,
  getChosen: () => Environment | undefined,
): ConfigService {
  const chosen = getChosen() ?? "production";
  // The records are functions so that only the chosen one is built; that of development reads
  // `location`, which not every runtime has.
  const config = records[chosen]();
  const environment = config.deployedAs ?? chosen;
  return {
    environment,
    config,
    getEnvironment: () => environment,
    getConfig: () => config,
    isProduction: () => chosen === "production",
    isStaging: () => chosen === "staging",
    isLabs: () => chosen === "labs",
    // On a development page based on labs this is true and `isLabs` is false, although
    // `getEnvironment` returns `labs`.
    isDevelopment: () => chosen === "development",
    shouldEnableAnalytics: () => config.analytics !== null,
    getAnalyticsProvider: (name) => (config.analytics ? config.analytics[name] : null),
  };
}

/** Nothing for whoever blocks all cookies, as a visitor of the sandbox's shop may. */
function readLocalBase(): string | null | undefined {
  try {
    // The `?.` covers a runtime without storage; where storage is blocked, merely reading the
    // property can throw.
    return globalThis.localStorage?.getItem(LOCAL_BASE_KEY);
  } catch {
    return undefined;
  }
}

export const configService = singleton(() => {
  const { DEV, MODE, VITE_ENVIRONMENT } = import.meta.env;
  const sandbox = globalThis.hostBridge?.sandboxOrigin;
  // With a sandbox origin the name makes no difference: all three deployed environments get the
  // sandbox's record.
  const getRecord = (name: DeployedEnvironment) => (sandbox ? getSandboxConfig(sandbox) : getDeployedConfig(name));
  return createConfigService(
    {
      production: () => getRecord("production"),
      staging: () => getRecord("staging"),
      labs: () => getRecord("labs"),
      development() {
        // A stored base wins over the build's mode: with `staging` stored and the mode
        // `development`, the page is based on staging.
        const deployedAs = chooseLocalBase(readLocalBase() ?? MODE, DEV);
        return { ...getSandboxConfig(location.origin), deployedAs };
      },
    },
    () =>
      chooseEnvironment({
        desktop: globalThis.hostBridge,
        isDevelopmentBuild: DEV,
        override: VITE_ENVIRONMENT,
        host: globalThis.location?.hostname,
        mode: MODE,
      }),
  );
});

/** The configuration of the environment the page runs in. */
export const getConfig = (): AppConfig => configService().config;
