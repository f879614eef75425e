import { greetingQuery } from "@/services/configuration/greetings/greetings.get";
import { greetingsQuery } from "@/services/configuration/greetings/greetings.list";
import type { Greeting, NewGreeting } from "@/services/configuration/greetings/greetings.types";
import { fetchIsContinuousWidgetEnabled } from "@/services/configuration/properties/use-is-continuous-widget-enabled";
import { toActivation } from "../list/actions/campaign-operations";
import { type Campaign, CREATED_VIA_OPPORTUNITIES } from "../model/campaign.types";
import { toGreetingPayload } from "../model/greeting-serialization";
import { opportunityUseCases, type ShoppingOpportunityId } from "../opportunities/shopping-opportunities";
import { buildTemplatePreviewCampaign } from "../templates/build-campaign";
import type { CampaignTemplate } from "../templates/campaign-template.types";
import { isAiGreeting } from "./opportunity-campaign-map";

export const DEFAULT_GROUP_ID = "0";

export interface RecommendedCampaign {
  opportunityId: ShoppingOpportunityId;
  template: CampaignTemplate;
  groupId: string;
  isAiCampaign: boolean;
}

export async function buildRecommendedCampaign(recommended: RecommendedCampaign): Promise<Campaign> {
  const { opportunityId, template, groupId, isAiCampaign } = recommended;
  return {
    ...buildTemplatePreviewCampaign(template, groupId, await fetchIsContinuousWidgetEnabled()),
    useCase: opportunityUseCases[opportunityId],
    createdVia: CREATED_VIA_OPPORTUNITIES,
    isAiCampaign,
  };
}

const isLaunched = ({ properties }: Greeting): boolean => properties.created_via === CREATED_VIA_OPPORTUNITIES;

/**
 * Whether an AI agent writes these greetings, as somebody has chosen: in the editor, or by launching one without the
 * agent. Undefined for those that were launched with it, where the team's agent decides.
 */
export function isMadeForAi(greetings: readonly Greeting[]): boolean | undefined {
  const chosen = greetings.find((greeting) => !isLaunched(greeting) || !isAiGreeting(greeting));
  return chosen && isAiGreeting(chosen);
}

/**
 * Starts a greeting at once. The template, when there is one, replaces the message and conditions of a greeting that was
 * launched from an opportunity. One that somebody has made in the editor keeps theirs.
 */
export function getReactivationUpdate(
  greeting: Greeting,
  template: CampaignTemplate | undefined,
  isAiCampaign: boolean,
): Partial<NewGreeting> {
  const { group, active_until = "" } = greeting;
  const fresh =
    template && isLaunched(greeting) && toGreetingPayload(buildTemplatePreviewCampaign(template, String(group)), true);
  return {
    ...toActivation({ activeUntil: active_until }),
    ...(fresh && { rules: fresh.rules, rich_message: fresh.rich_message }),
    properties: {
      ...(fresh && { "greeting-message_text": fresh.properties["greeting-message_text"] }),
      is_ai_campaign: isAiCampaign ? "1" : "0",
    },
  };
}

/** No push reports a colleague's campaign, so whatever creates one looks at the service's current list first. */
export async function fetchGreetings(): Promise<Greeting[]> {
  return (await greetingsQuery.fetch()).flatMap((id) => greetingQuery.read(id) ?? []);
}

let lastLaunch: Promise<unknown> = Promise.resolve();

/**
 * Runs a launch after all earlier ones, so that it sees what they created. A control's own pending state isn't enough:
 * a tile, a dialog and the capture switch can all launch the same campaign.
 */
export function queueLaunch<Result>(launch: () => Promise<Result>): Promise<Result> {
  const result = lastLaunch.then(launch, launch);
  lastLaunch = result;
  return result;
}
