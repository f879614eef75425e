/*
 * Checks that the "teammate" column and the teammate filter agree on who is chatting with a
 * customer, using two customers who differ only in their id and in whether their last thread is
 * active. Summaries and customers are seeded into the services first, then read back through the
 * column's sort value and through a filter parsed from URL parameters, so nothing is rendered.
 */
import { expect, test, vi } from "vitest";
import { ChatUserType, EventVisibility } from "@/services/agent-chat/chat.types";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { setManyCustomerData } from "@/services/agent-chat/customers/customers";
import { sampleSummary, sampleThread } from "@/testing/sample-chats";
import { filterTrafficCustomers } from "../filters/match-traffic-filter";
import { parseTrafficFiltersUrl } from "../filters/traffic-filters-url";
import { getCatalogueColumns } from "./traffic-columns";

vi.mock(import("@/services/accounts/get-current-agent-email"), () => ({
  getCurrentAgentEmail: () => "me@shop.example",
}));

const TEAMMATE = { id: "nora@shop.example", name: "Nora", type: ChatUserType.Agent, present: true };

test("a customer is listed and sorted under a teammate only while they chat", () => {
  const ids = ["active", "ended"];
  for (const id of ids) {
    const last_thread_summary = sampleThread("t1", { active: id === "active" });
    const users = [{ ...TEAMMATE, visibility: EventVisibility.All }];
    chatSummaryQuery.set(id, sampleSummary(id, { last_thread_summary, users }));
  }
  setManyCustomerData(ids.map((id) => ({ id, chats: [{ chat_id: id, thread_id: "t1", last_thread_started_at: "" }] })));

  const column = getCatalogueColumns({ hasStore: false, isEmailHidden: false }).find(({ key }) => key === "teammate");
  // The ended chat yields no teammate name, so its sort value falls back to positive infinity and
  // the row comes after "Nora" in ascending order.
  expect(ids.map((id) => column?.sortValue?.(id))).toEqual(["Nora", Number.POSITIVE_INFINITY]);
  const { filters, operator } = parseTrafficFiltersUrl(new URLSearchParams({ teammate__is: TEAMMATE.id }));
  const values = filters.map(({ value }) => value);
  expect(filterTrafficCustomers(ids, values, operator)).toEqual(["active"]);
});
