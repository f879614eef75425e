/*
 * Gathers the facts about the funnel, the chats and the workspace from several queries, and turns
 * them into the actions to offer at one place. Until the facts are known the list is empty. After
 * that the rules choose the candidates, links the user may not follow are removed, actions left
 * without links are dropped, and the limit is applied last.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { useEnabledAiAgents } from "@/services/ai-agents/agents/use-enabled-ai-agents";
import { useChannelStatuses } from "@/services/channels/use-channel-statuses";
import { queuedVisitorsQuery } from "@/services/reports/queued-visitors.get";
import { useTotalChatsQuery } from "@/services/reports/total-chats.get";
import { useEcommerceStatus } from "@/services/store-orders/use-sales-tracking";
import { useMayFollow } from "../../../links/use-may-follow";
import { buildWorkloadQueries, useFunnelGraph } from "../use-funnel-data";
import { type FunnelFacts, getGraphFacts } from "./funnel-facts";
import { listRecommendedActions, type RecommendationLink, type RecommendationPlace } from "./funnel-recommendations";

/** Every tooltip reads these queries, and shouldn't repeat one that has failed. The route's loader does. */
const OPTIONS = { placeholderData: keepPreviousData, retryOnMount: false };

function useFunnelFacts() {
  const { graph, wholeQuery, filters } = useFunnelGraph();
  const workload = buildWorkloadQueries(filters);
  const queued = queuedVisitorsQuery.useQuery(workload.queued, OPTIONS);
  const manual = useTotalChatsQuery(workload.manual, OPTIONS);
  const aiAgents = useEnabledAiAgents();
  const ecommerce = useEcommerceStatus();
  const channels = useChannelStatuses();

  // The zeros and `false` values that stand in for absent data can't lead to a recommendation,
  // because `isReady` stays false until the data behind them has arrived.
  const facts: FunnelFacts = {
    ...getGraphFacts(graph),
    isAiAgentEnabled: Boolean(aiAgents?.length),
    isAnyOtherChannelLive: channels.some(({ id, isActive }) => isActive && id !== "website-widget"),
    isWebsiteWidgetActive: channels.some(({ id, isActive }) => isActive && id === "website-widget"),
    queuedChats: queued.data?.[0]?.total ?? 0,
    humanChats: manual.data?.[0]?.total ?? 0,
    hasShopIntegration: ecommerce.data?.enabled,
  };
  const reports = [wholeQuery, queued, manual];
  // A setup status that has settled without data still counts as known. `hasShopIntegration` is
  // then undefined, and its rule doesn't apply.
  const isSetupKnown = aiAgents !== undefined && !ecommerce.isPending && !channels.some(({ isLoading }) => isLoading);
  return {
    facts,
    isReady: isSetupKnown && reports.every(({ data }) => data),
    isFetching: reports.some(({ isFetching }) => isFetching),
  };
}

/** There are none until all facts are known. An action that the user has no way to take is left out. */
export function useRecommendedActions(place: RecommendationPlace, { limit = Infinity } = {}) {
  const { facts, isReady, isFetching } = useFunnelFacts();
  const mayFollow = useMayFollow();
  // Callbacks are kept without a check, since only paths can be tested. Filtering returns the same
  // link objects, so the computed paths stay live.
  const isOpen = ({ to }: RecommendationLink) => typeof to !== "string" || mayFollow(to);
  const actions = (isReady ? listRecommendedActions(facts, place) : [])
    .map((action) => ({ ...action, links: action.links.filter(isOpen) }))
    .filter(({ links }) => links.length > 0);
  // Cutting last means that an action the user can't take doesn't use up a slot. `isFetching` can
  // be true while actions from the previous data are still returned.
  return { actions: actions.slice(0, limit), isFetching };
}
