import type { ComponentProps } from "react";
import { classNames } from "@/design-system/class-names";
import { track } from "@/services/analytics/analytics.instance";
import { useReportLinkBuilder } from "../../links/use-report-link-builder";
import type { TileTarget } from "../catalogue/tile.types";
import { LinkContainer } from "./LinkContainer";
import styles from "./Tiles.module.css";

type TileLinkProps = TileTarget & Omit<ComponentProps<typeof LinkContainer>, "to" | "href" | "onClick">;

/** A tile, or a part of one, that opens its report with the overview's range and time zone. */
export function TileLink({ reportLink, reportName, ...container }: TileLinkProps) {
  const buildLink = useReportLinkBuilder();
  return (
    <LinkContainer
      {...container}
      to={buildLink(reportLink)}
      onClick={() => reportName && track().reportsOverviewTileClicked({ report_name: reportName })}
    />
  );
}

/** The frame of every tile. */
export function WidgetBox({ compact = false, className, ...link }: TileLinkProps & { compact?: boolean }) {
  return (
    <TileLink
      {...link}
      data-testid="widget-box"
      className={classNames(styles.box, compact && styles["box--compact"], className)}
    />
  );
}
