/*
 * Checks which location name a pathname gets and how that name reaches a link's query string.
 * Several rows fit more than one rule, so the table also pins the order of the rules.
 */
import { expect, it, test } from "vitest";
import { getLocationFromPathname, withLocationParam } from "./location-name";

it.each([
  ["/settings/tickets/ticket-fields", "settings_list"],
  ["/customers/contacts/all/42", "customer_list"],
  ["/customers/real-time/all", "traffic"],
  ["/inbox/chats/archive/T1", "archive"],
  ["/inbox/chats/views/V1/T1", "archive"],
  ["/inbox/tickets/details/7", "tickets"],
  ["/reports/tickets/transfers", "tickets"],
  ["/inbox/ai-agents/A1/active/C1/T1", "ai-agents-active"],
  ["/inbox/ai-agents/active/C1/T1", "ai-agent-active"],
  ["/inbox/ai-agents/sold/T1", "ai-agent-sold"],
  ["/inbox/ai-agents/solved", "ai-agent-solved"],
  ["/inbox/chats/my/C1/T1", "inbox"],
  ["/inbox/chats/my/C1", "chats"],
  ["/playbook", "unknown"],
])("%s is in %s", (pathname, location) => expect(getLocationFromPathname(pathname)).toBe(location));

test("a link says where it was followed, if that has a name", () => {
  // The page is a chat thread, so its name "inbox" replaces the location=b that came with the
  // search, while query=a is kept.
  expect(withLocationParam("/inbox/tickets/details/7", "/inbox/chats/my/C1/T1", "?query=a&location=b")).toBe(
    "/inbox/tickets/details/7?query=a&location=inbox",
  );
  expect(withLocationParam("/inbox/tickets/details/7", "/playbook", "")).toBe("/inbox/tickets/details/7");
});
