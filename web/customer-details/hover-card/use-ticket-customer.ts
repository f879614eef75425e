import { useMemo } from "react";
import { cutName } from "@/foundation/format/ease-layout";
import { useChatUsers } from "@/services/agent-chat/chats/chat-records";
import { isCustomer } from "@/services/agent-chat/chats/chat-users";
import type { Customer } from "@/services/agent-chat/customer.types";
import { useMergedCustomer } from "@/services/customer-data/merged-customers.get";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";

export type TicketOfCustomer = Pick<Ticket, "ID" | "requester" | "source"> & Partial<Pick<Ticket, "events">>;

/** The id of the chat that a ticket came from. */
export const getTicketChatKey = ({ events }: TicketOfCustomer): string | undefined =>
  events?.[0]?.source?.sourceChat?.chatID;

/** The customer as the chat has them that a ticket came from, for those who may see chats. */
export function useTicketChatCustomer(ticket: TicketOfCustomer, { enabled = true } = {}) {
  const hasChats = usePermission(Permission.MessagingModuleAccess);
  const chatId = getTicketChatKey(ticket);
  const users = useChatUsers(chatId ?? "", { enabled: enabled && hasChats && Boolean(chatId) });
  return { chatCustomer: users.data?.find(isCustomer), isLoading: users.isLoading };
}

/** A customer from what is known: their record, else their chat's user, with the requester filling the gaps. */
export function buildTicketCustomer(
  requester: Ticket["requester"],
  record: Customer | undefined,
  chatCustomer: Omit<Customer, "type"> | undefined,
): Customer {
  return {
    id: requester.email,
    ...chatCustomer,
    ...record,
    type: "customer",
    name: cutName(record?.name || chatCustomer?.name || requester.name),
    email: record?.email || chatCustomer?.email || requester.email,
    avatar: record?.avatar ?? chatCustomer?.avatar,
  };
}

/** The customer behind a ticket. `customerId` is set only when the customer-data service knows them. */
export function useTicketCustomer(ticket: TicketOfCustomer) {
  const { customerID } = ticket.source;
  const { data: record, isLoading, isError } = useMergedCustomer(customerID);
  const { chatCustomer } = useTicketChatCustomer(ticket, { enabled: !customerID || isError });
  const customer = useMemo(
    () => buildTicketCustomer(ticket.requester, record, chatCustomer),
    [ticket.requester, record, chatCustomer],
  );
  return { customer, customerId: record?.id, isLoading };
}
