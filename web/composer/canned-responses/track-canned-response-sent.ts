import { track } from "@/services/analytics/analytics.instance";

type CannedResponseSent = { canned_response_type: string; is_private_canned: boolean; placement?: string };

/** Reports a canned response that went out unchanged. */
export const trackCannedResponseSent = (sent: CannedResponseSent): void => track().cannedResponseSent(sent);
