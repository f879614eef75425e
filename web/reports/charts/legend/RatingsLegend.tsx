/*
 * Sums the ratings once and uses that total for the donut and for the share in each legend entry,
 * so that they agree. The table header takes its color from the same lookup by title, which gives
 * a rating one color in both places.
 */
import { sumBy } from "es-toolkit";
import { Icon } from "@/design-system/icon/Icon";
import type { IconComponent } from "@/icons/icon-component";
import { getRoleColor } from "../chart-colors";
import { DonutChart, type DonutSegment } from "../small/DonutChart";
import { ChartLegend } from "./ChartLegend";
import { LegendShare } from "./LegendShare";
import styles from "./RatingsLegend.module.css";

interface RatingsLegendProps {
  /**
   * The title is React key, label and color lookup in one, so it must be unique.
   */
  ratings: (DonutSegment & { linkTo?: string })[];
  /** The number of good ratings, whose share is in the center of the donut. */
  good: number;
}

export function RatingsLegend({ ratings, good }: RatingsLegendProps) {
  // Ratings of 6, 3 and 1 with 6 good ones give a total of 10 and 0.6 in the center. A total of 0
  // would divide by zero, so the donut gets 0 and is marked as not applicable.
  const total = sumBy(ratings, ({ value }) => value);
  return (
    <div className={styles.legend}>
      <DonutChart
        size={93}
        data={ratings}
        displayedValue={total > 0 ? good / total : 0}
        notApplicableData={total === 0}
      />
      {ratings.map(({ title, value, linkTo }) => (
        <ChartLegend
          key={title}
          displayDetails
          color={getRoleColor(title)}
          label={title}
          total={value}
          totalDetail={<LegendShare part={value} whole={total} />}
          linkTo={linkTo}
        />
      ))}
    </div>
  );
}

/** The header of a table column that counts one kind of rating. */
export function RatingHeader({ title, icon }: { title: string; icon: IconComponent }) {
  return (
    <span className={styles.header}>
      <Icon source={icon} size="small" style={{ color: getRoleColor(title) }} />
      {title}
    </span>
  );
}
