import { SendButton } from "@/composer/toolbar/SendButton";
import { ListItem } from "@/design-system/list-item/ListItem";
import { TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { useTicketComposer } from "../ticket-composer-context";

const OTHER_STATUSES = [
  { key: "send-as-open", label: "Send as Open", status: TicketStatus.Open },
  { key: "send-as-on-hold", label: "Send as On hold", status: TicketStatus.OnHold },
  { key: "send-as-solved", label: "Send as Solved", status: TicketStatus.Solved },
  { key: "send-as-closed", label: "Send as Closed", status: TicketStatus.Closed },
];

export function TicketSendButton({ isNarrowViewport }: { isNarrowViewport: boolean }) {
  const { isPrivate, disableSendButton, isSending, sendPrivateMessage, sendMessageWithStatus } = useTicketComposer();
  const button = { isNarrowViewport, disabled: disableSendButton || isSending };
  if (isPrivate) return <SendButton {...button} label="Send" onClick={sendPrivateMessage} />;
  return (
    <SendButton
      {...button}
      label="Send as Pending"
      onClick={() => sendMessageWithStatus(TicketStatus.Pending)}
      options={OTHER_STATUSES.map(({ key, label, status }) => ({
        key,
        element: <ListItem>{label}</ListItem>,
        onClick: () => sendMessageWithStatus(status),
      }))}
    />
  );
}
