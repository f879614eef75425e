/*
 * Shows a card's best record, worst record and target as labelled groups. Hovering or focusing a
 * group writes to the highlight state behind `useReportHighlight`: a record sets the highlighted
 * point, the target sets a flag, and leaving resets either one. The target becomes an editor when
 * a metric is given and the permission for the card's kind is held; otherwise it is plain text
 * with its operator sign.
 */
import type { ComponentProps } from "react";
import { Text } from "@/design-system/text/Text";
import { formatNumber } from "@/foundation/format/numbers";
import { useHoverFocus } from "@/foundation/react/use-hover-focus";
import { track } from "@/services/analytics/analytics.instance";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import type { TargetMetric } from "@/services/reports/report-metrics";
import type { ReportDistribution } from "@/services/reports/reports.types";
import { formatRecordDate } from "../charts/record-dates";
import type { ReportName } from "../report-names";
import { EditableTarget, type TargetEditorOptions } from "./EditableTarget";
import { useReportHighlight } from "./ReportHighlightScope";
import { type BestWorst, OPERATOR_SIGNS, type ReportPoint, type ResolvedTarget } from "./report-target";
import styles from "./TargetSummary.module.css";

/** Targets hold for the whole account, so only an administrator of the metric's product sets them. */
const EDIT_PERMISSIONS = { chat: Permission.ManageChatBasicRules, ticket: Permission.ManageTicketingSettings };

/**
 * Derived from the permission map, so a new kind can't be added without naming the permission that
 * guards it.
 */
export type TargetKind = keyof typeof EDIT_PERMISSIONS;

const formatDefault = (value: number) => formatNumber(value, { maximumFractionDigits: 1 });

/**
 * The caller's props are spread first, so the role, label and class set here win over any passed
 * in, while `tabIndex` and the event handlers get through.
 */
function SummaryItem({ label, children, ...others }: { label: string } & ComponentProps<"div">) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset is for parts of a form.
    <div {...others} role="group" aria-label={label} className={styles.item}>
      <Text as="div" size="sm" className={styles.secondary}>
        {label}
      </Text>
      <div className={styles.item__value}>{children}</div>
    </div>
  );
}

interface BestWorstItemProps {
  label: "Best" | "Worst";
  result: keyof BestWorst;
  point: ReportPoint | undefined;
  withYear: boolean;
  distribution: ReportDistribution;
  formatValue: (value: number) => string;
  reportName: ReportName;
}

function BestWorstItem({ label, result, point, withYear, distribution, formatValue, reportName }: BestWorstItemProps) {
  const { setHighlightedPoint } = useReportHighlight();
  // Called before the early return below, since hooks must run in the same order on each render.
  // Without a point the handlers are simply never attached. Becoming inactive clears the
  // highlight, and only becoming active is tracked.
  const handlers = useHoverFocus((isActive) => {
    setHighlightedPoint(isActive ? point : undefined);
    if (isActive) track().reportsTargetBestWorstHover({ report_name: reportName, reports_target_result: result });
  });
  if (!point) return <SummaryItem label={label}>—</SummaryItem>;
  return (
    <SummaryItem label={label} tabIndex={0} {...handlers}>
      <Text bold>{formatValue(point.value)}</Text>{" "}
      <Text className={styles.secondary}>({formatRecordDate(point.at, distribution, { withYear })})</Text>
    </SummaryItem>
  );
}

interface TargetSummaryProps extends TargetEditorOptions {
  target: ResolvedTarget;
  bestWorst?: BestWorst;
  distribution: ReportDistribution;
  formatValue?: (value: number) => string;
  /**
   * Falls back to `formatValue`, and through it to at most one decimal. Pass it when the target
   * needs another precision than the records.
   */
  targetFormatValue?: (value: number) => string;
  /** Without it the target is read-only. */
  metric?: TargetMetric;
  kind: TargetKind;
  reportName: ReportName;
}

/** A card's best and worst record and its target. Each highlights its part of the chart. */
export function TargetSummary({
  target,
  bestWorst,
  distribution,
  formatValue = formatDefault,
  targetFormatValue = formatValue,
  metric,
  kind,
  reportName,
  ...editorOptions
}: TargetSummaryProps) {
  const { setTargetHighlighted } = useReportHighlight();
  // Looked up even for a card without a metric, because a hook can't be called conditionally; the
  // next line combines the two.
  const { hasPermission } = usePermissionState(EDIT_PERMISSIONS[kind]);
  const isEditable = metric !== undefined && hasPermission;
  // React's focus and blur events bubble, so these also run for focus on anything inside the
  // group. That is why the group needs a tab stop of its own only when the target is read-only.
  const [highlight, unhighlight] = [() => setTargetHighlighted(true), () => setTargetHighlighted(false)];
  // The props that both records share. The `false` for a missing `bestWorst` has no visible
  // effect, as neither record is rendered then.
  const item = { withYear: bestWorst?.withYear ?? false, distribution, formatValue, reportName };
  return (
    <div className={styles.summary}>
      {bestWorst && <BestWorstItem label="Best" result="best" point={bestWorst.best} {...item} />}
      {bestWorst && <BestWorstItem label="Worst" result="worst" point={bestWorst.worst} {...item} />}
      <SummaryItem
        label="Target"
        tabIndex={isEditable ? undefined : 0}
        onMouseEnter={highlight}
        onMouseLeave={unhighlight}
        onFocus={highlight}
        onBlur={unhighlight}
      >
        {isEditable ? (
          // A number typed for one metric or bucket size must not be saved for another.
          <EditableTarget
            key={`${metric} ${target.scale}`}
            formatValue={targetFormatValue}
            {...{ metric, target, reportName, ...editorOptions }}
          />
        ) : (
          <Text bold>
            {OPERATOR_SIGNS[target.operator]} {targetFormatValue(target.value)}
          </Text>
        )}
      </SummaryItem>
    </div>
  );
}
