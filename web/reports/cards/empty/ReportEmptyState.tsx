/*
 * Draws the empty state that replaces a chart, and the button that may go with it.
 * `ReportEmptyState` lays out the text, icon and action, and `EmptyStateActionButton` builds an
 * action from a link, which it tracks and then follows. The tracking helper is exported so that
 * clearing filters is recorded as the same kind of event.
 */
import type { ReactNode } from "react";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import type { IconComponent } from "@/icons/icon-component";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { Search } from "@/icons/lib/Search";
import { track } from "@/services/analytics/analytics.instance";
import { useMayFollow } from "../../links/use-may-follow";
import { useReportLinkClick } from "../../links/use-report-link-click";
import type { ReportName } from "../../report-names";
import type { EmptyStateAction } from "./empty-state-variants";
import styles from "./ReportEmptyState.module.css";

interface ReportEmptyStateProps {
  title?: string;
  description?: string;
  icon?: IconComponent;
  /** Adds the button "Clear filters". */
  onClearFilters?: () => void;
  /**
   * Shown when `onClearFilters` is absent.
   */
  action?: ReactNode;
}

/** Takes the place of a chart. By default it speaks of filters that match nothing. */
export function ReportEmptyState({
  title = "No data matches these filters",
  description = "Adjust your filters or clear them to see data here.",
  icon = Search,
  onClearFilters,
  action,
}: ReportEmptyStateProps) {
  // Undefined without a handler, which lets `action` take its place below. If both are given,
  // clearing the filters wins.
  const clearButton = onClearFilters && (
    <Button size="sm" onClick={onClearFilters}>
      Clear filters
    </Button>
  );
  return (
    <div className={styles.empty}>
      <EmptyState {...{ title, description }} icon={<Icon source={icon} />} actions={clearButton ?? action} />
    </div>
  );
}

/**
 * `track()` is called when the event happens, not when the module loads.
 */
export const trackEmptyStateAction = (reportName: ReportName, action: string) =>
  track().reportsEmptyStateAction({ report_name: reportName, empty_state_action: action });

/** Only for those who may do what it offers. */
export function EmptyStateActionButton({ action, reportName }: { action: EmptyStateAction; reportName: ReportName }) {
  // Both hooks must run before the early return, as React needs the same hooks on each render.
  const { onClick, external } = useReportLinkClick(action.to);
  const mayFollow = useMayFollow();
  // The check is on the link's target, so an action without permission leaves no disabled button
  // behind.
  if (!mayFollow(action.to)) return null;
  return (
    <Button
      size="sm"
      icon={external ? OpenInNew : null}
      iconPosition="right"
      onClick={(event) => {
        // Recorded first, as following the link may leave the page.
        trackEmptyStateAction(reportName, action.name);
        onClick(event);
      }}
    >
      {action.label}
    </Button>
  );
}
