/*
 * Lays out a report page with the header, which holds the filter bar, above the body. The body's
 * scroll position decides the header's shadow, and the range to share is also provided as context
 * to everything in the body.
 */
import { type ReactNode, useRef } from "react";
import { type PageBodyProps, PageLayout } from "@/design-system/page/Page";
import { useScrolled } from "@/foundation/react/use-scrolled";
import { ShownRangeContext } from "../links/report-link";
import { ReportHeader, type ReportHeaderProps } from "./ReportHeader";

interface ReportFrameProps extends ReportHeaderProps, PageBodyProps {
  filterBar?: ReactNode;
  /** From how many pixels of scrolling the header casts its shadow. */
  scrolledOffset?: number;
}

/** A report's header over its scrolling body. */
export function ReportFrame(props: ReportFrameProps) {
  // Props not named here go to the header, so a new layout prop must be picked out by name.
  const { filterBar, scrolledOffset = 32, width = "dashboard", fill, skeleton, children, ...header } = props;
  // One ref serves both sides: the layout attaches it and useScrolled watches it.
  const bodyRef = useRef<HTMLDivElement>(null);
  const { scrolled } = useScrolled(bodyRef, scrolledOffset);
  return (
    <PageLayout
      {...{ bodyRef, width, fill, skeleton }}
      header={
        <ReportHeader {...header} scrolled={scrolled}>
          {filterBar}
        </ReportHeader>
      }
    >
      <ShownRangeContext value={header.shareRange}>{children}</ShownRangeContext>
    </PageLayout>
  );
}
