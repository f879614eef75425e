/*
 * Draws one day as a line of bars under hour labels. Labels and bars are both positioned by
 * `placeSpan` against the same day, which keeps them aligned. Each bar is a span of one status,
 * with a tooltip that gives its time and duration within the day.
 */
import { range } from "es-toolkit";
import { classNames } from "@/design-system/class-names";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { formatDate } from "@/foundation/format/date.format";
import { formatWorkingTime } from "@/foundation/format/format-duration";
import { ReportTooltip, ReportTooltipRow } from "../../charts/tooltips/ReportTooltip";
import { formatReportDate, ReportDateFormat } from "../../report-dates";
import styles from "./Activity.module.css";
import { getStatusLabel, StatusDot } from "./AvailabilityStatus";
import { type ActivityDay, clipSpan, getSeconds, isAccepting, placeSpan, type StatusSpan } from "./activity-days";

/**
 * Compared with a span's whole length, before it is cut to the day. A span of 59 seconds gets no
 * bar and one of 60 does.
 */
const MIN_SECONDS = 60;
/**
 * Gives eight labels, for the hours 0, 3, 6 and so on up to 21.
 */
const HOURS_PER_LABEL = 3;

interface DayProps {
  day: ActivityDay;
  timezone: string;
}

/**
 * The parameter is spelled `timeZone` to serve directly as the formatting option of that name.
 */
const formatTime = (time: number, timeZone: string) =>
  formatDate(time, { timeZone, hour: "numeric", minute: "2-digit", hour12: true });

export function HourLabels({ day, timezone }: DayProps) {
  return (
    <div className={styles.hours}>
      {range(0, 24, HOURS_PER_LABEL).map((hour) => {
        // Placed by its moment, since a day on which the clocks change hasn't 24 hours.
        const start = Temporal.PlainDate.from(day.key)
          .toPlainDateTime({ hour })
          .toZonedDateTime(timezone).epochMilliseconds;
        // A span without length is enough, as only its left edge is used. Where the clocks skip
        // from 2 to 3, the label for 3 o'clock lies two hours after midnight, not three.
        const { left } = placeSpan({ start, end: start }, day);
        return (
          <Text key={hour} size="sm" bold className={styles.hours__label} style={{ left }}>
            {formatTime(start, timezone)}
          </Text>
        );
      })}
    </div>
  );
}

function Segment({ span, day, timezone }: DayProps & { span: StatusSpan }) {
  const accepting = isAccepting(span);
  // A span may last several days; its tooltip describes this day's part, as the totals do.
  const shown = clipSpan(span, day);
  const date = formatReportDate(shown.start, ReportDateFormat.DayMonthYear, timezone);
  // For a span from 10 PM the day before until 2 AM, this day's text runs from midnight to 2 AM
  // and the duration is two hours.
  const when = `${date}, ${formatTime(shown.start, timezone)} - ${formatTime(shown.end, timezone)}`;
  const duration = formatWorkingTime(getSeconds(shown));
  // A button can take keyboard focus, which a plain box can't. The bar has no text, so its label
  // repeats what the tooltip says.
  const bar = (
    <button
      type="button"
      aria-label={`${getStatusLabel(accepting)}, ${when}, ${duration}`}
      data-seconds={getSeconds(shown)}
      data-start={new Date(shown.start).toISOString()}
      data-end={new Date(shown.end).toISOString()}
      className={classNames(styles.segment__bar, accepting ? styles.accepting : styles.away)}
    />
  );
  return (
    <div className={classNames(styles.segment, !accepting && styles["segment--lower"])} style={placeSpan(span, day)}>
      <Tooltip portal fullSpaceContent placement="top" triggerClassName={styles.segment__trigger} triggerRenderer={bar}>
        <ReportTooltip header={when}>
          <ReportTooltipRow>
            <StatusDot big accepting={accepting} />
            {getStatusLabel(accepting)} <Text bold>{duration}</Text>
          </ReportTooltipRow>
        </ReportTooltip>
      </Tooltip>
    </div>
  );
}

/** One teammate's day: accepting chats on the upper line, not accepting them on the lower. */
export function DayTimeline({ activity, ...day }: DayProps & { activity: StatusSpan[] }) {
  // `day` holds the remaining props, both the day and the timezone, and is spread into each
  // segment. The key assumes that one teammate has no two spans of the same type and start.
  return (
    <div className={styles.timeline}>
      {activity
        .filter((span) => getSeconds(span) >= MIN_SECONDS)
        .map((span) => (
          <Segment key={`${span.type} ${span.start}`} span={span} {...day} />
        ))}
    </div>
  );
}
