/*
 * Declares the overview route and warms the query cache for it. The loader always returns null:
 * its results reach the page through the shared query client, not through loader data. It waits
 * only for the agent, and the other requests run on while the page renders.
 */
import { defaultDateRanges } from "@/foundation/format/date-range";
import { queryClient } from "@/foundation/query/query-client.instance";
import { buildAiResolutionQueries } from "@/reports/query/previous-range-queries";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { signedInLoader } from "@/services/auth/signed-in-loader";
import { hubSourcesQuery } from "@/services/knowledge/hub/hub-sources.list";
import { questionsInfiniteQueryOptions } from "@/services/knowledge/questions/questions.list";
import { skillsQuery } from "@/services/knowledge/skills.list";
import { lacksPermission, Permission } from "@/services/permissions/permissions";
import { chatRatingsQuery } from "@/services/reports/chat-ratings.get";
import { agentFilter } from "@/services/reports/reports-api.helpers";
import { totalChatsQueryOptions } from "@/services/reports/total-chats.get";
import { chatSkillsSummaryQuery } from "@/services/workflows/workflows.summary";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
export { AiAgentOverview as default } from "./AiAgentOverview";

export const handle: RouteHandle = {
  pageTitle: {
    title: "Overview | AI Agents",
    description: "See what an AI Agent solves, and what it can't answer yet.",
  },
};

export const loader = signedInLoader(async ({ params: { agentId = "" } }) => {
  // Without this permission nothing is requested ahead, not even the agent.
  if (lacksPermission(Permission.MessagingModuleMembership)) return null;
  const client = queryClient();
  // Started without waiting, so a slow or failed prefetch doesn't hold up the navigation.
  void client.prefetchInfiniteQuery(questionsInfiniteQueryOptions({ aiAgentId: agentId, status: "needs_answer" }));
  for (const query of [skillsQuery, hubSourcesQuery, chatSkillsSummaryQuery]) void query.prefetch();
  // The one awaited request, because the report filter below needs the bot's id. The requests
  // above come first so that they run alongside it.
  const { platform_bot_id: botId } = await aiAgentQuery.ensure(agentId);
  // A second gate for the reports alone; the agent and the knowledge lists are requested by then.
  if (lacksPermission(Permission.MessagingModuleAccess)) return null;
  const { from, to } = defaultDateRanges().current;
  // Range, time zone and filter have to equal those that the performance section asks with. If
  // they differ, its queries miss the cache and the figures are fetched again.
  const queries = buildAiResolutionQueries(from, to, Temporal.Now.timeZoneId(), agentFilter(botId));
  for (const query of [
    queries.aiAgentTotalChatsQueries,
    queries.aiAgentAssistedTotalChatsQueries,
    queries.aiAgentResolutionQueries,
  ])
    void client.prefetchQuery(totalChatsQueryOptions(query));
  void client.prefetchQuery(chatRatingsQuery.getOptions(queries.chatRatingsQueries, null));
  return null;
});
