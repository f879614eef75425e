/*
 * Draws the four buttons that move the calendar by a month or a year. It reads the displayed
 * months and the bounds from the day picker's context, so it has to be rendered inside
 * `DayPicker`. Steps are counted from the first displayed month, also when several are shown.
 */
import { addMonths, differenceInCalendarMonths } from "date-fns";
import { useDayPicker } from "react-day-picker";
import type { IconComponent } from "@/icons/icon-component";
import { ChevronLeft } from "@/icons/lib/ChevronLeft";
import { ChevronRight } from "@/icons/lib/ChevronRight";
import { Button } from "../button/Button";
import styles from "./DatePicker.module.css";
import { DoubleChevronLeft, DoubleChevronRight } from "./double-chevrons";

const YEAR = 12;

export function DatePickerNavigation() {
  const { months, goToMonth, dayPickerProps } = useDayPicker();
  const { startMonth, endMonth } = dayPickerProps;
  const first = months[0]?.date ?? new Date();
  const last = months.at(-1)?.date ?? first;

  // Without a bound the distance is infinite, so `Math.min` leaves the full 12 months.
  const monthsBack = startMonth ? differenceInCalendarMonths(first, startMonth) : Number.POSITIVE_INFINITY;
  // Measured from the last displayed month, so that the year step stops with it at `endMonth`:
  // with April and May shown and an August bound, "Next year" moves 3 months, to July and August.
  const monthsAhead = endMonth ? differenceInCalendarMonths(endMonth, last) : Number.POSITIVE_INFINITY;
  const renderStep = (label: string, icon: IconComponent, steps: number) => (
    <Button
      kind="plain"
      size="xs"
      icon={icon}
      aria-label={label}
      disabled={(steps < 0 ? monthsBack : monthsAhead) <= 0}
      onClick={() => goToMonth(addMonths(first, steps))}
    />
  );
  return (
    <div className={styles["date-picker-custom-navigation"]}>
      <div>
        {renderStep("Previous year", DoubleChevronLeft, -Math.min(YEAR, monthsBack))}
        {renderStep("Previous month", ChevronLeft, -1)}
      </div>
      <div>
        {renderStep("Next month", ChevronRight, 1)}
        {renderStep("Next year", DoubleChevronRight, Math.min(YEAR, monthsAhead))}
      </div>
    </div>
  );
}
