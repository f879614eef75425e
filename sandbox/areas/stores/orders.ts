/*
 * Credits orders to the conversations that came before them and adds up their worth. An order is
 * matched only with threads of its own customer, and each total is converted to one currency,
 * dollars by default, before it enters a sum.
 */
import { groupBy, round, sumBy } from "es-toolkit";
import type { Customer, CustomerOrder } from "@/services/agent-chat/customer.types";
import type { Workspace } from "../../core/workspace";
import type { ThreadOfChat } from "../chats/archive/select-threads";
import { findCustomer } from "../chats/stored-chat";
import { convertMoney } from "./exchange-rates";
import { canLeadTo } from "./sale-timing";

export interface Sale {
  customer: Customer;
  order: CustomerOrder;
  /** The conversation that led to it. */
  cause: ThreadOfChat;
}

/** The orders that followed one of these conversations. */
export function listSales({ customers }: Workspace, threads: ThreadOfChat[]): Sale[] {
  const threadsOf = groupBy(threads, ({ chat }) => findCustomer(chat)?.id ?? "");
  return [...customers.values()].flatMap((customer) =>
    (customer.orders ?? []).flatMap((order) => {
      // The first thread that fits becomes the only cause, so an order counts once even if several
      // threads could have led to it. Which one gets it depends on the order of `threads`.
      const cause = threadsOf[customer.id]?.find(({ thread }) => canLeadTo(thread, order));
      return cause ? [{ customer, order, cause }] : [];
    }),
  );
}

export const getSaleValue = ({ order }: Pick<Sale, "order">, currency = "USD"): number =>
  convertMoney(Number(order.total_price), order.currency, currency);

/**
 * Each value is already rounded; the second rounding removes the floating-point residue of adding
 * them.
 */
export const sumSales = (sales: Sale[], currency?: string): number =>
  round(
    sumBy(sales, (sale) => getSaleValue(sale, currency)),
    2,
  );
