/*
 * Shows the composer's menu while the trigger has a query, and loads the menu's code only when it
 * is first rendered. The trigger's query and the `disabled` flag together decide whether the menu
 * is open, and that state is reported to the composer through its context. Once opened, the
 * wrapper stays mounted and only the menu inside it comes and goes.
 */
import { useEffect, useState } from "react";
import type { ActionPickerTrigger } from "@/composer/action-picker/action-picker-trigger";
import { useActionPickerTrigger } from "@/composer/ticket/use-action-picker-trigger";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { useTicketComposer } from "../ticket-composer-context";
import { useTicketToolbarActions } from "../toolbar/use-ticket-toolbar-actions";

const Menu = lazyWithRetry(async () => (await import("./TicketActionPickerMenu")).TicketActionPickerMenu);

interface PickerProps {
  trigger: ActionPickerTrigger;
  isOpen: boolean;
}

function Picker({ trigger, isOpen }: PickerProps) {
  // A tool's own picker outlives the menu that opened it.
  const { actions, picker } = useTicketToolbarActions(AnalyticsPlacement.ACTION_PICKER);
  function handleError(error: unknown): void {
    logError("Failed to open the composer's menu:", error);
    showToast({ kind: "error", content: "Something went wrong. Try again." });
    trigger.dismiss();
  }
  return (
    <>
      {isOpen && (
        <ContentBoundary onError={handleError}>
          <Menu trigger={trigger} tools={actions} />
        </ContentBoundary>
      )}
      {picker}
    </>
  );
}

/** Opens the menu of the composer's tools and the ticket's actions on "/". */
export function TicketActionPicker({ disabled }: { disabled: boolean }) {
  const trigger = useActionPickerTrigger();
  const { setIsActionPickerOpen } = useTicketComposer().inlineRefinement;
  // An empty query is an open menu with nothing typed yet, so the test is against null and not for
  // truthiness.
  const isOpen = trigger.query !== null && !disabled;
  const [wasOpen, setWasOpen] = useState(isOpen);
  // Set during render, so the picker mounts without waiting for an effect. Nothing sets it back to
  // false, otherwise closing the menu would unmount `picker` as well.
  if (isOpen && !wasOpen) setWasOpen(true);
  useEffect(() => setIsActionPickerOpen(isOpen), [isOpen, setIsActionPickerOpen]);
  return wasOpen && <Picker trigger={trigger} isOpen={isOpen} />;
}
