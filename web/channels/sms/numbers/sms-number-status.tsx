/*
 * Turns the status of an SMS number into what the user sees: a pill kind, a label, an optional
 * tooltip and an optional action. STATUSES is the one lookup table, and getSmsStatusDisplay reads
 * it with a fallback. SmsStatusPill draws the result but leaves the action aside, so a caller that
 * wants a button reads the action from getSmsStatusDisplay and its text from SMS_ACTION_LABELS.
 */
import { Pill, type PillKind } from "@/design-system/pill/Pill";
import type { SmsNumberStatus } from "@/services/sms/sms.types";

/**
 * A new action must get a label below, which the Record type enforces. It also needs its own
 * branch in useSmsStatusAction, where an unmatched action silently does nothing.
 */
export type SmsStatusAction = "setup-keyword-replies" | "register-brand" | "contact-support";

export const SMS_ACTION_LABELS: Record<SmsStatusAction, string> = {
  "setup-keyword-replies": "Set up",
  "register-brand": "Register",
  "contact-support": "Contact support",
};

interface StatusDisplay {
  kind: PillKind;
  label: string;
  tooltip?: string;
  /**
   * Absent when the user has nothing to do, as for `pending`, `active` and `in-review`.
   */
  action?: SmsStatusAction;
}

/**
 * Statuses built here share one label, so the tooltip is what tells them apart: a rejected
 * campaign and a rejected brand both read "Action required".
 */
const needsSupport = (tooltip: string): StatusDisplay => ({
  kind: "warning",
  label: "Action required",
  tooltip,
  action: "contact-support",
});

/** `pending` is a purchase that has no number yet. */
const STATUSES: Record<SmsNumberStatus | "pending", StatusDisplay> = {
  pending: { kind: "on-hold", label: "Pending" },
  active: { kind: "success", label: "Active" },
  "in-review": { kind: "on-hold", label: "In review" },
  "registration-required": { kind: "warning", label: "Registration required", action: "register-brand" },
  "campaign-rejection": needsSupport(
    "Your registration wasn’t approved. Contact support and we’ll help you fix it and resubmit.",
  ),
  "brand-rejection": needsSupport(
    "We couldn’t verify your business details with the carriers. Contact support and we’ll help you correct them.",
  ),
  "campaign-update-required": needsSupport(
    "Your registration needs a few changes before it can be approved. Contact support and we’ll go through them with you.",
  ),
  "support-required": needsSupport("Something is holding up your number setup. Contact support and we’ll sort it out."),
  "empty-keyword-replies": { kind: "warning", label: "Missing keyword replies", action: "setup-keyword-replies" },
};

/** A status that the service has learned since is shown as it comes. */
export const getSmsStatusDisplay = (status: keyof typeof STATUSES): StatusDisplay =>
  STATUSES[status] ?? { kind: "default", label: status };

export function SmsStatusPill({ status }: { status: keyof typeof STATUSES }) {
  const { kind, label, tooltip } = getSmsStatusDisplay(status);
  return <Pill kind={kind} value={label} infoTooltip={tooltip} infoTooltipProps={{ portal: true }} />;
}
