import {
  type AiAgentChanges,
  AiAgentPlatform,
  type AiAgentRecord,
  type AiAgentSkill,
  AiAgentSkillSlug,
} from "../ai-agents/ai-agents.types";
import { isShopifyTechnology, type Website, WidgetInstallationPlatform } from "../websites/websites.types";
import { patchSalesAdvisorSkillsExclusive } from "./patch-sales-advisor-skills-exclusive";
import type { SalesSkillSettings, SalesSkillSettingsUpdate } from "./skill-settings.instance";

/** The skills that work with the connected store. */
const SALES_SKILLS = [
  AiAgentSkillSlug.SalesAdvisor,
  AiAgentSkillSlug.ShopifySalesAdvisor,
  AiAgentSkillSlug.GetOrderStatus,
  AiAgentSkillSlug.DiscountCode,
] as const;

/** The account through which Shopify tells about the store's products and orders. */
export function getShopifyExternalAccountUuid({ widget_installation }: Pick<Website, "widget_installation">) {
  const isShopify = widget_installation?.platform === WidgetInstallationPlatform.SHOPIFY;
  return (isShopify && widget_installation.eam_uuid) || null;
}

type Store = Pick<Website, "hostname" | "technologies" | "widget_installation">;

/** The skills that a store makes possible, turned on. */
export function buildStoreSkills(website: Store, salesAdvisor: AiAgentSkill | null): AiAgentRecord["skills"] {
  const { ShopifySalesAdvisor, GetOrderStatus } = AiAgentSkillSlug;
  const store_url = website.technologies?.find(isShopifyTechnology)?.store_canonical_url;
  const settings = { store_url, label: `https://${website.hostname}` };
  const skills = store_url
    ? patchSalesAdvisorSkillsExclusive({ target: { slug: ShopifySalesAdvisor, settings }, salesAdvisor })
    : {};
  const external_account_uuid = getShopifyExternalAccountUuid(website);
  if (external_account_uuid) {
    skills[GetOrderStatus] = {
      slug: GetOrderStatus,
      enabled: true,
      settings: { platform: AiAgentPlatform.Shopify, external_account_uuid },
    };
  }
  return skills;
}

interface WebsiteAssignment {
  agentId: string;
  website: Website;
  salesAdvisorSkill: AiAgentSkill | null;
}

/** Connects a store to an agent. */
export function buildAssignWebsitePatch({ agentId, website, salesAdvisorSkill }: WebsiteAssignment): AiAgentChanges {
  const skills = buildStoreSkills(website, salesAdvisorSkill);
  return { id: agentId, website_uuid: website.uuid, ...(Object.keys(skills).length > 0 && { skills }) };
}

/** What to save when a store is connected, so that the agent doesn't sell there unasked; null if nothing changes. */
export const buildAssignSalesSettings = (
  website_uuid: string,
  { goal }: SalesSkillSettings,
): SalesSkillSettingsUpdate | null =>
  goal?.website_uuid === website_uuid ? null : { status: "inactive", goal: { website_uuid, discount_id: null } };

/** Disconnects the store from an agent and turns off what needs one. */
export function buildUnassignWebsitePatch(id: string, skills: readonly AiAgentSkill[]): AiAgentChanges {
  const active = skills.filter(({ slug, enabled }) => enabled && SALES_SKILLS.some((sales) => sales === slug));
  if (active.length === 0) return { id, website_uuid: null };
  const disabled = active.map((skill) => [skill.slug, { ...skill, enabled: false }]);
  return { id, website_uuid: null, skills: Object.fromEntries(disabled) };
}

/** What to save when the store is disconnected; null if nothing changes. */
export const buildResetSalesSettings = ({ status, goal }: SalesSkillSettings): SalesSkillSettingsUpdate | null =>
  status === "inactive" && !goal ? null : { status: "inactive", goal: null };
