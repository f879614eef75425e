/*
 * Offers to move a ticket to Spam, to block its sender, or both, depending on `variant`. The
 * requests are wrapped so that they return an outcome instead of throwing; `finish` then shows the
 * toasts built from these outcomes and closes the dialog. `pending` records which button started
 * the work and keeps the dialog from being closed or used again in the meantime.
 */
import { type MouseEvent, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Link } from "@/design-system/link/Link";
import { Modal } from "@/design-system/modal/Modal";
import { ModalActionContent } from "@/design-system/modal/ModalActionContent";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { showToast, type Toast } from "@/design-system/toast/toasts";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { logError } from "@/foundation/observability/log-error";
import { AlertSpam } from "@/icons/lib/AlertSpam";
import { FernholtApiError } from "@/services/fernholt/fernholt-api.error";
import { FernholtApiErrorType, TicketSilo } from "@/services/fernholt/fernholt-api.types";
import { useAddSpamAddress } from "@/services/fernholt/spam/spam.update";
import type { TicketModal, TicketModalType } from "@/stores/inbox-tickets/dialog-state";
import { useMoveTicketToSilo } from "../actions/use-move-ticket-to-silo";
import { type BlockResult, getMoveToast, getSpamToasts } from "./spam-toasts";
import { useBlockedListLink } from "./use-blocked-list-link";

/**
 * Takes its fields from the stored dialog state, so a change to that state's type reaches these
 * props as well.
 */
interface MarkAsSpamModalProps extends Omit<Extract<TicketModal, { type: typeof TicketModalType.MarkAsSpam }>, "type"> {
  onClose: () => void;
}

/** Moves a ticket to Spam and blocks its sender. It closes whatever the outcome, which toasts describe. */
export function MarkAsSpamModal({ ticketID, email, variant, currentSilo, location, onClose }: MarkAsSpamModalProps) {
  // `silent`, because the outcome is told by the toasts passed to `finish`.
  const { moveTicketToSiloAsync } = useMoveTicketToSilo({ ticketID, currentSilo, location, silent: true });
  const { mutateAsync: addSpamAddress } = useAddSpamAddress();
  const blockedList = useBlockedListLink();
  // Undefined while idle. It isn't reset after a request, since each path ends by closing the
  // dialog.
  const [pending, setPending] = useState<"move" | "block">();
  const isMove = variant === "moveToSpam";

  // Turns success and failure into true and false. As it never rejects, a failed move can't hide
  // the result of the blocking in `Promise.all`.
  const move = (placement: string) =>
    moveTicketToSiloAsync(TicketSilo.Spam, placement).then(
      () => true,
      () => false,
    );

  async function blockSenderAddress(): Promise<BlockResult> {
    try {
      await addSpamAddress({ list: "blocked", create: { email } });
      return "blocked";
    } catch (error) {
      // A conflict means that the address is on the list already, which is the wanted state, so it
      // isn't logged as a failure.
      if (error instanceof FernholtApiError && error.errorType === FernholtApiErrorType.Conflict)
        return "already-blocked";
      logError("Failed to block a sender:", error);
      return "failed";
    }
  }

  function finish(toasts: Toast[]): void {
    for (const toast of toasts) showToast(toast);
    onClose();
  }

  async function moveOnly(): Promise<void> {
    setPending("move");
    finish([getMoveToast(await move("move_to"))]);
  }

  async function markAsSpam(): Promise<void> {
    setPending("block");
    // The two requests start together and don't depend on each other: a sender can be blocked
    // although the move failed, and the other way round. The second argument of the move only
    // tells the two variants apart.
    const [isMoved, block] = await Promise.all([
      move(isMove ? "move_and_block" : "direct_block"),
      blockSenderAddress(),
    ]);
    // Someone who may not manage the list has no link to it, and the toasts then come without an
    // action.
    const action = blockedList ? { label: "Blocked list", onClick: blockedList.open, closesOnClick: true } : undefined;
    finish(getSpamToasts(isMoved, block, email, action));
  }

  function openBlockedList(event: MouseEvent): void {
    // The link keeps a real `href`, but `open` does the navigation. This must come before the
    // check of `pending`, or a click during a request would make the browser follow the link.
    event.preventDefault();
    if (pending) return;
    // Closes first, so the dialog isn't left over the page that opens.
    onClose();
    blockedList?.open();
  }

  return (
    <ModalPortal>
      <Modal size="small" onClose={pending ? undefined : onClose}>
        <ModalActionContent
          title={isMove ? "Move to Spam" : "Block sender"}
          icon={<Icon source={AlertSpam} size="xxlarge" color={DesignToken.ContentBasicDisabled} />}
          actions={
            <>
              <Button
                kind="secondary"
                size="lg"
                loading={pending === "move"}
                disabled={pending === "block"}
                onClick={isMove ? moveOnly : onClose}
              >
                {isMove ? "Move only" : "Cancel"}
              </Button>
              <Button
                kind="destructive"
                size="lg"
                loading={pending === "block"}
                disabled={pending === "move"}
                onClick={markAsSpam}
              >
                {isMove ? "Move and block" : "Block sender"}
              </Button>
            </>
          }
        >
          {isMove ? (
            <>
              This ticket will be moved to Spam. <br /> Blocking <strong>{email}</strong> also sends future tickets from
              this address to Spam.
            </>
          ) : (
            <>
              This ticket and all future tickets from <strong>{email}</strong> will be sent to Spam.
            </>
          )}
          {blockedList && (
            <>
              <br />
              Manage blocked addresses in the{" "}
              <Link href={blockedList.href} onClick={openBlockedList}>
                Blocked list
              </Link>
              .
            </>
          )}
        </ModalActionContent>
      </Modal>
    </ModalPortal>
  );
}
