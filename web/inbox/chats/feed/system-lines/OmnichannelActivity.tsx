/*
 * Shows the line for a keyword sent by SMS, where the event's subtype picks the title, the icon,
 * the kind and the detail text.
 */
import { SystemMessage } from "@/conversation/SystemMessage";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { Sms } from "@/icons/lib/Sms";
import { type SystemEvent, SystemEventSubtype } from "@/services/agent-chat/chat.types";
import { getLineTimes } from "../event-renderer";

/**
 * Also acts as a filter in `SYSTEM_LINES`: an event whose subtype has no title here isn't given to
 * this component.
 */
export const SMS_KEYWORD_TITLES = new Map<string, string>([
  [SystemEventSubtype.OptedIn, "Customer opted in to text messages"],
  [SystemEventSubtype.OptedOut, "Customer opted out of text messages"],
  [SystemEventSubtype.Help, "Customer asked for help"],
]);

/** A keyword that the customer sent by SMS and that was answered automatically. */
export function OmnichannelActivity({ event }: { event: SystemEvent }) {
  // An opt-in alone looks positive; the other keywords share the info look.
  const hasOptedIn = event.subtype === SystemEventSubtype.OptedIn;
  return (
    <SystemMessage
      alignment="left"
      titleBold
      kind={hasOptedIn ? "positive" : "info"}
      icon={hasOptedIn ? CheckCircle : Sms}
      details={[
        event.subtype === SystemEventSubtype.Help
          ? "Help message sent to customer."
          : "Confirmation message sent to customer.",
      ]}
      {...getLineTimes(event)}
    >
      {SMS_KEYWORD_TITLES.get(event.subtype)}
    </SystemMessage>
  );
}
