/*
 * Lays out the tiles of the workspace summary and reports presses on them. Which tiles there are,
 * and their figures, comes from useWorkspaceSummaryTiles. Each tile gets a report function that
 * uses the tile's key unless it is given another name, and calls it on the press that leads away.
 * Both ways out of a tile pass the same referrer state to the router.
 */
import { useId } from "react";
import { Link, useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { formatNumber } from "@/foundation/format/numbers";
import { onboardingChecklistReferrer } from "@/foundation/paths/onboarding-paths";
import { ArrowForward } from "@/icons/lib/ArrowForward";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { track } from "@/services/analytics/analytics.instance";
import { useChecklistEventProperties } from "../model/use-checklist-event-properties";
import type { TileValue } from "./use-workspace-summary";
import { useWorkspaceSummaryTiles, type WorkspaceTile } from "./use-workspace-summary-tiles";
import styles from "./WorkspaceReadySection.module.css";

/**
 * The value is 0 after an error too, which would read as a real count, so a dash takes its place.
 */
function Value({ status, value }: TileValue) {
  if (status === "loading") return <SkeletonText width={48} height={24} />;
  return (
    <Heading as="p" size="md">
      {status === "error" ? "–" : formatNumber(value)}
    </Heading>
  );
}

function Tile({ title, value, to, cta, info, extra, report }: WorkspaceTile & { report: (name?: string) => void }) {
  const titleId = useId();
  // Only the form with a cta navigates by hand, but the hook has to run before the branch: the
  // channels tile changes its form once its count turns out to be 0, and the order of hooks must
  // not change with it.
  const navigate = useNavigate();
  if (cta) {
    return (
      <li className={styles.tile}>
        <div className={styles.tile__row}>
          <Text semiBold>{title}</Text>
          {info}
        </div>
        <Button
          kind="link"
          size="xs"
          className={styles.tile__cta}
          onClick={() => {
            // Has a name of its own, so that a press to connect is counted apart from the tile's
            // link, which reports "channels".
            report("connect_channel");
            // The navigation may return a promise, which nothing here waits for.
            void navigate(cta.to, { state: onboardingChecklistReferrer });
          }}
        >
          {cta.label}
        </Button>
      </li>
    );
  }
  // The group is named by the title alone, whatever the figure is. The info button stays outside
  // the link, as a button must not be nested in one.
  return (
    <li className={styles.tile}>
      {/* biome-ignore lint/a11y/useSemanticElements: a fieldset is for controls. */}
      <div role="group" aria-labelledby={titleId} className={styles.tile__group}>
        <Link to={to} state={onboardingChecklistReferrer} className={styles.tile__link} onClick={() => report()}>
          <Text id={titleId} semiBold>
            {title}
          </Text>
          <Icon source={CheckCircle} size="small" color={DesignToken.ContentBasicPositive} />
          <Icon source={ArrowForward} size="small" className={styles.tile__arrow} />
        </Link>
        <div className={styles.tile__row}>
          <Value {...value} />
          {info}
          {extra}
        </div>
      </div>
    </li>
  );
}

/** Shows that everything has come along from the legacy products. */
export function WorkspaceReadySection() {
  const tiles = useWorkspaceSummaryTiles();
  const properties = useChecklistEventProperties();
  const headingId = useId();
  // React doesn't pass `key` on as a prop, so the default name for the report is taken from the
  // tile here and not inside Tile.
  return (
    <section aria-labelledby={headingId} className={styles.section}>
      <Heading as="h2" size="sm" id={headingId}>
        Your workspace is ready
      </Heading>
      <ul className={styles.tiles}>
        {tiles.map((tile) => (
          <Tile
            {...tile}
            key={tile.key}
            report={(name = tile.key) => track().onboardingChecklistTileClicked({ ...properties, name })}
          />
        ))}
      </ul>
    </section>
  );
}
