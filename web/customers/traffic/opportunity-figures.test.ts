import { expect, test } from "vitest";
import { setManyCustomerData } from "@/services/agent-chat/customers/customers";
import { useOpportunityNotificationStore } from "../opportunities/opportunity-notification-store";
import { countFilteredOpportunities, enqueueOpportunityNotifications } from "./opportunity-figures";

function buyer(id: string, total: number, currency: string) {
  const cart = { total, subtotal: total, currency, items: [{ value: total, qty: 1 }] };
  const session_fields = [{ cca_platform: "shopify", cca_store_id: "store", cca_cart_content: JSON.stringify(cart) }];
  return { id, name: id, session_fields };
}

test("filtered figures count those who pass, and add up only the commonest currency", () => {
  const buyers = [buyer("a", 100, "USD"), buyer("b", 20, "USD"), buyer("c", 10_000, "JPY"), buyer("x", 7, "USD")];
  setManyCustomerData(buyers);
  const buyerIds = new Set(buyers.map(({ id }) => id));
  const { counts, cartTotals } = countFilteredOpportunities(
    { buyerIds, opportunityCounts: new Map([["looking-for-help", 4]]), getCustomersByOpportunity: () => buyerIds },
    [{ filterType: "Name", category: "string", operator: "is not", stringValue: "x" }],
    "and",
  );
  expect([counts.get("looking-for-help"), cartTotals.get("looking-for-help")]).toEqual([
    3,
    { totalValue: 120, currency: "USD" },
  ]);
});

test("an opportunity is queued once, an excluded one never, and peaks only rise", () => {
  const total = { totalValue: 5, currency: "USD" };
  const ids = ["looking-for-help", "product-evaluation", "browsing-products"] as const;
  for (const count of [1, 3, 2]) {
    enqueueOpportunityNotifications(new Map(ids.map((id) => [id, count])), new Map(ids.map((id) => [id, total])), {
      enabled: true,
      excludedIds: ["product-evaluation"],
      allowedIds: ["looking-for-help", "product-evaluation"],
    });
  }
  const { notificationQueue, peakSnapshots } = useOpportunityNotificationStore.getState();
  expect(notificationQueue.map(({ opportunityId }) => opportunityId)).toEqual(["looking-for-help"]);
  expect(peakSnapshots).toEqual({
    "looking-for-help": { ...total, customerCount: 3 },
    "product-evaluation": { ...total, customerCount: 3 },
  });
});
