/*
 * Shows the date range picker with presets, with limits and behind two kinds of trigger. Picker
 * supplies the state and a fixed today, so the examples don't depend on the current date. The
 * props of each example are spread last and win over these.
 */
import { type ComponentProps, useState } from "react";
import { Calendar } from "@/icons/lib/Calendar";
import { Button } from "../button/Button";
import { Text } from "../text/Text";
import { RangeDatePicker } from "./RangeDatePicker";
import type { DateRange } from "./range-date-picker.types";

/**
 * Date counts months from 0, so this is 17 June 2026, 14:30.
 */
const TODAY = new Date(2026, 5, 17, 14, 30);

function Picker(props: Partial<ComponentProps<typeof RangeDatePicker>>) {
  const [range, setRange] = useState<DateRange | undefined>({ from: new Date(2026, 5, 11), to: TODAY });
  return <RangeDatePicker today={TODAY} toMonth={TODAY} dateRange={range} onRangeSelect={setRange} {...props} />;
}

export function WithPresets() {
  return <Picker showPresets initialSelectedOptionId="last_7_days" />;
}

export function Limited() {
  // The earliest day is 20 May 2026.
  return <Picker numberOfMonths={1} maximumSelectableDays={7} minimumSelectableDate={new Date(2026, 4, 20)} />;
}

export function BehindAButton() {
  return <Picker showPresets customTrigger={<Button icon={Calendar}>Dates</Button>} />;
}

export function BehindText() {
  return <Picker customTrigger={<Text>11 to 17 June</Text>} />;
}
