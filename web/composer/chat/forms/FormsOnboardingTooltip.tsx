/*
 * Shows an introductory tooltip next to `trigger`, driven by `customFormsTooltipState` in the
 * inbox chats store. One effect moves that state from "pending" to "shown" after a delay, the
 * other closes the tooltip once the agent clicks or types in the message box, and rendering
 * follows the same state. Because the state is shared through the store, the plus button can
 * highlight itself while the tooltip is open.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { useEffect } from "react";
import { Button } from "@/design-system/button/Button";
import { FloatingPortal } from "@/design-system/floating/FloatingPortal";
import { TooltipCopilot } from "@/design-system/tooltip-copilot/TooltipCopilot";
import { getStoreKeys } from "@/services/user-configuration/store-utils";
import { useSeenMark } from "@/services/user-configuration/use-seen-mark";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { getMessageBoxElement } from "../message-box-element";

const DELAY = 1500;

const close = () => useInboxChatsStore.getState().setCustomFormsTooltipState("closed");

/** Points at the plus button once per user. Mount it only while custom forms are promoted. */
export function FormsOnboardingTooltip({ trigger, onTry }: { trigger: HTMLElement; onTry: () => void }) {
  const [editor] = useLexicalComposerContext();
  const state = useInboxChatsStore((store) => store.customFormsTooltipState);
  const { isUnseen, markSeen } = useSeenMark(getStoreKeys().INBOX.CHATS.PLUS_BUTTON_CUSTOM_FORMS_TOOLTIP_SEEN);

  // Unmounting before the delay ends clears the timer. The state then stays "pending" and
  // unmarked, so the next mount waits the full delay again.
  useEffect(() => {
    if (!isUnseen || state !== "pending") return;
    const timer = setTimeout(() => {
      useInboxChatsStore.getState().setCustomFormsTooltipState("shown");
      // Marked when shown, not when closed, so an agent who never dismisses it has still seen it.
      // The tooltip stays open, as rendering depends on `state` alone.
      markSeen();
    }, DELAY);
    return () => clearTimeout(timer);
  }, [isUnseen, state, markSeen]);

  useEffect(() => {
    if (state !== "shown") return;
    const listeners = new AbortController();
    // Capturing runs `close` before handlers deeper in the box, so one that stops propagation
    // can't keep the tooltip open. One abort removes both listeners.
    for (const type of ["pointerdown", "keydown"]) {
      getMessageBoxElement(editor)?.addEventListener(type, close, { capture: true, signal: listeners.signal });
    }
    return () => listeners.abort();
  }, [editor, state]);

  if (state !== "shown") return null;
  return (
    <FloatingPortal>
      <TooltipCopilot
        isVisible
        placement="top"
        floatingStrategy="fixed"
        referenceElement={trigger}
        title="Send a form in the chat"
        text="Collect an order number or contact details with a form that the customer fills in without leaving the chat."
        onClose={close}
        footer={
          <Button
            kind="primary"
            size="sm"
            onClick={(event) => {
              // The message box would take the focus away from the menu.
              event.stopPropagation();
              close();
              onTry();
            }}
          >
            Try it
          </Button>
        }
      />
    </FloatingPortal>
  );
}
