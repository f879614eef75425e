/*
 * Draws a ring of colored segments around a ratio. Each segment is a full circle of the same
 * radius whose dash pattern shows only its share, turned to where the segments before it end. The
 * ratio comes from the caller and isn't calculated from the segments.
 */
import { sumBy } from "es-toolkit";
import { Heading } from "@/design-system/heading/Heading";
import { formatPercentage } from "@/foundation/format/format-percentage";
import { getRoleColor } from "../chart-colors";
import styles from "./SmallCharts.module.css";

/**
 * Titles have to differ within one donut, since they are also the React keys.
 */
export interface DonutSegment {
  /** Also selects the color; see `getRoleColor`. */
  title: string;
  value: number;
}

interface DonutChartProps {
  data: DonutSegment[];
  /** The ratio in the center. */
  displayedValue: number | null | undefined;
  size?: number;
  strokeWidth?: number;
  /**
   * Length taken off each segment's dash, in the same pixels as `size`.
   */
  segmentGap?: number;
  /**
   * Puts "N/A" in the center in place of the ratio; the ring is still drawn from `data`.
   */
  notApplicableData?: boolean;
}

export function DonutChart(props: DonutChartProps) {
  const { data, displayedValue, size = 93, strokeWidth = 4, segmentGap = 5, notApplicableData = false } = props;
  const sumValues = (segments: DonutSegment[]) => sumBy(segments, ({ value }) => value);
  const total = sumValues(data);
  const center = size / 2;
  // A stroke is centered on its circle, so the radius leaves room for half of it. A size of 93 and
  // a stroke of 4 give 44.5, and the outer edge lies at 46.5, exactly half the size.
  const circle = { cx: center, cy: center, r: (size - strokeWidth) / 2, strokeWidth, fill: "none" };
  const circumference = 2 * Math.PI * circle.r;
  // With values 1, 2 and 1 the third segment turns by 3 / 4 of 360, which is 270 degrees. When the
  // total is 0, `|| 0` replaces the NaN of 0 / 0, and the base circle takes the "empty" color.
  return (
    <div className={styles.donut} style={{ width: size, height: size, "--circumference": circumference }}>
      <svg
        width={size}
        height={size}
        role="img"
        aria-label={data.map(({ title, value }) => `${title}: ${value}`).join(", ")}
      >
        <circle
          {...circle}
          {...(total === 0 ? { stroke: getRoleColor("empty") } : { className: styles.donut__ring })}
        />
        {data.map(({ title, value }, index) => (
          <circle
            key={title}
            {...circle}
            stroke={value === 0 ? "none" : getRoleColor(title)}
            strokeDasharray={`${Math.max(0, (value / total || 0) * circumference - segmentGap)} ${circumference}`}
            strokeDashoffset={segmentGap / 2}
            transform={`rotate(${(sumValues(data.slice(0, index)) / total || 0) * 360} ${center} ${center})`}
            className={styles.donut__segment}
          />
        ))}
      </svg>
      <Heading
        as="div"
        size="sm"
        className={notApplicableData ? styles.secondary : undefined}
        style={{ fontWeight: 400 }}
      >
        {notApplicableData ? "N/A" : formatPercentage(displayedValue)}
      </Heading>
    </div>
  );
}
