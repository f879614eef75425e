/*
 * Loads the leads conversion report for the chosen filters and time zone and spreads the results
 * over its cards. The first result supplies the summary, the campaigns and the choice of empty
 * state, whereas the timeline receives the whole list of results. A skeleton stands in until both
 * the report and the qualification status have first loaded.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { Card } from "@/design-system/card/Card";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SkeletonWrapper } from "@/design-system/skeleton/SkeletonWrapper";
import { useQualifiedLeadsStatus } from "@/services/customer-data/fields/use-property-qualification";
import { leadsConversionQuery } from "@/services/reports/leads-conversion.get";
import { MetricCardsSkeleton } from "../../cards/metrics/SubMetric";
import { ReportBody } from "../../cards/ReportBody";
import { ReportGeneratedAt } from "../../cards/ReportGeneratedAt";
import { ReportGrid } from "../../cards/ReportGrid";
import { getSeriesRangeLabel } from "../../cards/SeriesFilters";
import { useLeadsConversionFilters } from "../../filters/report-filters-hooks";
import { useReportTimezone } from "../../filters/report-preferences";
import { ConversionByTypeCard } from "./ConversionByTypeCard";
import { ConversionRateCard } from "./ConversionRateCard";
import { LeadsAiAgentInsight } from "./LeadsAiAgentInsightBanner";
import { LeadsTimelineCard } from "./LeadsTimelineCard";
import { buildLeadsConversionQueries, getEmptyVariant, getLeadsConversionSummary } from "./leads-figures";
import { TopCampaignsCard } from "./TopCampaignsCard";

export function LeadsConversionReport() {
  const [filters] = useLeadsConversionFilters();
  const [timezone] = useReportTimezone();
  // Keeping the previous data as a placeholder means that a filter change does not make the query
  // pending again. The old figures stay on screen with isFetching set, instead of giving way to
  // the skeleton.
  const query = leadsConversionQuery.useQuery(buildLeadsConversionQueries(filters, timezone), {
    placeholderData: keepPreviousData,
  });
  const { isConfigured: hasQualification, isPending } = useQualifiedLeadsStatus();
  // The qualification status is awaited as well because it decides which metrics the cards show.
  // Without the wait, the qualified figures could appear only after a first paint without them.
  if (query.isPending || isPending) return <LeadsConversionSkeleton timezone={timezone} />;

  // A failed first load is no longer pending but has no data, so the list falls back to empty and
  // result is undefined.
  const { data: results = [], isFetching } = query;
  const [result] = results;
  // Without a result the summary is all zeros, and the variant derived from it is the one for no
  // visits.
  const summary = getLeadsConversionSummary(result?.summary);
  const emptyVariant = getEmptyVariant(summary);
  // The breakdown by type is left out when there are no leads, while the timeline and the
  // campaigns stay and receive the variant that explains why.
  return (
    <ReportBody queries={[query]}>
      <ConversionRateCard {...{ summary, hasQualification, isFetching }} rangeLabel={getSeriesRangeLabel(results, 0)} />
      <LeadsTimelineCard {...{ results, hasQualification, emptyVariant }} />
      {result && !emptyVariant && <ConversionByTypeCard {...{ summary, hasQualification }} request={result.request} />}
      <LeadsAiAgentInsight />
      <TopCampaignsCard campaigns={result?.top_campaigns} emptyVariant={emptyVariant} />
    </ReportBody>
  );
}

function LeadsConversionSkeleton({ timezone }: { timezone: string }) {
  // Object.entries keeps the insertion order of these keys, so the placeholders appear in the
  // order of the cards they stand for.
  const cards = {
    rates: <MetricCardsSkeleton widths={[1, 1]} height={140} />,
    timeline: <SkeletonText width="100%" height={360} />,
    types: <SkeletonText width="100%" height={200} />,
    campaigns: <SkeletonText width="100%" height={200} />,
  };
  return (
    <ReportGrid role="status" aria-label="Loading report">
      {Object.entries(cards).map(([key, body]) => (
        <Card key={key}>
          <SkeletonWrapper animated variant="vertical">
            <SkeletonText width={224} height={16} />
            {body}
          </SkeletonWrapper>
        </Card>
      ))}
      <ReportGeneratedAt dateTime={Date.now()} timezone={timezone} />
    </ReportGrid>
  );
}
