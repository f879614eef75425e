import { useState } from "react";
import { track } from "@/services/analytics/analytics.instance";
import type { ForwardingPlacement } from "../../email-analytics";
import { SendForwardingInstructionsForm } from "./SendForwardingInstructionsForm";

/** The form that sends the instructions to an administrator. `sendForm` is false while it is closed. */
export function useSendInstructionsForm(usage: ForwardingPlacement) {
  // Counts the requests, so that a second one brings the open form into view again; 0 while it is closed.
  const [requests, setRequests] = useState(0);
  return {
    openSendForm(): void {
      track().buttonClicked({ action: "SEND_FORWARDING_INSTRUCTIONS", placement: usage });
      setRequests(requests + 1);
    },
    sendForm: requests > 0 && (
      // The key keeps the input, and the focus where it is, when other instructions are chosen above the form.
      <SendForwardingInstructionsForm key="send-form" focusKey={requests} onClose={() => setRequests(0)} />
    ),
  };
}
