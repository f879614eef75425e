/*
 * Renders the status line and the order card in the app's test setup and checks what a user would
 * see. The bans come from the query cache, which is filled before each test, and dates are built
 * relative to the current time so that the expected ages hold whenever the tests run.
 */
import { beforeEach, expect, test } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import type { Customer } from "@/services/agent-chat/customer.types";
import { customerBansQuery } from "@/services/configuration/customer-bans.get";
import { renderInApp } from "@/testing/render-in-app";
import { CustomerStatusLine } from "./customer-status/CustomerStatusLine";
import { OrderCardsBubble } from "./order-cards/OrderCardsBubble";

/**
 * A negative number gives a time ahead: -60 is an hour from now, which makes the first ban below a
 * running one and the second an expired one.
 */
const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * 60_000).toISOString();

beforeEach(() => {
  queryClient().clear();
  const ban = { created_at: minutesAgo(60), agent_id: "nora" };
  customerBansQuery.set(undefined, [
    { ...ban, ip: "10.0.0.1", expires_at: minutesAgo(-60) },
    { ...ban, ip: "10.0.0.2", expires_at: minutesAgo(1) },
  ]);
});

// The first two rows differ only in the ban: a running one hides the "Messaged" label, an expired
// one lets it through. The last two show that "Last seen" needs a visit to take its time from.
test.each<[Partial<Customer>, boolean, string]>([
  [{ visit: { ip: "10.0.0.1" } }, true, "Banned until"],
  [{ visit: { ip: "10.0.0.2" } }, true, "Messaged 5 min ago"],
  [{ state: "browsing", visit: { started_at: minutesAgo(9) } }, false, "Browsing"],
  [{ state: "offline", last_visit: { ended_at: minutesAgo(7) } }, false, "Last seen 7 min ago"],
  [{ state: "offline" }, false, "Offline"],
])("the status line of %j", async (customer, shouldUseMessagedLabel, text) => {
  const screen = await renderInApp(
    <CustomerStatusLine
      customer={{ id: "c1", ...customer }}
      lastCustomerMessageDate={minutesAgo(5)}
      shouldUseMessagedLabel={shouldUseMessagedLabel}
    />,
  );
  await expect.element(screen.getByTestId("customer-status")).toHaveTextContent(text);
});

test("three items leave one cell empty, and a broken image becomes a labelled icon", async () => {
  const orders = [{ name: "Pot", imageUrl: "http://127.0.0.1:1/pot.png" }, { name: "Soil" }, { name: "Fern" }];
  const screen = await renderInApp(<OrderCardsBubble title="Order 1 placed" orders={orders} />);
  const fallbacks = screen.getByTestId("message-bubble-order-cards-thumbnail-fallback");
  // Polls because "Pot" gets its icon only after its image has failed to load; the other two have
  // no image and start with the icon.
  await expect.poll(() => fallbacks.elements().map((element) => element.ariaLabel)).toEqual(["Pot", "Soil", "Fern"]);
  expect(screen.getByTestId("message-bubble-order-cards-thumbnail-placeholder").elements()).toHaveLength(1);
});
