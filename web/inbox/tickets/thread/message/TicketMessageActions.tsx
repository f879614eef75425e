/*
 * Offers the actions of a message: a copy button for each, and for clients' messages a menu as
 * well. The menu is put together from the props that are given, so the caller decides what it
 * holds by leaving some out. The original's toggle only reports the click, as its state lives with
 * the caller.
 */
import { CopyMessageButton } from "@/conversation/CopyMessageButton";
import { openCustomerProfile } from "@/customer-details/hover-card/open-customer-profile";
import { optionalMenuItem } from "@/design-system/action-menu/action-menu.helpers";
import { ContentCopy } from "@/icons/lib/ContentCopy";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { VisibilityOff } from "@/icons/lib/VisibilityOff";
import { VisibilityOn } from "@/icons/lib/VisibilityOn";
import { track } from "@/services/analytics/analytics.instance";
import { getCachedMergedCustomer, isCustomerVip } from "@/services/customer-data/merged-customers.get";
import type { TicketEvent } from "@/services/fernholt/tickets/tickets.types";
import { copyWithToast } from "../../actions/copy-with-toast";
import { menuItem } from "../../actions/menu-item";
import { TicketMenuButton } from "../../actions/TicketMenuButton";
import styles from "./TicketMessage.module.css";

interface TicketMessageActionsProps {
  /** The text to copy. */
  message: string;
  authorType: TicketEvent["author"]["type"];
  /**
   * Without it there is no entry for copying the address. The caller may pass an author's ID here
   * for team messages too, where the menu isn't shown.
   */
  customerEmail?: string;
  /**
   * Given for the requester only, so other clients have no profile entry.
   */
  customerId?: string;
  isShowingOriginal?: boolean;
  /**
   * Its presence alone decides whether the toggle appears; `isShowingOriginal` just picks the
   * label and icon.
   */
  onToggleOriginal?: () => void;
}

async function copyCustomerEmail(email: string): Promise<void> {
  // Tracked only after the copy has succeeded, so failed tries aren't counted.
  if (await copyWithToast(email, "Customer email copied"))
    track().copyCustomerEmail({ placement: "ticket_quick_copy" });
}

function viewCustomerProfile(customerId: string): void {
  // Whether the customer is a VIP is known only if their record is cached. Otherwise the spread
  // adds nothing, and the event lacks the property instead of claiming `false`.
  const vipState = getCachedMergedCustomer(customerId) && { customer_is_vip: isCustomerVip(customerId) };
  track().customerProfileClicked({ placement: "ticket_quick_copy", ...vipState });
  openCustomerProfile(customerId);
}

export function TicketMessageActions(props: TicketMessageActionsProps) {
  const { message, authorType, customerEmail, customerId, isShowingOriginal = false, onToggleOriginal } = props;
  // The order here is the order in the menu. For a client who isn't the requester only the address
  // is left: no toggle and no profile.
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
    ...optionalMenuItem(
      customerId !== undefined &&
        menuItem({
          key: "view-customer-profile",
          icon: OpenInNew,
          label: "View customer profile",
          onClick: () => viewCustomerProfile(customerId),
        }),
    ),
  ];
  // The author's type is checked as well as the options, because a team message can have an
  // option, the author's ID, that isn't a customer's address.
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
