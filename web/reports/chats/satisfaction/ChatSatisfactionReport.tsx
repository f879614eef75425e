/*
 * Puts the satisfaction report together from the ratings and an optional ranking of teammates,
 * which is requested only with the permission for it. ReportBody gets the ratings query alone, so
 * the state of the ranking has no part in it.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import { chatRatingsQuery } from "@/services/reports/chat-ratings.get";
import { teammateRankingQuery } from "@/services/reports/teammate-ranking.get";
import { ReportBody } from "../../cards/ReportBody";
import { useReportDirectory } from "../../directories/report-directory";
import { useChatSatisfactionFilters } from "../../filters/report-filters-hooks";
import { useReportTimezone } from "../../filters/report-preferences";
import { ChatSatisfactionCard } from "./ChatSatisfactionCard";
import { buildRatingsQueries } from "./satisfaction-figures";
import { TopRatedTeammates } from "./TopRatedTeammates";

export function ChatSatisfactionReport() {
  const [filters] = useChatSatisfactionFilters();
  const [timezone] = useReportTimezone();
  const { teammates } = useReportDirectory();
  const { hasPermission: maySeeRanking } = usePermissionState(Permission.AccessTeammateReports);
  // The first query also lends its filters to the ranking, so when dates are compared the ranking
  // covers that query alone.
  const queries = buildRatingsQueries(filters, timezone);
  const ratings = chatRatingsQuery.useQuery(queries, null, { placeholderData: keepPreviousData });
  // The report goes on without the ranking when that fails.
  const rankings = teammateRankingQuery.useQuery([{ timezone, filters: queries[0].filters }], {
    enabled: maySeeRanking,
  });
  // Unlike the ratings, which stay visible during a refetch, the ranking is hidden until fresh
  // data is there. The value is false or undefined until then, and React renders nothing for
  // either.
  const ranking = rankings.isSuccess && !rankings.isFetching && rankings.data[0];

  return (
    <ReportBody queries={[ratings]}>
      {ratings.data && <ChatSatisfactionCard data={ratings.data.responses} isFetching={ratings.isFetching} />}
      {ranking && teammates && <TopRatedTeammates {...{ ranking, teammates }} />}
    </ReportBody>
  );
}
