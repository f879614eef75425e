/*
 * Builds the menu of a customer's row: the list's own items, then VIP, ticket, Copilot and ban.
 * The ticket and ban options are left out when permissions or the customer's data don't allow
 * them. Banning goes through `useCustomerRowModals`, so these hooks must run inside
 * `CustomerRowModals`, while a new ticket is opened through the inbox tickets store. A suggested
 * email can stand in for a missing one when a ticket is created.
 */
import { useAskCopilotAboutCustomer } from "@/customer-details/copilot/use-ask-copilot-about-customer";
import { toggleVip } from "@/customer-details/vip/toggle-vip";
import { vipStrings } from "@/customer-details/vip/vip-strings";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import type { IconComponent } from "@/icons/icon-component";
import { Block } from "@/icons/lib/Block";
import { Copilot } from "@/icons/lib/Copilot";
import { Crown } from "@/icons/lib/Crown";
import { CrownOff } from "@/icons/lib/CrownOff";
import { LockOpen } from "@/icons/lib/LockOpen";
import { Tickets } from "@/icons/lib/Tickets";
import type { Customer } from "@/services/agent-chat/customer.types";
import { getVisit } from "@/services/agent-chat/customers/customer-state";
import { track } from "@/services/analytics/analytics.instance";
import { useIsCustomerBanned } from "@/services/configuration/use-is-customer-banned";
import { VIP_LEVEL } from "@/services/customer-data/merged-customers.get";
import { Permission } from "@/services/permissions/permissions";
import { useCanBanCustomers } from "@/services/permissions/use-can-ban-customers";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { TicketModalType } from "@/stores/inbox-tickets/dialog-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { useCustomerRowModals } from "./CustomerRowModals";
import { getContactSuggestion } from "./contact-suggestion";

export const createRowAction = (
  key: string,
  icon: IconComponent,
  label: string,
  onClick: ActionMenuOption["onClick"],
): ActionMenuOption => ({ key, onClick, element: <ListItem leftNode={<Icon source={icon} />}>{label}</ListItem> });

/**
 * Gives at most one of the two options; undefined means that the menu has neither.
 */
function useBanAction(customer: Customer): ActionMenuOption | undefined {
  const { onBanCustomer, onUnbanCustomer } = useCustomerRowModals();
  const canBan = useCanBanCustomers();
  const canUnban = usePermissionResolver().resolver(Permission.PerformUnbanCustomer);
  // A ban blocks an IP address, which somebody who has never been on the website doesn't have.
  const isOffered = Boolean(getVisit(customer)?.ip) && (canBan || canUnban);
  // Hooks can't be skipped, so the call gets undefined in place of the customer when there is
  // nothing to offer.
  const { isBanned } = useIsCustomerBanned(isOffered ? customer : undefined);
  // The permission has to fit the customer's present state. Somebody who may ban but not unban
  // gets "Ban customer" for one who isn't banned, and no option for one who is.
  if (!isOffered || !(isBanned ? canUnban : canBan)) return undefined;
  return isBanned
    ? createRowAction("unban-customer", LockOpen, "Unban customer", () => onUnbanCustomer(customer))
    : createRowAction("ban-customer", Block, "Ban customer", () => onBanCustomer(customer.id));
}

export interface CustomerRowActionsOptions {
  customer: Customer;
  /** For analytics. */
  placement: string;
  /** The URL that shows the customer's details beside this list. */
  detailUrl: string;
  /** The list's own actions, which come first. */
  extraItems?: ActionMenuOption[];
}

export function useCustomerRowActions({
  customer,
  placement,
  detailUrl,
  extraItems = [],
}: CustomerRowActionsOptions): ActionMenuOption[] {
  // Decides with `email` below whether the ticket option is there at all.
  const canCreateTickets = usePermissionResolver().resolver(Permission.CreateTickets);
  const askCopilot = useAskCopilotAboutCustomer(placement);
  const banAction = useBanAction(customer);
  const isVip = customer.relationship_level === VIP_LEVEL;
  // Undefined whenever the customer has an email, so the suggestion and the customer's own address
  // never compete.
  const suggestion = getContactSuggestion(customer, "email");
  // An empty email counts as missing, hence `||`. If there is no suggestion either, the ticket
  // option is left out.
  const email = customer.email || suggestion?.value;

  function createTicket() {
    // Handed over as a callback, so opening the modal doesn't yet save the suggested email. It is
    // undefined for a customer who has an email already.
    const onSuggestedEmailUsed = suggestion && (() => suggestion.onAccept(suggestion.value));
    // Reads the store at the moment of the click, which spares the row a subscription to it.
    useInboxTicketsStore.getState().openModal({
      type: TicketModalType.NewTicket,
      placement,
      contact: { id: customer.id, name: customer.name, email, onSuggestedEmailUsed },
    });
    track().manualTicketCreationStarted({ placement });
  }

  // Names what a press will do, so it is the opposite of the current state. The icon in the option
  // is chosen the same way.
  const vipLabel = isVip ? vipStrings.menuUnmarkAsVip : vipStrings.menuMarkAsVip;
  // The order here is the order in the menu. Copilot's option asks for a divider only if a ban
  // option follows it, so there is none when it comes last.
  return [
    ...extraItems,
    createRowAction(
      "toggle-vip",
      isVip ? CrownOff : Crown,
      vipLabel,
      () => void toggleVip(customer.id, isVip, placement, customer),
    ),
    ...(canCreateTickets && email ? [createRowAction("create-ticket", Tickets, "Create ticket", createTicket)] : []),
    {
      ...createRowAction("ask-copilot", Copilot, "Ask Copilot", () => askCopilot(customer.id, detailUrl)),
      withDivider: banAction !== undefined,
    },
    ...(banAction ? [banAction] : []),
  ];
}
