/*
 * Shows the guide tooltip in two settings: one that can be closed and opened again, and one with
 * an image that stays open. The wrappers have a minimum height to make room below the trigger.
 */
import { useState } from "react";
import { Button } from "../button/Button";
import { TooltipCopilot } from "./TooltipCopilot";

/**
 * The parent owns the visibility. The tooltip's own close action and the footer button share one
 * handler, and the trigger opens it again.
 */
export function WithAFooter() {
  const [isVisible, setIsVisible] = useState(true);
  const close = () => setIsVisible(false);
  return (
    <div style={{ display: "flex", minHeight: 220, alignItems: "flex-start" }}>
      <TooltipCopilot
        title="Answer from here"
        text="Your drafts now wait for you in every chat."
        placement="bottom-start"
        isVisible={isVisible}
        onClose={close}
        footer={
          <Button kind="primary" size="sm" onClick={close}>
            Got it
          </Button>
        }
        triggerRenderer={<Button onClick={() => setIsVisible(true)}>Show the guide</Button>}
      />
    </div>
  );
}

/**
 * Encoding is needed because the "#" of the fill colour would otherwise start a URL fragment and
 * cut the image off.
 */
const IMAGE = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 120"><path fill="#9cc7e8" d="M0 0h300v120H0z"/></svg>',
)}`;

/**
 * Visibility is fixed and closing does nothing, so the example can't be dismissed.
 */
export function WithAnImage() {
  return (
    <div style={{ display: "flex", minHeight: 300, alignItems: "flex-start" }}>
      <TooltipCopilot
        title="See who is typing"
        text="Customers show up here before they send their message."
        image={{ src: IMAGE, alt: "" }}
        placement="bottom-start"
        isVisible
        onClose={() => {}}
        triggerRenderer={<Button>Inbox</Button>}
      />
    </div>
  );
}
