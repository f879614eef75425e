import { ReportBody } from "../../cards/ReportBody";
import { RecommendedActions } from "./actions/RecommendedActions";
import { ConversionFunnelChart } from "./ConversionFunnelChart";
import { FunnelSummaryCards } from "./FunnelSummaryCards";
import { useFunnelData } from "./use-funnel-data";

export function VisitorFunnelReport() {
  const { wholeQuery, drawnQuery, previousQuery, ...data } = useFunnelData();
  // While a new range loads, the figures on screen are not those that the previous period belongs to.
  const previous = wholeQuery.isPlaceholderData ? undefined : previousQuery.data?.[0];
  return (
    <ReportBody queries={[wholeQuery]} secondaryQueries={[drawnQuery, previousQuery]}>
      <FunnelSummaryCards current={wholeQuery.data?.[0]} previous={previous} />
      <ConversionFunnelChart {...data} />
      <RecommendedActions />
    </ReportBody>
  );
}
