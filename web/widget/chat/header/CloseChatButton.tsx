/*
 * Lets the customer end a chat after confirming it in a dialog. `canCloseChat` decides whether
 * that is offered, and the chat menu uses it together with the dialog as well. Confirming sends an
 * update that makes the chat inactive, and the dialog goes away once that succeeds.
 */
import { useId, useState } from "react";
import { IconButton, WidgetActionButton } from "../../elements/buttons";
import { Caption } from "../../elements/InlineField";
import { CloseIcon, LeaveIcon } from "../../elements/icons/widget-icons";
import { ModalHeading, WidgetModal } from "../../elements/WidgetModal";
import { WidgetTooltip } from "../../elements/WidgetTooltip";
import { mirroweChatId } from "../../store/ids";
import { useIsPreview, useLocalize, useWidgetSelector, useWidgetStore } from "../../store/store-context";
import type { WidgetStore } from "../../store/widget-store";

/**
 * False for the Mirrowe chat, for a chat that is unknown or inactive, and in picture-in-picture
 * mode.
 */
export const canCloseChat = (store: WidgetStore, chatId: string) =>
  chatId !== mirroweChatId && Boolean(store.getChat(chatId)?.active) && !store.getApplicationState("pipMode");

export function CloseChatModal({ chatId, onClose }: { chatId: string; onClose: () => void }) {
  const store = useWidgetStore();
  const localize = useLocalize();
  const isPreview = useIsPreview();
  const headingId = useId();
  const [status, setStatus] = useState<"idle" | "busy" | "failed">("idle");

  // A preview only dismisses the dialog and sends nothing. Otherwise the button stays pending
  // until the request settles; a failure shows the alert and ends the pending state, with the
  // dialog still open for another try.
  function closeChat() {
    if (isPreview) return onClose();
    setStatus("busy");
    store.requestUpdateChat(chatId, { active: false }).then(onClose, () => setStatus("failed"));
  }

  return (
    <WidgetModal labelledBy={headingId} icon={<LeaveIcon />} onClose={onClose}>
      <ModalHeading id={headingId}>{localize("leave_chat_confirm")}</ModalHeading>
      {status === "failed" && (
        <Caption role="alert" style={{ textAlign: "center" }}>
          {localize("lost_connection")}
        </Caption>
      )}
      <WidgetActionButton destructive pending={status === "busy"} onClick={closeChat}>
        {localize("close_chat")}
      </WidgetActionButton>
    </WidgetModal>
  );
}

/** Shows while the chat can be closed, and as long as its dialog is open. */
export function CloseChatButton({ chatId, withBackground }: { chatId: string; withBackground?: boolean }) {
  const label = useLocalize()("close_chat");
  const [isOpen, setIsOpen] = useState(false);
  // Closing makes the chat inactive, so without `isOpen` the dialog could vanish before its
  // request has settled. The selector hook stands first because `&&` would otherwise skip it in
  // some renders, and hooks must run in the same order each time.
  if (!useWidgetSelector((store) => canCloseChat(store, chatId)) && !isOpen) return null;
  return (
    <>
      <WidgetTooltip description={label}>
        <IconButton aria-label={label} withBackground={withBackground} onClick={() => setIsOpen(true)}>
          <CloseIcon size={20} />
        </IconButton>
      </WidgetTooltip>
      {isOpen && <CloseChatModal chatId={chatId} onClose={() => setIsOpen(false)} />}
    </>
  );
}
