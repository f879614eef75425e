/*
 * Titles the page with the active segment's label and, if the segment has a tooltip, makes that
 * label its trigger.
 */
import type { ReactNode } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { PageHeader } from "@/design-system/page/Page";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { Info } from "@/icons/lib/Info";
import type { CustomerSegment } from "../segments/customer-segment";
import styles from "./header.module.css";

interface CustomersHeaderProps {
  activeSegment: CustomerSegment;
  /** The segment's own controls. */
  actions?: ReactNode;
}

/** The `header` of a `PageLayout` that lists a segment's customers. */
export function CustomersHeader({ activeSegment, actions }: CustomersHeaderProps) {
  const { label } = activeSegment;
  // The `in` check allows for segments whose type declares no tooltip. A missing tooltip and an
  // empty one both end in the plain title below, which has no info icon and no extra tab stop.
  const tooltip = "tooltip" in activeSegment && activeSegment.tooltip;
  if (!tooltip) return <PageHeader title={label} actions={actions} />;

  const trigger = (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: the focus shows the tooltip.
    <span tabIndex={0} className={styles.title}>
      {label}
      <Icon source={Info} size="small" className={styles.secondary} />
    </span>
  );
  const title = (
    <Tooltip kind="invert" placement="right" portal triggerAs="span" triggerRenderer={trigger}>
      {tooltip}
    </Tooltip>
  );
  return <PageHeader title={title} actions={actions} />;
}
