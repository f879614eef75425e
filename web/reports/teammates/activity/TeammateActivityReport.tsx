/*
 * Shows the activity card once both the query's result and the list of teammates are there. The
 * data hook turns the filters into both, and the same `query` goes to `ReportBody`, also after a
 * failure.
 */
import { BannerRenderer } from "@/design-system/banner/BannerRenderer";
import { MISSED_CHATS_PROMO_ID, useAiAgentPromoBanner } from "../../banners/use-ai-agent-promo-banner";
import { ReportBody } from "../../cards/ReportBody";
import { useTeammateActivityFilters } from "../../filters/report-filters-hooks";
import { ActivityCard, ActivitySkeleton } from "./ActivityCard";
import { useTeammateActivityData } from "./use-teammate-activity-data";

export function TeammateActivityReport() {
  const [filters] = useTeammateActivityFilters();
  const { query, result, teammates } = useTeammateActivityData(filters);
  const banner = useAiAgentPromoBanner({ id: MISSED_CHATS_PROMO_ID, hasData: true });
  // A failed query has to get past this line, or the skeleton would stay up waiting for teammates
  // that don't come.
  if (!query.error && !teammates) return <ActivitySkeleton />;
  return (
    <ReportBody queries={[query]}>
      {result && teammates && <ActivityCard {...{ result, teammates }} loading={query.isFetching} />}
      <BannerRenderer banners={[banner]} />
    </ReportBody>
  );
}
