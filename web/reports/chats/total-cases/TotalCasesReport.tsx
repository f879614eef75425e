/*
 * Combines the total cases card with a heat map of cases by time of day. useTotalCasesData
 * supplies both queries and the figures for the card, and ReportBody gets both queries. The heat
 * map appears only once its first result is there.
 */
import { useState } from "react";
import { HeatMapCard } from "../../cards/HeatMapCard";
import { HeatMapWarnings } from "../../cards/HeatMapWarnings";
import { ReportBody } from "../../cards/ReportBody";
import { useTotalCasesFilters } from "../../filters/report-filters-hooks";
import { ReportName } from "../../report-names";
import { CASE_METRICS, type CaseMetricKey } from "./case-figures";
import { TotalCasesCard } from "./TotalCasesCard";
import { TotalCasesTooltipBody } from "./TotalCasesTooltipBody";
import { useTotalCasesData } from "./use-total-cases-data";

export function TotalCasesReport() {
  const [filters] = useTotalCasesFilters();
  // The remaining figures are spread into the card, so the hook has to return data, totals and
  // deltas under the names of the card's props.
  const { periods, heatMap, ...figures } = useTotalCasesData(filters);
  // Local state, so the report starts on cases again whenever it is mounted anew. The heat map
  // doesn't follow the tab and counts cases throughout.
  const [selectedMetric, setSelectedMetric] = useState<CaseMetricKey>("cases");
  const hourly = heatMap.data?.[0];

  return (
    <ReportBody queries={[periods, heatMap]}>
      <TotalCasesCard
        {...figures}
        selectedMetric={selectedMetric}
        onSelectMetric={setSelectedMetric}
        isLoading={periods.isFetching}
      />
      {hourly && (
        <HeatMapCard
          tooltip="See what time of day you get the most chats and tickets. Use this data to prepare your team for traffic peaks."
          subtitle={<HeatMapWarnings filters={filters} />}
          reportName={ReportName.TotalCases}
          result={hourly}
          isFetching={heatMap.isFetching}
          getValue={CASE_METRICS.cases.getValue}
          countName={{ one: "Case", other: "Cases" }}
          emptyVariant="totalCases"
          exportFilename="total_cases_heatmap.csv"
          renderTooltipRows={(record, color) => <TotalCasesTooltipBody {...{ record, color }} />}
        />
      )}
    </ReportBody>
  );
}
