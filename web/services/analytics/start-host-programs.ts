/*
 * Hands the signed-in user over to the desktop application through its bridge, as two independent
 * tasks run side by side. One sends the account id for crash reports. The other asks for
 * permission first, then either disables the desktop's analytics with a reason or initializes it
 * with capabilities, user and organization properties. Each task runs only when its part of the
 * host configuration is set, and each logs its own failures.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { logError } from "@/foundation/observability/log-error";
import { accountQuery } from "../accounts/accounts.get";
import { authService } from "../auth/auth.instance";
import { analyticsPermission } from "./identification/analytics-permission";
import { computeAnalyticsUserProperties, getOrganizationProperties } from "./identification/analytics-user-properties";

/**
 * The keys are the values of deniedBy, so a new reason for denial needs a message here.
 */
const SKIP_REASONS = {
  "auth-mode": "Skipping desktop analytics initialization - analytics not supported by current auth mode",
  "internal-user": "Skipping desktop analytics initialization for internal user in production",
};

/** Identifies the user to the desktop application's analytics, or opts them out. */
async function initializeDesktopAnalytics(): Promise<void> {
  try {
    const { allowed, deniedBy } = await analyticsPermission();
    if (!allowed) {
      console.info(SKIP_REASONS[deniedBy]);
      await desktopBridge().disableAnalytics({ reason: deniedBy });
      return;
    }
    const authCapabilities = authService().getCapabilities();
    const user = await computeAnalyticsUserProperties();
    // Without a description of the user, analytics still starts, but with the capabilities alone,
    // so no user or organization properties are sent.
    if (!user) {
      console.warn("Initializing desktop analytics, but nobody is identified: the user could not be described");
      await desktopBridge().initializeAnalytics({ authCapabilities });
      return;
    }
    console.info("Initializing desktop analytics with user properties");
    await desktopBridge().initializeAnalytics({
      authCapabilities,
      userProperties: { ...user },
      organizationProperties: getOrganizationProperties(user),
    });
  } catch (error) {
    logError("Failed to initialize desktop analytics:", error);
  }
}

/** Identifies the user in desktop crash reports, by account id only. */
async function identifyDesktopCrashReportUser(): Promise<void> {
  try {
    const { account_id } = await accountQuery.ensure();
    await desktopBridge().identifyErrorMonitoringUser({ user: { id: account_id } });
  } catch (error) {
    console.warn("Failed to identify the user of crash reports:", error);
  }
}

/** Passes the signed-in user to the desktop application's analytics and crash reporting, if any. Never rejects. */
export async function startHostScripts(): Promise<void> {
  const { errorMonitoringAddress, productAnalytics } = getConfig().host;
  // A part that isn't configured leaves a falsy value in the list, which Promise.all accepts as
  // already settled. Because both helpers catch their errors, a failure in one doesn't cut the
  // other short.
  await Promise.all([
    errorMonitoringAddress && identifyDesktopCrashReportUser(),
    productAnalytics && initializeDesktopAnalytics(),
  ]);
}
