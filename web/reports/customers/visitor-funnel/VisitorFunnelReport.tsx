import { ReportBody } from "../../cards/ReportBody";
import { RecommendedActions } from "./actions/RecommendedActions";
import { ConversionFunnelChart } from "./ConversionFunnelChart";
import { FunnelSummaryCards } from "./FunnelSummaryCards";
import { useFunnelData } from "./use-funnel-data";

export function VisitorFunnelReport() {
  const { wholeQuery, drawnQuery, previousQuery, ...data } = useFunnelData();
  return (
    <ReportBody queries={[wholeQuery]} secondaryQueries={[drawnQuery, previousQuery]}>
      <FunnelSummaryCards current={wholeQuery.data?.[0]} previous={previousQuery.data?.[0]} />
      <ConversionFunnelChart {...data} />
      <RecommendedActions />
    </ReportBody>
  );
}
