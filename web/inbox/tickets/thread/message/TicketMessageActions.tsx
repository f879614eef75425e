import { CopyMessageButton } from "@/conversation/CopyMessageButton";
import { optionalMenuItem } from "@/design-system/action-menu/action-menu.helpers";
import { ContentCopy } from "@/icons/lib/ContentCopy";
import { VisibilityOff } from "@/icons/lib/VisibilityOff";
import { VisibilityOn } from "@/icons/lib/VisibilityOn";
import { track } from "@/services/analytics/analytics.instance";
import type { TicketEvent } from "@/services/fernholt/tickets/tickets.types";
import { copyWithToast } from "../../actions/copy-with-toast";
import { menuItem } from "../../actions/menu-item";
import { TicketMenuButton } from "../../actions/TicketMenuButton";
import styles from "./TicketMessage.module.css";

interface TicketMessageActionsProps {
  /** The text to copy. */
  message: string;
  authorType: TicketEvent["author"]["type"];
  customerEmail?: string;
  isShowingOriginal?: boolean;
  onToggleOriginal?: () => void;
}

async function copyCustomerEmail(email: string): Promise<void> {
  if (await copyWithToast(email, "Customer email copied"))
    track().copyCustomerEmail({ placement: "ticket_quick_copy" });
}

export function TicketMessageActions(props: TicketMessageActionsProps) {
  const { message, authorType, customerEmail, isShowingOriginal = false, onToggleOriginal } = props;
  const options = [
    ...optionalMenuItem(
      onToggleOriginal &&
        menuItem({
          key: "toggle-original",
          icon: isShowingOriginal ? VisibilityOff : VisibilityOn,
          label: isShowingOriginal ? "Hide original" : "Show original",
          onClick: onToggleOriginal,
        }),
    ),
    ...optionalMenuItem(
      customerEmail !== undefined &&
        menuItem({
          key: "copy-customer-email",
          icon: ContentCopy,
          label: "Copy customer email",
          onClick: () => void copyCustomerEmail(customerEmail),
        }),
    ),
  ];
  return (
    <div className={styles["message-actions-wrapper"]}>
      <CopyMessageButton
        text={message}
        ariaLabel="Copy message to clipboard"
        tooltip="Copy message"
        onSuccess={() => track().ticketMessageCopied()}
      />
      {authorType === "client" && options.length > 0 && <TicketMenuButton options={options} buttonSize="xs" />}
    </div>
  );
}
