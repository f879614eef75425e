/*
 * Turns the host's analytics on and off and holds the user that its events belong to. Enabling
 * loads the client, lifts the opt-out and identifies the user, then the organization. Loading and
 * identifying take time, so both remember the generation they started in and stop if a disable has
 * raised it since. Failures of these steps are logged rather than passed to the caller.
 */
import type { AnalyticsProperties, DesktopAnalyticsOptions, HostEnvironment } from "../contract";
import { hostSettings } from "../launch/host-settings";
import { createTrackingPlan } from "./tracking-plan";

const ORGANIZATION_GROUP = "organization";
const DESKTOP_PROPERTIES = { uses_desktop_app: true };
const INTERNAL_USER = "internal-user";

let userId: string | undefined;
/** Events of our own staff aren't tracked, from the next launch on. */
let disabled: boolean | undefined;
/** Incremented on each disable, to detect one that happens during a load. */
let generation = 0;

/** The host's own analytics, for the agent identified by the page. */
export const desktopAnalytics = {
  plan: createTrackingPlan(() => userId),
  getUserId: () => userId,
  isDisabled(): boolean {
    // Read from the settings on first use and cached from then on, a stored false included.
    // Enabling and disabling overwrite the cached value.
    disabled ??= hostSettings.get("AnalyticsDisabledForInternalUser") ?? false;
    return disabled;
  },
};

/**
 * Read the client through the plan each time: it is a getter, and a copy taken before loading
 * would stay null.
 */
const { plan } = desktopAnalytics;

export async function identifyDesktopUser(
  userProperties: AnalyticsProperties = {},
  organizationProperties?: AnalyticsProperties,
): Promise<void> {
  const { account_id: accountId, organization_id: organizationId } = userProperties;
  if (typeof accountId !== "string" || typeof organizationId !== "string") {
    console.warn("Missing account ID or organization ID for user identification");
    return;
  }
  const startedIn = generation;
  try {
    const groups = { [ORGANIZATION_GROUP]: organizationId };
    await plan.identify(accountId, { ...userProperties, ...DESKTOP_PROPERTIES }, { groups });
    if (startedIn !== generation) return;
    if (organizationProperties) {
      await plan.client?.identifyGroup(organizationProperties, { user_id: accountId, groups });
      console.info("Organization properties set for group:", organizationId);
    } else console.warn("No organization properties provided for user group identification");
    if (startedIn !== generation) return;
    // Set last, and only in the same generation. Otherwise a disable during the requests, say from
    // generation 0 to 1, would clear the id and this line would bring it back.
    userId = accountId;
    console.info("User identified with desktop analytics:", accountId);
  } catch (error) {
    console.error("Failed to identify user with desktop analytics:", error);
  }
}

export async function enableDesktopAnalytics(
  environment: HostEnvironment,
  { authCapabilities, userProperties, organizationProperties }: DesktopAnalyticsOptions,
): Promise<void> {
  const startedIn = generation;
  // Missing capabilities count as support for analytics.
  if (authCapabilities && !authCapabilities.supportsAnalytics) {
    console.info("Skipping desktop analytics: the current sign-in mode does not support analytics");
    return;
  }
  try {
    if (!(await plan.load({ environment }))) return;
    // Must precede the write below, or a late enable would erase the setting that a disable has
    // just stored.
    if (startedIn !== generation) {
      console.info("Skipping desktop analytics: it was disabled while loading");
      return;
    }
    hostSettings.set("AnalyticsDisabledForInternalUser", false);
    disabled = false;
    // Loading keeps an existing client, which may still be opted out from an earlier disable.
    plan.client?.setOptOut(false);
    await identifyDesktopUser(userProperties, organizationProperties);
  } catch (error) {
    console.error("Failed to initialize desktop analytics:", error);
  }
}

export async function disableDesktopAnalytics({ reason }: { reason: string }): Promise<void> {
  // Raised before anything that can throw, so that an enable in progress stops in any case.
  generation += 1;
  disabled = true;
  try {
    // Other reasons last only until the process ends.
    if (reason === INTERNAL_USER) hostSettings.set("AnalyticsDisabledForInternalUser", true);
    plan.client?.setOptOut(true);
    userId = undefined;
    console.info("Desktop analytics disabled:", reason);
  } catch (error) {
    console.error("Failed to disable desktop analytics:", error);
  }
}
