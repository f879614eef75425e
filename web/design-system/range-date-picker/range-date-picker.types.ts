import type { ReactNode } from "react";

/** Either end can be missing while the user is choosing. */
export interface DateRange {
  from?: Date;
  to?: Date;
}

interface NamedPreset {
  id: string;
  label: string;
}

export interface FixedPreset extends NamedPreset {
  kind: "fixed";
  value: DateRange;
}

/** Free choice on the calendar. */
export interface CalendarPreset extends NamedPreset {
  kind: "calendar";
}

/** A period that is chosen in a panel of its own. */
export interface PanelPreset extends NamedPreset {
  kind: "panel";
  panelPresets: FixedPreset[];
  renderControl: (control: { onRangeChange: (range: DateRange) => void }) => ReactNode;
}

export type DateRangePreset = FixedPreset | CalendarPreset | PanelPreset;

/** Takes a range, and the id of the preset that it came from. */
export type RangeSelectHandler = (range: DateRange, presetId?: string) => void;

export interface RangeLimits {
  /** Days that a range counts at least and at most, both ends included. */
  minimumSelectableDays?: number;
  maximumSelectableDays?: number;
  /** Nothing before this day can be chosen. */
  minimumSelectableDate?: Date;
}
