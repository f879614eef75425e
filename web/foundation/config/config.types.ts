import type sandbox from "./sandbox.json";

export const ENVIRONMENTS = ["production", "staging", "labs", "development"] as const;
export type Environment = (typeof ENVIRONMENTS)[number];
/** An environment with services of its own; a development page uses those of one of them. */
export type DeployedEnvironment = Exclude<Environment, "development">;

/** The local storage key that overrides the build's base for a development page, to try `labs` without a new build. */
export const LOCAL_BASE_KEY = "ruxo.local-base";

export function isEnvironment(value: unknown): value is Environment {
  return ENVIRONMENTS.some((environment) => environment === value);
}

/**
 * Third-party analytics settings by provider; a missing provider is disabled. `scriptUrl` is the provider's own script,
 * `moduleUrl` an adapter module, whose exports are described beside each call of `loadThirdPartyModule`.
 */
export interface AnalyticsProviders {
  productAnalytics?: { key: string; moduleUrl: string };
  survey?: { environmentId: string; moduleUrl: string };
  errorMonitoring?: { address: string; moduleUrl: string };
  googleAnalytics?: {
    scriptUrl: string;
    zideVazTagId?: string;
    mainTagId?: string;
    googleAdsTagId?: string;
    serverUrl?: string;
    conversionId?: string;
    businessUserConversionId?: string;
    cookieDomain?: string;
  };
  facebook?: { scriptUrl: string; id: string };
  linkedin?: { scriptUrl: string; partnerId: string; conversionId?: string; businessUserConversionId?: string };
  quora?: { scriptUrl: string; id: string };
  reddit?: { scriptUrl: string; id: string };
  capterra?: { scriptUrl: string; id: string; key: string };
  hubspot?: { scriptUrl: string; hubId: string; businessUnitId: string };
  /** `scriptUrl` is a folder with one script for each advertiser. */
  awin?: { scriptUrl: string; pixelUrl: string; advertiserId: string };
  g2?: { scriptUrl: string; campaignId: string };
}

export interface Origins {
  origin: string;
  /** A second origin, for third-party applications shown in frames and popups. */
  frameOrigin: string;
}

/** Settings of the desktop host alone; null switches off what needs one. */
export interface HostRecord {
  /** The origin that the services know the page by, whatever scheme the desktop application serves it from. */
  webAppCorsOrigin: string | null;
  errorMonitoringAddress: string | null;
  productAnalytics: { address: string; key: string } | null;
  /** The https base URL of the update files. */
  staticStorageUrl: string | null;
  /** The public key, as PEM, that the update files are signed with. */
  updateKey: string | null;
}

/** Everything the page has to know about the environment it runs in. Every URL ends in "/". */
export type AppConfig = Omit<(typeof sandbox)["config"], "analytics" | "supportChat" | "host"> & {
  analytics: AnalyticsProviders | null;
  /** The chat in which agents reach the support team of this product. */
  supportChat: (typeof sandbox)["config"]["supportChat"] | null;
  host: HostRecord;
  /** The deployed environment whose services a development page uses. */
  deployedAs?: Exclude<DeployedEnvironment, "production">;
};

type Some<Value> = { [Key in keyof Value]?: Value[Key] extends object | null ? Some<Value[Key]> : Value[Key] };

/** The form of `deployment.json`: what it leaves out has the value of `sandbox.json`. */
export interface Deployment {
  /** The host by which the page knows its environment. */
  publicDomain?: string;
  environments?: { [Name in DeployedEnvironment]?: Partial<Origins> & { config?: Some<AppConfig> } };
  /** The configuration that the environments share. */
  config?: Some<AppConfig>;
}
