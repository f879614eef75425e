/*
 * Checks which cards each platform gets, with greetings passed through the real map builder rather
 * than a handmade map.
 */
import { expect, test } from "vitest";
import { opportunityUseCases, type ShoppingOpportunityId } from "@/campaigns/opportunities/shopping-opportunities";
import { buildOpportunityCampaignMap } from "@/campaigns/recommended/opportunity-campaign-map";
import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import { buildOpportunityCards } from "./opportunity-cards";

/**
 * Only the fields that matter here are filled in, hence the cast.
 */
const greeting = (id: number, opportunity: ShoppingOpportunityId, active: boolean) =>
  ({ id, active, properties: { use_case: opportunityUseCases[opportunity] } }) as unknown as Greeting;

test("a store is offered the campaigns that aren't running yet", () => {
  // Greeting 1 is active, so product comparison disappears from both lists; greeting 2 is
  // inactive, so its card carries the id to enable.
  const campaigns = buildOpportunityCampaignMap([
    greeting(1, "product-comparison", true),
    greeting(2, "conversion-hesitation", false),
  ]);
  const list = (platform: "shopify" | "headless") =>
    buildOpportunityCards(platform, campaigns).map(({ id, existingGreetingIds }) => [id, existingGreetingIds]);
  expect(list("shopify")).toEqual([
    ["returning-after-abandoning-cart", undefined],
    ["conversion-hesitation", [2]],
  ]);
  expect(list("headless")).toEqual([
    ["product-evaluation", undefined],
    ["conversion-hesitation", [2]],
  ]);
  // An opportunity absent from the map is not offered, unlike one that has an entry but no
  // greeting.
  expect(buildOpportunityCards("shopify", new Map())).toEqual([]);
});
