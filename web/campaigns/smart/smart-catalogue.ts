/*
 * Sorts a flat list of greetings into the blocks of the page. Opportunity blocks come first, with
 * the greetings that belong to them; read-only greetings that no opportunity claimed follow under
 * the "other" tab.
 */
import { groupBy } from "es-toolkit";
import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import { isCampaignReadOnly } from "../model/campaign-status";
import { toCampaign } from "../model/greeting-serialization";
import { type OpportunityCategory, opportunityPresentation } from "../opportunities/opportunity-presentation";
import type { ShoppingOpportunityId } from "../opportunities/shopping-opportunities";
import {
  buildOpportunityCampaignMap,
  getGreetingUseCase,
  selectOpportunityGreetings,
} from "../recommended/opportunity-campaign-map";
import type { CampaignTemplate } from "../templates/campaign-template.types";

export type SmartCampaignsTab = OpportunityCategory | "other";

/** One campaign with its greetings in all teams. Those of the `other` tab have no opportunity and no template. */
export interface SmartBlock {
  key: string;
  tab: SmartCampaignsTab;
  title: string;
  greetings: Greeting[];
  opportunityId?: ShoppingOpportunityId;
  template?: CampaignTemplate;
}

export function buildSmartCatalogue(greetings: readonly Greeting[]): SmartBlock[] {
  const blocks = [...buildOpportunityCampaignMap(greetings)].map(([opportunityId, { template }]): SmartBlock => {
    const { category, label } = opportunityPresentation[opportunityId];
    const own = selectOpportunityGreetings(greetings, opportunityId);
    return { key: opportunityId, tab: category, title: label, greetings: own, opportunityId, template };
  });
  // Sets compare objects by identity, so this relies on the selection handing out the same
  // greeting objects, not copies.
  const matched = new Set(blocks.flatMap((block) => block.greetings));
  const unmatched = greetings.filter((greeting) => !matched.has(greeting) && isCampaignReadOnly(toCampaign(greeting)));
  // Greetings with the same use case share a block, and one without gets its own, such as `#12`.
  // The `#` also keeps Object.entries from moving a purely numeric key to the front.
  const others = Object.entries(groupBy(unmatched, (greeting) => getGreetingUseCase(greeting) || `#${greeting.id}`));
  return [
    ...blocks,
    ...others.map(([key, own]): SmartBlock => ({ key, tab: "other", title: own[0]?.name ?? "", greetings: own })),
  ];
}
