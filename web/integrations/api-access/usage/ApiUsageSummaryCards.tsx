/*
 * Shows the request figures in two cards that act as radio buttons for the grouping of the report.
 * The loaded summary is first narrowed to the chosen status, then split over the cards. A figure
 * is `undefined` while it loads, `NaN` when it can't be known and a plain number otherwise, and
 * `Figure` renders each of these differently. Which card is selected follows from `group`, so the
 * cards hold no state.
 */
import { Display } from "@/design-system/display/Display";
import { SelectableCard } from "@/design-system/selectable-card/SelectableCard";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SkeletonWrapper } from "@/design-system/skeleton/SkeletonWrapper";
import { Text } from "@/design-system/text/Text";
import { LabelInfoTooltip } from "@/design-system/tooltip/LabelInfoTooltip";
import { formatNumber } from "@/foundation/format/numbers";
import { usageSummaryQuery } from "@/services/platform-dashboard/api-usage.get";
import {
  type ResponseSummary,
  UsageGroup,
  UsageStatus,
  type UsageSummaryParams,
} from "@/services/platform-dashboard/platform-dashboard.types";
import styles from "./Usage.module.css";
import { findName, STATUS_OPTIONS } from "./usage-options";

/** `NaN` for a number that isn't known. */
interface Figures {
  total: number;
  successful: number;
  failed: number;
}

/** The figures that are left by the filter, which the summary itself doesn't know. */
export function getSummaryFigures(
  { total_requests: total, successful_requests: successful }: ResponseSummary,
  status: UsageStatus | undefined,
): Figures {
  // Failed requests are what remains of the total: 100 requests with 90 successful leave 10
  // failed. Filtered by success that gives a total of 90 with 0 failed, and filtered by failure a
  // total of 10 with 0 successful.
  const failed = total - successful;
  if (status === UsageStatus.SUCCESSFUL) return { total: successful, successful, failed: 0 };
  if (status === UsageStatus.FAILED) return { total: failed, successful: 0, failed };
  // The two numbers read from the summary can't tell how many requests are unknown, so the total
  // is open. None of those requests is successful or failed, so these are a certain 0.
  if (status === UsageStatus.UNKNOWN) return { total: Number.NaN, successful: 0, failed: 0 };
  return { total, successful, failed };
}

function Figure({ value }: { value: number | undefined }) {
  // Compared with `undefined` and not tested for truth, since 0 is a figure to show and `NaN` is
  // falsy as well.
  if (value === undefined) {
    return (
      <SkeletonWrapper animated>
        <SkeletonText width={72} height={24} />
      </SkeletonWrapper>
    );
  }
  return (
    <Display as="div" size="md" bold={false}>
      {Number.isNaN(value) ? "N/A" : formatNumber(value)}
    </Display>
  );
}

/**
 * Stands in after a failed load. Leaving the figures `undefined` would keep the skeletons going.
 */
const UNKNOWN: Figures = { total: Number.NaN, successful: Number.NaN, failed: Number.NaN };

interface ApiUsageSummaryCardsProps {
  params: UsageSummaryParams;
  /**
   * `undefined` when the report isn't filtered by status, which leaves the figures as they are.
   */
  status: UsageStatus | undefined;
  group: UsageGroup;
  onTotalSelect: () => void;
  onResponseSelect: () => void;
}

/** The requests in all, and by their outcome. Each card also groups the report its way. */
export function ApiUsageSummaryCards(props: ApiUsageSummaryCardsProps) {
  const { params, status, group, onTotalSelect, onResponseSelect } = props;
  const { data, isError } = usageSummaryQuery.useQuery(params);
  // Data comes before the error, so figures that loaded earlier stay when a refresh fails.
  const figures = data ? getSummaryFigures(data, status) : isError ? UNKNOWN : undefined;
  // Any other group selects the "Total" card, so exactly one of the two is selected.
  const isByStatus = group === UsageGroup.RESPONSE_STATUS;
  return (
    <div role="radiogroup" aria-label="API usage summary" className={styles.summary}>
      <SelectableCard
        aria-label="Total"
        selected={!isByStatus}
        onClick={onTotalSelect}
        customElement={
          <>
            <Text as="div" bold>
              Total
            </Text>
            <Figure value={figures?.total} />
          </>
        }
      />
      <SelectableCard
        aria-label="Successful and failed requests"
        selected={isByStatus}
        onClick={onResponseSelect}
        customElement={
          <div className={styles.outcomes}>
            <div>
              <Text as="div" bold>
                {findName(STATUS_OPTIONS, UsageStatus.SUCCESSFUL)}
              </Text>
              <Figure value={figures?.successful} />
            </div>
            <div>
              <Text as="div" bold className={styles.outcome}>
                {findName(STATUS_OPTIONS, UsageStatus.FAILED)}
                <LabelInfoTooltip placement="top" content="Requests that failed due to an issue with the request." />
              </Text>
              <Figure value={figures?.failed} />
            </div>
          </div>
        }
      />
    </div>
  );
}
