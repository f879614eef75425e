/*
 * Draws a segment's entry in the side navigation, and the small parts around it that the groups
 * share: the tag for new things, the label with a tag and the count. The groups supply the segment
 * and its number, while the link itself finds out whether it is active and tracks the click.
 */
import type { ReactNode } from "react";
import { useSignalCounts } from "@/campaigns/opportunities/use-signal-counts";
import { SideNavigationItem } from "@/design-system/side-navigation/SideNavigationItem";
import { Tag } from "@/design-system/tag/Tag";
import { formatNumber } from "@/foundation/format/numbers";
import { PageLink } from "@/routing/PageLink";
import { useActiveSegmentContext } from "../segments/ActiveSegmentProvider";
import { type CustomerSegment, getSegmentPath } from "../segments/customer-segment";
import styles from "./navigation.module.css";
import { trackSegmentClick } from "./track-segment-click";

const FROM_SIDE_NAVIGATION = { referring_location: "side_navigation" };

export function NewTag() {
  return (
    <Tag kind="info" size="sm">
      New
    </Tag>
  );
}

export function TaggedLabel({ label, tag }: { label: string; tag: ReactNode }) {
  return (
    <span className={styles.label}>
      {label}
      {tag}
    </span>
  );
}

/**
 * Tells unknown from none: undefined shows nothing, while 0 is shown as a number.
 */
export function SegmentCount({ count }: { count: number | undefined }) {
  return count === undefined ? null : <span className={styles.count}>{formatNumber(count)}</span>;
}

interface SegmentLinkProps {
  segment: CustomerSegment;
  count?: number;
  /** Follows the label. */
  tag?: ReactNode;
  /** The query string of the link. */
  search?: string;
}

export function SegmentLink({ segment, count, tag, search }: SegmentLinkProps) {
  // The active segment is compared by type as well as by id below, so that equal ids in two groups
  // don't highlight both links.
  const { activeSegment } = useActiveSegmentContext();
  // The counts are fetched through this function at the click, so the tracked event gets those of
  // that moment and not of the render.
  const { getSignalCounts } = useSignalCounts();
  return (
    <SideNavigationItem
      as={PageLink}
      to={{ pathname: getSegmentPath(segment), search }}
      state={FROM_SIDE_NAVIGATION}
      label={tag ? <TaggedLabel label={segment.label} tag={tag} /> : segment.label}
      leftNode={{ kind: "icon", source: segment.icon }}
      active={activeSegment.type === segment.type && activeSegment.id === segment.id}
      rightNode={<SegmentCount count={count} />}
      onClick={() => trackSegmentClick(segment, getSignalCounts())}
    />
  );
}
