/*
 * Tells the user that a tab has failed and offers two ways on. The Reload button runs the handler
 * passed in by ChecklistBoundary, and a second button toggles the support chat, which is offered
 * only while the chat widget has a state.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { Info } from "@/icons/lib/Info";
import { toggleChatWidget } from "@/services/support-chat/toggle-chat-widget";
import { useWidgetState } from "@/services/support-chat/widget-state";

/** What a tab of the checklist shows after it has failed. */
export function ChecklistErrorView({ onReload }: { onReload: () => Promise<void> }) {
  const [isReloading, setIsReloading] = useState(false);
  const supportChat = useWidgetState();

  async function reload() {
    setIsReloading(true);
    // Awaited, so that the button keeps its loading state through the refetching, the clearing of
    // old errors and the navigation in ChecklistBoundary.
    await onReload();
    setIsReloading(false);
  }

  return (
    <EmptyState
      centered
      icon={<Icon source={Info} />}
      title="Can't load this view"
      description="Reload the page. If that doesn't work, contact support."
      actions={
        <>
          <Button kind="primary" loading={isReloading} onClick={reload}>
            Reload
          </Button>
          {supportChat && <Button onClick={() => toggleChatWidget(supportChat)}>Contact support</Button>}
        </>
      }
    />
  );
}
