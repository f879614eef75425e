/*
 * Decides whether the signed-in agent may be tracked, then loads the analytics client, describes
 * the user and sends that description for both user and organization. Permission comes first, so a
 * denied session never starts the load; it disables analytics instead. After identification, a
 * watcher looks for browser extensions that appear later. Errors are logged along the way and
 * don't reach the caller.
 */
import { configService } from "@/foundation/config/config.instance";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { logError } from "@/foundation/observability/log-error";
import { analyticsService } from "../analytics.instance";
import { analyticsPermission } from "./analytics-permission";
import {
  type AnalyticsUserProperties,
  computeAnalyticsUserProperties,
  getOrganizationProperties,
} from "./analytics-user-properties";
import { watchDetectedExtensions } from "./detect-extensions";
import { createDesktopAppVersionPlugin, createSessionSourcePlugin } from "./plugins";

const ORGANIZATION_GROUP = "organization";

const SKIP_REASONS = {
  "auth-mode": "Skipping product analytics - the current auth mode does not support analytics",
  "internal-user": "Skipping product analytics for an internal user in production",
};

/**
 * Kept at module level so that a later sign-in can stop the watcher of the previous one.
 */
let stopWatchingExtensions: (() => void) | undefined;

function report(error: unknown, context: string): void {
  logError("Failed to load product analytics:", error, { tags: { context } });
}

export function identifyAnalyticsUser(user: AnalyticsUserProperties): void {
  const { account_id: userId, organization_id: organizationId } = user;
  // Both IDs are required: without an organization, the user is not identified either.
  if (!userId || !organizationId) {
    console.warn(
      userId
        ? "No organization properties provided for user group identification"
        : "Missing account ID for user identification",
    );
    return;
  }
  try {
    const { sdk } = analyticsService().productAnalytics;
    sdk.identify(userId, user, { groups: { [ORGANIZATION_GROUP]: [organizationId] } });
    const properties = getOrganizationProperties(user);
    // The user is already identified at this point; only the empty group update is skipped.
    if (Object.keys(properties).length === 0) return;
    sdk.client.groupIdentify(ORGANIZATION_GROUP, organizationId, { userId, properties });
  } catch (error) {
    logError("Failed to identify the analytics user:", error);
  }
}

async function loadClient(): Promise<void> {
  const { sdk } = analyticsService().productAnalytics;
  // On a second sign-in the client is already loaded. Returning here also keeps the plugins from
  // being added twice.
  if (sdk.isLoaded) return;
  await sdk.load({ environment: configService().getEnvironment() }).promise;
  sdk.client.add(createSessionSourcePlugin());
  const desktop = await desktopBridge().getAnalyticsContext();
  // Outside the desktop application there is no version to add, so events go without one.
  if (desktop?.appVersion) sdk.client.add(createDesktopAppVersionPlugin(desktop.appVersion));
}

/** Loads the client once and identifies the signed-in user. May run again after another sign-in. */
export async function loadProductAnalytics(): Promise<void> {
  try {
    await loadClient();
    const user = await computeAnalyticsUserProperties();
    if (!user) {
      console.warn("Product analytics is initialised, but nobody is identified: the user could not be described");
      return;
    }
    identifyAnalyticsUser(user);
    // Two watchers at once could report the same extension twice.
    stopWatchingExtensions?.();
    // If the user was just identified with detected extensions, the new watcher has nothing left
    // to report.
    stopWatchingExtensions = watchDetectedExtensions(user.detected_extensions);
  } catch (error) {
    report(error, "load-product-analytics");
  }
}

/** Initializes analytics for the signed-in agent, unless they must not be tracked. Never rejects. */
export async function initProductAnalytics(): Promise<void> {
  try {
    const { allowed, deniedBy } = await analyticsPermission();
    if (allowed) return await loadProductAnalytics();
    console.info(SKIP_REASONS[deniedBy]);
    analyticsService().productAnalytics.disable();
  } catch (error) {
    report(error, "init-product-analytics");
  }
}
