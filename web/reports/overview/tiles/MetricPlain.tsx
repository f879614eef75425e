/*
 * Shows a single figure in a compact tile or, where the tile carries a `cta`, an invitation with
 * an optional button in its place. The link and report name go to the box in both cases, and the
 * rest of the props to the content.
 */
import { Button } from "@/design-system/button/Button";
import { Text } from "@/design-system/text/Text";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { useMayFollow } from "../../links/use-may-follow";
import { onMiddleClick, useReportLinkClick } from "../../links/use-report-link-click";
import type { TileCta, TileTarget } from "../catalogue/tile.types";
import { OverviewMetric, type OverviewMetricProps } from "./OverviewMetric";
import styles from "./Tiles.module.css";
import { TileTitle } from "./TileTitle";
import { WidgetBox } from "./WidgetBox";

/** Takes the place of a figure whose feature isn't set up. */
function OverviewCta({ title, description, content, text, link }: TileCta) {
  // Runs even without a link, because hooks can't be called conditionally. The button below
  // appears only with a text and a link that may be followed.
  const { onClick, external } = useReportLinkClick(link);
  const mayFollow = useMayFollow();
  return (
    <div className={styles.cta}>
      {(title || description) && <TileTitle {...{ title, description }} />}
      <Text as="div" className={styles.secondary}>
        {content}
      </Text>
      {text && link && mayFollow(link) && (
        <Button
          kind="link"
          size="sm"
          icon={external ? OpenInNew : null}
          iconPosition="right"
          onClick={onClick}
          onAuxClick={onMiddleClick(onClick)}
        >
          {text}
        </Button>
      )}
    </div>
  );
}

export function MetricPlain({
  reportLink,
  reportName,
  ...tile
}: TileTarget & (OverviewMetricProps | { cta: TileCta })) {
  // `in` looks for the key, not its value, so a plain figure has to leave `cta` out altogether.
  return (
    <WidgetBox compact {...{ reportLink, reportName }}>
      {"cta" in tile ? <OverviewCta {...tile.cta} /> : <OverviewMetric {...tile} />}
    </WidgetBox>
  );
}
