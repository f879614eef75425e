import { endOfDayClamped, startOfDayClamped } from "@/foundation/format/day-bounds-clamped";
import { useCurrentDate } from "@/foundation/react/use-current-date";
import type { CampaignUseCase } from "@/services/configuration/greetings/greetings.types";
import { dashboardOverviewQuery } from "@/services/reports/dashboard-overview.get";
import type { DashboardRequest } from "@/services/reports/reports.types";
import { createPersistedStore } from "@/stores/persist-store";
import { useCampaigns } from "../../data/use-campaigns";
import type { Campaign } from "../../model/campaign.types";
import { isUrlRule } from "../../model/campaign-rule";
import { getUseCaseTemplate } from "../../templates/template-catalogue";

const RANGE_DAYS = 7;

/** The moments that every shop should cover, the most rewarding first, and how to tell that a campaign does. */
const MOMENTS: { useCase: CampaignUseCase; covers: (campaign: Campaign) => boolean }[] = [
  { useCase: "USE_CASE_WELCOME_NEW_CUSTOMERS", covers: ({ visitorType }) => visitorType === "first-time" },
  {
    useCase: "USE_CASE_PREVENT_CART_ABANDONMENT",
    covers: ({ rules }) => rules.some(({ type }) => type === "exit-intent"),
  },
  { useCase: "USE_CASE_WELCOME_RETURNING_CUSTOMERS", covers: ({ visitorType }) => visitorType === "returning" },
  {
    useCase: "USE_CASE_REINFORCE_TRUST",
    covers: ({ rules }) => rules.some((rule) => isUrlRule(rule) && /return|refund|polic/i.test(String(rule.value))),
  },
];

/** The template for the first moment without a campaign. A stopped campaign counts too: it was tried. */
function findSuggestedTemplate(campaigns: readonly Campaign[]) {
  const moment = MOMENTS.find(
    ({ useCase, covers }) => !campaigns.some((campaign) => campaign.useCase === useCase || covers(campaign)),
  );
  return getUseCaseTemplate(moment?.useCase);
}

function useVisitorsRequest(): DashboardRequest {
  const { date: today, timezone } = useCurrentDate();
  const [from, to] = [startOfDayClamped(today.subtract({ days: RANGE_DAYS - 1 })), endOfDayClamped(today)];
  return { metrics: ["stats_visitors"], timezone, data_ranges: [{ key: "current_period", from, to }] };
}

const useDismissalStore = createPersistedStore<{ dismissedId: string | null; dismiss: (id: string) => void }>({
  name: "SuggestedCampaign",
  create: (set) => ({ dismissedId: null, dismiss: (dismissedId) => set({ dismissedId }) }),
  persisted: ["dismissedId"],
});

/**
 * There is no suggestion for a website without visitors. Those of the last days are fetched, unless given; until then,
 * the suggestion counts none.
 */
export function useSuggestedCampaign(knownVisitors?: number) {
  const request = useVisitorsRequest();
  const { dismissedId, dismiss } = useDismissalStore();
  const template = findSuggestedTemplate(useCampaigns().data);
  const isWanted = template !== undefined && template.id !== dismissedId;
  const { data, isLoading } = dashboardOverviewQuery.useQuery(request, {
    enabled: isWanted && knownVisitors === undefined,
  });
  const visitors = knownVisitors ?? Number(data?.metrics.current_period?.stats_visitors?.unique_visitors ?? 0);
  const suggestion = isWanted && (isLoading || visitors > 0) ? { template, visitors } : undefined;
  return { suggestion, isLoading, rangeDays: RANGE_DAYS, dismiss };
}
