/*
 * Checks the pure builders behind connecting and disconnecting a store: the patch for the agent
 * and the update for its sales settings. The fixtures describe a bare website, a configured
 * catalogue skill and the two skills that a Shopify store is expected to turn on.
 */
import { expect, test } from "vitest";
import { type AiAgentSkill, AiAgentSkillSlug } from "../ai-agents/ai-agents.types";
import type { Website } from "../websites/websites.types";
import {
  buildAssignSalesSettings,
  buildAssignWebsitePatch,
  buildResetSalesSettings,
  buildUnassignWebsitePatch,
} from "./store-assignment";

const website: Website = {
  uuid: "w1",
  hostname: "shop.example",
  status: "connected",
  first_activity_date: null,
  last_activity_date: null,
  author_account_id: null,
};
const catalogue: AiAgentSkill = {
  slug: AiAgentSkillSlug.SalesAdvisor,
  enabled: true,
  settings: { source: "product-directory", catalog_id: "c1" },
};
/**
 * The Shopify entry comes second, so the lookup has to pass over `gtm` to reach the URL.
 */
const technologies = [{ name: "gtm" }, { name: "shopify", store_canonical_url: "https://shop.myshop.example" }];
/**
 * `store_url` comes from the detected technology and `label` from the website's hostname, which is
 * why they differ.
 */
const advisor = {
  slug: "shopify-sales-advisor",
  enabled: true,
  settings: { store_url: "https://shop.myshop.example", label: "https://shop.example" },
};
const orderStatus = {
  slug: "get-order-status",
  enabled: true,
  settings: { platform: "shopify", external_account_uuid: "e1" },
};

// The canonical URL decides the advisor and the Shopify account decides the order status,
// independently of each other; the last row has both and gets both. Its catalogue goes off and
// loses `source`, but keeps `catalog_id`.
test.each<[string, Partial<Website>, AiAgentSkill | null, object | undefined]>([
  ["plain website", { technologies: [{ name: "shopify" }] }, catalogue, undefined],
  ["WordPress account", { widget_installation: { platform: "wordpress", eam_uuid: "e1" } }, catalogue, undefined],
  ["Shopify widget without an account", { widget_installation: { platform: "shopify" } }, null, undefined],
  ["Shopify store", { technologies }, null, { "shopify-sales-advisor": advisor }],
  [
    "Shopify store with an account, in place of a catalogue",
    { technologies, widget_installation: { platform: "shopify", eam_uuid: "e1" } },
    catalogue,
    {
      "shopify-sales-advisor": advisor,
      "sales-advisor": { ...catalogue, enabled: false, settings: { catalog_id: "c1" } },
      "get-order-status": orderStatus,
    },
  ],
])("connecting a %s turns on the skills that it makes possible", (_, change, salesAdvisorSkill, skills) => {
  // `toStrictEqual` tells an undefined key from an absent one, so the rows without skills prove
  // that `skills` is left out altogether.
  const patch = buildAssignWebsitePatch({ agentId: "a1", website: { ...website, ...change }, salesAdvisorSkill });
  expect(patch).toStrictEqual({ id: "a1", website_uuid: "w1", ...(skills && { skills }) });
});

test("another store starts without selling, the same one keeps its settings", () => {
  const selling = {
    status: "active",
    goal: { website_uuid: "w1", discount: { id: "d1", validity: "valid" } },
  } as const;
  expect(buildAssignSalesSettings("w1", selling)).toBeNull();
  expect(buildAssignSalesSettings("w2", selling)).toEqual({
    status: "inactive",
    goal: { website_uuid: "w2", discount_id: null },
  });
  expect(buildResetSalesSettings(selling)).toEqual({ status: "inactive", goal: null });
  expect(buildResetSalesSettings({ status: "inactive", goal: null })).toBeNull();
});

test("disconnecting turns off only the sales skills that are on", () => {
  const welcome: AiAgentSkill = { slug: AiAgentSkillSlug.WelcomeMessage, enabled: true };
  const off: AiAgentSkill = { slug: AiAgentSkillSlug.DiscountCode, enabled: false };
  // The welcome message is on but isn't a sales skill, and the discount code is one but already
  // off, so neither reaches the patch.
  expect(buildUnassignWebsitePatch("a1", [welcome, off])).toStrictEqual({ id: "a1", website_uuid: null });
  // Only `enabled` changes on disconnecting; the settings, `source` included, stay.
  expect(buildUnassignWebsitePatch("a1", [welcome, off, catalogue]).skills).toEqual({
    "sales-advisor": { ...catalogue, enabled: false },
  });
});
