import { BannerRenderer } from "@/design-system/banner/BannerRenderer";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { MISSED_CHATS_PROMO_ID, useAiAgentPromoBanner } from "../../banners/use-ai-agent-promo-banner";
import { ReportBody } from "../../cards/ReportBody";
import { useTeammateActivityFilters } from "../../filters/report-filters-hooks";
import { ActivityCard } from "./ActivityCard";
import { useTeammateActivityData } from "./use-teammate-activity-data";

export function TeammateActivityReport() {
  const [filters] = useTeammateActivityFilters();
  const { query, result, teammates } = useTeammateActivityData(filters);
  const banner = useAiAgentPromoBanner({ id: MISSED_CHATS_PROMO_ID, hasData: true });
  if (query.error) throw query.error;
  if (!result || !teammates) return <TableSkeleton size="large" columns={5} withAvatar />;
  return (
    <ReportBody queries={[query]}>
      <ActivityCard {...{ result, teammates }} loading={query.isFetching} />
      <BannerRenderer banners={[banner]} />
    </ReportBody>
  );
}
