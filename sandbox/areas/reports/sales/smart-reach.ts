import { mapValues } from "es-toolkit";
import { CampaignUseCase } from "@/services/configuration/greetings/greetings.types";
import type { Workspace } from "../../../core/workspace";
import type { SiteVisit } from "../../history/history.types";

/** Past visits record their funnel steps but not their pages, so the steps decide which campaigns would have fitted. */
const FITS: Partial<Record<CampaignUseCase, (visit: SiteVisit, isReturning: boolean) => boolean>> = {
  [CampaignUseCase.ConvertReturningCarts]: ({ steps }, isReturning) => isReturning && steps.includes("add_to_cart"),
  [CampaignUseCase.AnswerPurchaseQuestions]: ({ steps }) => steps.includes("chat"),
  [CampaignUseCase.HelpFindProducts]: ({ steps }) => steps.length === 1,
  [CampaignUseCase.HelpCompareProducts]: ({ steps }, isReturning) => isReturning && steps.includes("product_viewed"),
  [CampaignUseCase.AnswerProductQuestions]: ({ steps }) => steps.at(-1) === "product_viewed",
  [CampaignUseCase.HelpChooseRightOption]: ({ steps }) => steps.includes("lead"),
  [CampaignUseCase.ReinforceTrust]: ({ steps }) => steps.includes("add_to_cart"),
  [CampaignUseCase.HelpCompleteAction]: ({ steps }) => steps.includes("add_to_cart|quit"),
};

/** Returns a function that counts, for each use case, the visits that it fits. */
export function countReach({ siteVisits }: Workspace) {
  const firstSeen = new Map<string, number>();
  for (const { visitorId, at } of siteVisits) firstSeen.set(visitorId, Math.min(at, firstSeen.get(visitorId) ?? at));
  const isReturning = ({ visitorId, at }: SiteVisit) => at !== firstSeen.get(visitorId);
  return (visits: SiteVisit[]) =>
    mapValues(FITS, (fits) => visits.filter((visit) => fits?.(visit, isReturning(visit))).length);
}
