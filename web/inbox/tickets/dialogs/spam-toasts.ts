/*
 * Words the outcome of a move to Spam, alone or together with the blocking of the sender, as
 * toasts that the caller shows.
 */
import type { Toast, ToastAction } from "@/design-system/toast/toasts";

export type BlockResult = "blocked" | "already-blocked" | "failed";

export const getMoveToast = (isMoved: boolean): Toast =>
  isMoved
    ? { kind: "success", content: "Ticket moved to Spam." }
    : { kind: "error", content: "Couldn't move ticket to Spam." };

/** The toasts that describe a move to Spam together with the blocking of its sender. */
export function getSpamToasts(isMoved: boolean, block: BlockResult, email: string, action?: ToastAction): Toast[] {
  // Only the results that leave the address on the list carry the action leading there.
  const blockToasts: Record<BlockResult, Toast> = {
    blocked: { kind: "success", content: `${email} is blocked. Its tickets go to Spam from now on.`, action },
    "already-blocked": { kind: "info", content: `${email} is already blocked.`, action },
    failed: { kind: "error", content: "Couldn't block the address." },
  };
  // The "blocked" toast mentions Spam already, so full success needs no second one. A failed move
  // with a blocked sender gives an error and then a success.
  return isMoved && block === "blocked" ? [blockToasts.blocked] : [getMoveToast(isMoved), blockToasts[block]];
}
