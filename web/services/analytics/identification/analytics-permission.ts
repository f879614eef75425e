/*
 * Decides whether the current user may be tracked and names the reason if not. The sign-in mode is
 * checked before the e-mail address.
 */
import { configService, getConfig } from "@/foundation/config/config.instance";
import { getCurrentAgentEmail } from "../../accounts/get-current-agent-email";
import { authService } from "../../auth/auth.instance";

/**
 * The optional deniedBy lets callers read the reason without checking allowed first.
 */
export type AnalyticsPermission =
  { allowed: true; deniedBy?: undefined } | { allowed: false; deniedBy: "auth-mode" | "internal-user" };

/** Whether the signed-in user may be tracked. Our own staff's accounts would skew the figures. */
export async function analyticsPermission(): Promise<AnalyticsPermission> {
  if (!authService().getCapabilities().supportsAnalytics) return { allowed: false, deniedBy: "auth-mode" };
  // The @ makes the whole domain match, not just its ending. Without an e-mail the user isn't
  // treated as internal.
  const isInternal = getCurrentAgentEmail()?.endsWith(`@${getConfig().misc.staffEmailDomain}`);
  // Outside production, staff are tracked like anyone else.
  if (isInternal && configService().isProduction()) return { allowed: false, deniedBy: "internal-user" };
  return { allowed: true };
}
