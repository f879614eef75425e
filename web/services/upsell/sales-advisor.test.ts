/*
 * Checks, on plain data, what a single patch holds and then how a series of patches decides which
 * sales advisor counts. The two fixtures are configured and on; the cases spread them into altered
 * copies, so both tests start from the same values.
 */
import { expect, test } from "vitest";
import { type AiAgentSkill, AiAgentSkillSlug } from "../ai-agents/ai-agents.types";
import {
  patchSalesAdvisorSkillsExclusive,
  resolveSalesAdvisor,
  type SalesAdvisorSlug,
} from "./patch-sales-advisor-skills-exclusive";

const catalogue: AiAgentSkill = {
  slug: AiAgentSkillSlug.SalesAdvisor,
  enabled: true,
  settings: { source: "product-directory", catalog_id: "c1" },
};
const shopify: AiAgentSkill = {
  slug: AiAgentSkillSlug.ShopifySalesAdvisor,
  enabled: true,
  settings: { store_url: "https://shop.example", label: "https://shop.example" },
};

test("turning one sales advisor on turns a configured other one off", () => {
  const patch = (slug: SalesAdvisorSlug, others: object) =>
    patchSalesAdvisorSkillsExclusive({ target: { slug }, ...others });
  expect(
    patch("sales-advisor", { salesAdvisor: { ...catalogue, enabled: false }, shopifySalesAdvisor: shopify }),
  ).toEqual({
    "sales-advisor": catalogue,
    "shopify-sales-advisor": { ...shopify, enabled: false },
  });
  // The catalogue is on here but has no `catalog_id`, so it counts as unconfigured and stays out
  // of the patch.
  expect(patch("shopify-sales-advisor", { salesAdvisor: { ...catalogue, settings: {} } })).toEqual({
    "shopify-sales-advisor": { slug: "shopify-sales-advisor", enabled: true },
  });
});

test("a sales advisor that is turned off stays the one in use, however often they change", () => {
  let skills: Partial<Record<string, AiAgentSkill>> = { "sales-advisor": catalogue };
  // Each call starts from the skills that the one before left behind, so the order of the
  // expectations matters.
  const change = (slug: SalesAdvisorSlug, enabled: boolean, settings?: AiAgentSkill["settings"]) => {
    const current = { salesAdvisor: skills["sales-advisor"], shopifySalesAdvisor: skills["shopify-sales-advisor"] };
    skills = { ...skills, ...patchSalesAdvisorSkillsExclusive({ target: { slug, settings }, enabled, ...current }) };
    return resolveSalesAdvisor({
      salesAdvisor: skills["sales-advisor"],
      shopifySalesAdvisor: skills["shopify-sales-advisor"],
    }).slug;
  };
  expect(change("shopify-sales-advisor", true, shopify.settings)).toBe("shopify-sales-advisor");
  // Both skills are off now. Turning Shopify on took `source` from the catalogue, so Shopify is
  // still the one resolved.
  expect(change("shopify-sales-advisor", false)).toBe("shopify-sales-advisor");
  expect(change("sales-advisor", true, catalogue.settings)).toBe("sales-advisor");
  // Both are off again, but the catalogue regained its `source` from the settings passed one step
  // earlier.
  expect(change("sales-advisor", false)).toBe("sales-advisor");
});
