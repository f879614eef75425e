import type deployment from "./deployment.json";

export const ENVIRONMENTS = ["production", "staging", "labs", "development"] as const;
export type Environment = (typeof ENVIRONMENTS)[number];
/** An environment with services of its own; a development page uses those of one of them. */
export type DeployedEnvironment = Exclude<Environment, "development">;

export function isEnvironment(value: unknown): value is Environment {
  return ENVIRONMENTS.some((environment) => environment === value);
}

/** Settings of the outside analytics programs, by provider. A missing provider is switched off. */
export interface AnalyticsProviders {
  googleAnalytics?: { id: string };
  facebook?: { id: string };
  linkedin?: { partnerId: string };
  quora?: { id: string };
  reddit?: { id: string };
  bing?: { id: string };
  capterra?: { id: string; key: string };
  twitter?: { id: string };
  productAnalytics?: { key: string; scriptUrl: string };
  errorMonitoring?: { address: string };
}

/** Everything the page has to know about the environment it runs in. Every address ends in "/". */
export type AppConfig = Omit<(typeof deployment)["config"], "analytics"> & {
  analytics: AnalyticsProviders | null;
  /** The deployed environment whose services a development page uses. */
  deployedAs?: Exclude<DeployedEnvironment, "production">;
};
