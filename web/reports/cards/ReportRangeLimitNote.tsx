/*
 * Tells the reader that a report covers fewer days than the applied filters ask for, and renders
 * nothing when the range is not limited.
 */
import type { ComponentProps } from "react";
import { Text } from "@/design-system/text/Text";
import { useIsRangeLimited } from "../filters/applied-filters";
import type { ReportDateConfig } from "../filters/report-filters.types";
import styles from "./ChartCard.module.css";

/** Says, under a card's title, that the card shows less than the filters ask for. */
export function ChartCardWarning(props: Omit<ComponentProps<"div">, "ref">) {
  // The class comes after the spread, so a `className` from the caller has no effect.
  return <Text as="div" size="sm" {...props} className={styles.warning} />;
}

export function ReportRangeLimitNote({ reportName, constraint }: { reportName: string; constraint: ReportDateConfig }) {
  // `constraint` decides both whether the note shows and which number of days it names.
  if (!useIsRangeLimited(constraint)) return null;
  return (
    <ChartCardWarning>
      {reportName} is limited to a maximum range of {constraint.maximumSelectableDays} days.
    </ChartCardWarning>
  );
}
