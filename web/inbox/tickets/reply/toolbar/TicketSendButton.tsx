/*
 * Renders the control that sends the message: a plain button for a private note, and for a reply a
 * split button whose menu sends with another status. Sending itself and its progress belong to the
 * composer context.
 */
import { SendButton, SendLabel } from "@/composer/toolbar/SendButton";
import { ListItem } from "@/design-system/list-item/ListItem";
import { SplitButton } from "@/design-system/split-button/SplitButton";
import { TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { useTicketComposer } from "../ticket-composer-context";

/**
 * Also the accessible name, which therefore stays complete when the viewport is narrow.
 */
const LABEL = "Send as Pending";
/**
 * Pending is left out because the main part of the button already sends with it.
 */
const OTHER_STATUSES = [
  { key: "send-as-open", label: "Send as Open", status: TicketStatus.Open },
  { key: "send-as-on-hold", label: "Send as On hold", status: TicketStatus.OnHold },
  { key: "send-as-solved", label: "Send as Solved", status: TicketStatus.Solved },
  { key: "send-as-closed", label: "Send as Closed", status: TicketStatus.Closed },
];

export function TicketSendButton({ isNarrowViewport }: { isNarrowViewport: boolean }) {
  const { isPrivate, disableSendButton, isSending, sendPrivateMessage, sendMessageWithStatus } = useTicketComposer();
  if (isPrivate)
    return (
      <SendButton
        isNarrowViewport={isNarrowViewport}
        disabled={disableSendButton}
        loading={isSending}
        onClick={sendPrivateMessage}
      />
    );
  // A send in progress disables the control as well as showing the spinner, so that a second
  // status isn't sent meanwhile.
  return (
    <SplitButton
      kind="primary"
      size="sm"
      aria-label={LABEL}
      disabled={disableSendButton || isSending}
      leadingLoading={isSending || undefined}
      onClick={() => sendMessageWithStatus(TicketStatus.Pending)}
      options={OTHER_STATUSES.map(({ key, label, status }) => ({
        key,
        element: <ListItem>{label}</ListItem>,
        onClick: () => sendMessageWithStatus(status),
      }))}
    >
      <SendLabel label={LABEL} isNarrowViewport={isNarrowViewport} />
    </SplitButton>
  );
}
