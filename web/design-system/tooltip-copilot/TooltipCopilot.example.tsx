import { useState } from "react";
import { Button } from "../button/Button";
import { TooltipCopilot } from "./TooltipCopilot";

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
