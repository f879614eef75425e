/*
 * Wraps react-day-picker's calendar in the design system's styles, navigation and accessible
 * names. The shown month lives in the component's own state, which follows the `month` prop when
 * that moves to another month. Without `onMonthChange`, navigation writes to that state; with it,
 * navigation only tells the owner, who has to pass a new `month` for the view to move.
 */
import { isAfter, isBefore, isSameMonth, startOfMonth } from "date-fns";
import { type HTMLAttributes, useState } from "react";
import { DayPicker, type DayPickerProps, type Labels } from "react-day-picker";
import { classNames } from "../class-names";
import { Text } from "../text/Text";
import styles from "./DatePicker.module.css";
import { DatePickerNavigation } from "./DatePickerNavigation";

type DatePickerProps = DayPickerProps & { "data-testid"?: string };

interface MonthBounds {
  startMonth?: Date;
  endMonth?: Date;
}

const CaptionLabel = (props: HTMLAttributes<HTMLSpanElement>) => <Text {...props} bold />;

/**
 * Defined once, because new component types in each render would make React mount the navigation
 * and caption again.
 */
const components = { Nav: DatePickerNavigation, CaptionLabel };

const dayPickerClassNames = {
  root: styles["date-picker__wrapper"],
  months: styles["date-picker__months"],
  month: styles["date-picker__month"],
  month_grid: styles["date-picker__grid"],
  month_caption: styles["date-picker__month-caption"],
  weekday: styles["date-picker__weekday"],
  day: styles["date-picker__day"],
  day_button: styles["date-picker__day-button"],
  today: styles["date-picker__today"],
  selected: styles["date-picker__selected"],
  range_start: styles["date-picker__range-start"],
  range_middle: styles["date-picker__range-middle"],
  range_end: styles["date-picker__range-end"],
  disabled: styles["date-picker__disabled"],
};

function keepInBounds(month: Date, { startMonth, endMonth }: MonthBounds): Date {
  if (!endMonth) return month;
  // Compares the first of the month, so a late day in the last month still counts as inside: 20
  // June becomes 1 June, which isn't after an `endMonth` of 1 June.
  const isOutside = isAfter(startOfMonth(month), endMonth) || (startMonth && isBefore(month, startOfMonth(startMonth)));
  return isOutside ? endMonth : month;
}

/** The default names a day "1st", which speech input doesn't match with the "1" on its button. */
const LABELS: Partial<Labels> = {
  // `filter` drops the parts that don't apply: a selected 2 January 2026 gives "Friday, January 2,
  // 2026, selected".
  labelDayButton: (date, { today, selected }) =>
    [today && "Today", date.toLocaleDateString("en-US", { dateStyle: "full" }), selected && "selected"]
      .filter(Boolean)
      .join(", "),
};

/** The days of one or more months, of which the user picks one or a range. */
export function DatePicker({
  month,
  onMonthChange,
  weekStartsOn = 1,
  startMonth,
  endMonth,
  id,
  className,
  style,
  "data-testid": testId,
  ...calendar
}: DatePickerProps) {
  const [ownMonth, setOwnMonth] = useState(month ?? calendar.defaultMonth ?? new Date());
  const [givenMonth, setGivenMonth] = useState(month);
  // Sets state during rendering, so the condition must turn false afterwards or React would loop.
  // Comparing months rather than `Date` objects keeps the user's place when the parent passes a
  // new object for the same month.
  if (month && (!givenMonth || !isSameMonth(month, givenMonth))) {
    setGivenMonth(month);
    setOwnMonth(month);
  }
  // `calendar` is spread first, so a caller's `components`, `labels` and `classNames` give way to
  // the ones here.
  return (
    <div id={id} className={classNames(styles["date-picker"], className)} style={style} data-testid={testId}>
      <DayPicker
        {...calendar}
        month={keepInBounds(ownMonth, { startMonth, endMonth })}
        onMonthChange={onMonthChange ?? setOwnMonth}
        weekStartsOn={weekStartsOn}
        startMonth={startMonth}
        endMonth={endMonth}
        components={components}
        labels={LABELS}
        classNames={dayPickerClassNames}
      />
    </div>
  );
}
