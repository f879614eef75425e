/*
 * Turns phone numbers from the API into table rows, and derives each row's status label and
 * action. Both look at missing verification first, and then at the status together with the
 * registration. The action also decides the sort order, so changing which action a row gets moves
 * it in the table.
 */
import type { PillKind } from "@/design-system/pill/Pill";
import {
  type WhatsAppCodeVerificationStatus,
  WhatsAppNumberStatus,
  type WhatsAppPhoneNumber,
} from "@/services/whatsapp/whatsapp.types";

export interface WhatsAppNumberRow {
  id: string;
  phoneNumber: string;
  displayName: string;
  status: WhatsAppNumberStatus;
  codeVerificationStatus: WhatsAppCodeVerificationStatus;
  /**
   * Read together with the status: a `CONNECTED` number with false here is offered for connecting.
   */
  ruxoRegistered: boolean;
}

interface StatusLabel {
  kind: PillKind;
  value: string;
  infoTooltip?: string;
}

/**
 * Partial, so that looking up a status without an entry is typed as possibly undefined and callers
 * have to handle it.
 */
const STATUS_LABELS: Partial<Record<string, StatusLabel>> = {
  CONNECTED: { kind: "success", value: "Connected" },
  DISCONNECTED: { kind: "default", value: "Disconnected" },
  PENDING: { kind: "info", value: "Pending", infoTooltip: "Connect this number to start receiving messages." },
  FLAGGED: { kind: "warning", value: "Flagged", infoTooltip: "Meta has flagged this number for low message quality." },
  RESTRICTED: { kind: "error", value: "Restricted", infoTooltip: "This number has reached its messaging limit." },
  BANNED: { kind: "error", value: "Banned", infoTooltip: "Meta has banned this number from WhatsApp." },
  OFFLINE: {
    kind: "error",
    value: "Offline",
    infoTooltip: "WhatsApp can't reach this number. Check WhatsApp Manager.",
  },
};

const needsVerification = ({ codeVerificationStatus: status }: WhatsAppNumberRow) =>
  status === "NOT_VERIFIED" || status === "EXPIRED";

export const isConnectedHere = (row: WhatsAppNumberRow) =>
  row.status === WhatsAppNumberStatus.Connected && row.ruxoRegistered;

const isConnectedElsewhere = (row: WhatsAppNumberRow) =>
  row.status === WhatsAppNumberStatus.Connected && !row.ruxoRegistered;

/** Undefined for a status that Meta has added since. */
export function getStatusLabel(row: WhatsAppNumberRow): StatusLabel | undefined {
  // Checked before the status, so a `CONNECTED` number whose verification has `EXPIRED` is
  // labelled Unverified, not Connected.
  if (needsVerification(row)) {
    return { kind: "warning", value: "Unverified", infoTooltip: "Verify this number to send and receive messages." };
  }
  return isConnectedElsewhere(row) ? { kind: "warning", value: "Not connected" } : STATUS_LABELS[row.status];
}

/** In the order of the table. */
const ACTIONS = ["menu", "connect", "verify", "none"] as const;

export function getRowAction(row: WhatsAppNumberRow): (typeof ACTIONS)[number] {
  if (needsVerification(row)) return "verify";
  if (isConnectedHere(row)) return "menu";
  const isIdle = row.status === WhatsAppNumberStatus.Disconnected || row.status === WhatsAppNumberStatus.Pending;
  // Verified numbers that are flagged, restricted, banned or offline end up with "none", as does a
  // status not known here.
  return isIdle || isConnectedElsewhere(row) ? "connect" : "none";
}

/**
 * The position in `ACTIONS`: 0 for menu, 1 for connect, 2 for verify and 3 for none. Reordering
 * that list reorders the table.
 */
const getRank = (row: WhatsAppNumberRow) => ACTIONS.indexOf(getRowAction(row));

/**
 * Sorting works on the new array from `map`, so the input keeps its order. A menu row against a
 * verify row gives 0 - 2 = -2 and goes first; equal ranks give 0, and the display name decides.
 */
export const toWhatsAppNumberRows = (numbers: WhatsAppPhoneNumber[]): WhatsAppNumberRow[] =>
  numbers
    .map((number) => ({
      id: number.id,
      phoneNumber: number.display_phone_number,
      displayName: number.verified_name,
      status: number.status,
      codeVerificationStatus: number.code_verification_status,
      ruxoRegistered: number.ruxo_registered,
    }))
    .sort((a, b) => getRank(a) - getRank(b) || a.displayName.localeCompare(b.displayName));
