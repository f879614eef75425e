/*
 * Finds, for each opportunity that can have a campaign, its template and the greetings that
 * already run it. A greeting belongs to an opportunity when its use case equals the opportunity's,
 * and the hook rebuilds the map whenever the greetings change.
 */
import { useMemo } from "react";
import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import { useGreetings } from "../data/use-campaigns";
import {
  campaignOpportunityIds,
  opportunityUseCases,
  type ShoppingOpportunityId,
} from "../opportunities/shopping-opportunities";
import type { CampaignTemplate } from "../templates/campaign-template.types";
import { getUseCaseTemplate } from "../templates/template-catalogue";

/** A campaign that was never launched has only its template. */
export interface OpportunityCampaignEntry {
  template: CampaignTemplate;
  enabled?: boolean;
  /** The active greetings while it is enabled, otherwise the inactive ones. Never empty. */
  existingGreetingIds?: number[];
}

export type OpportunityCampaignMap = ReadonlyMap<ShoppingOpportunityId, OpportunityCampaignEntry>;

/**
 * With `||`, an empty `use_case` also falls through to the AI campaign's property, which `??`
 * would not allow.
 */
export const getGreetingUseCase = ({ properties }: Greeting) => properties.use_case || properties.ai_campaign_use_case;

/**
 * The property is text, so only the exact string "1" counts as true.
 */
export const isAiGreeting = ({ properties }: Greeting): boolean => properties.is_ai_campaign === "1";

export const getOpportunityTemplate = (id: ShoppingOpportunityId) => getUseCaseTemplate(opportunityUseCases[id]);

export const selectOpportunityGreetings = (greetings: readonly Greeting[], id: ShoppingOpportunityId): Greeting[] =>
  greetings.filter((greeting) => getGreetingUseCase(greeting) === opportunityUseCases[id]);

export function buildOpportunityCampaignMap(greetings: readonly Greeting[]): OpportunityCampaignMap {
  const map = new Map<ShoppingOpportunityId, OpportunityCampaignEntry>();
  for (const id of campaignOpportunityIds) {
    const template = getOpportunityTemplate(id);
    // An opportunity without a template gets no entry, even if greetings exist for it.
    if (!template) continue;
    const own = selectOpportunityGreetings(greetings, id);
    const enabled = own.some(({ active }) => active);
    // Active greetings push out the inactive ones. If 4 is active and 7 is not, the result is
    // `[4]`; if neither is active, it is `[4, 7]`.
    const existingGreetingIds = own.filter(({ active }) => active || !enabled).map((greeting) => greeting.id);
    map.set(id, own.length > 0 ? { template, enabled, existingGreetingIds } : { template });
  }
  return map;
}

/** Empty until the greetings have arrived, so that a running campaign is never offered as a new one. */
export function useOpportunityCampaignMap(): OpportunityCampaignMap {
  const greetings = useGreetings();
  return useMemo(() => (greetings ? buildOpportunityCampaignMap(greetings) : new Map()), [greetings]);
}
