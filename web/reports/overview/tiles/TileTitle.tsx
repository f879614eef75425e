/*
 * Lays out the heading of a tile: an optional element on the left, the title, an info tooltip, the
 * link arrow and an optional note on the right. The arrow is exported separately, so that rows
 * which are links themselves can show it too.
 */
import type { ReactNode } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { ArrowForward } from "@/icons/lib/ArrowForward";
import { ChartCardTooltip } from "../../cards/ChartCard";
import styles from "./Tiles.module.css";

/** Shows only while the nearest `LinkContainer` links and is hovered or focused. */
export function LinkArrow() {
  // Always rendered; its visibility is left to the styles.
  return <Icon source={ArrowForward} size="small" className={styles.arrow} />;
}

export interface TileTitleProps {
  title?: string;
  /**
   * Holds, for example, the color square that ties a figure to its line in a chart.
   */
  titleLeft?: ReactNode;
  titleRight?: string;
  description?: string;
}

export function TileTitle({ title, titleLeft, titleRight, description }: TileTitleProps) {
  return (
    <div className={styles.title}>
      <div className={styles.title__name}>
        {titleLeft}
        <Text bold className={styles.title__text}>
          {title}
        </Text>
        <span className={styles.title__info}>
          <ChartCardTooltip label={`About ${title}`} placement="top">
            {description}
          </ChartCardTooltip>
        </span>
        <LinkArrow />
      </div>
      {titleRight && (
        <Text size="sm" semiBold className={styles.title__right}>
          {titleRight}
        </Text>
      )}
    </div>
  );
}
