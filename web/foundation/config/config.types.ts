import type deployment from "./deployment.json";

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
 * `moduleUrl` an adapter module with the interface this page expects.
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

/** The chat in which agents reach the support team of this product. */
export interface SupportChatConfig {
  scriptUrl: string;
  organizationId: string;
  group?: number;
}

/** Everything the page has to know about the environment it runs in. Every URL ends in "/". */
export type AppConfig = Omit<(typeof deployment)["config"], "analytics" | "supportChat"> & {
  analytics: AnalyticsProviders | null;
  supportChat: SupportChatConfig | null;
  /** The deployed environment whose services a development page uses. */
  deployedAs?: Exclude<DeployedEnvironment, "production">;
};

/** Settings of the desktop host alone. What is missing is switched off. */
export interface HostRecord {
  /** The origin that the services know the page by, whatever scheme the desktop application serves it from. */
  webAppCorsOrigin?: string;
  errorMonitoringAddress?: string;
  productAnalytics?: { address: string; key: string };
  /** The base URL of the update files. */
  staticStorageUrl?: string;
  /** The public key, as PEM, that the update files are signed with. */
  updateKey?: string;
}
