/*
 * Tracks the chosen period by id and looks it up again on each render, while the range and month
 * stay with the caller. Choosing a fixed period applies it at once. Switching to the calendar
 * empties the range but saves the earlier state, which `restore` brings back until a range is
 * settled.
 */
import { useState } from "react";
import { isSameRange } from "./is-same-range";
import type { DateRange, DateRangePreset, FixedPreset } from "./range-date-picker.types";

interface PresetSelectionOptions {
  presets: DateRangePreset[];
  initialSelectedOptionId: string | undefined;
  range: DateRange | undefined;
  month: Date;
  onMonthChange: (month: Date) => void;
  /** Moves the calendar to a range. */
  onShow: (range: DateRange) => void;
  onApply: (range: DateRange, presetId: string) => void;
  onClear: (range: DateRange | undefined) => void;
}

/**
 * What the picker showed just before the switch to the calendar.
 */
interface RestorePoint {
  range: DateRange | undefined;
  selectedId: string | undefined;
  month: Date;
}

/**
 * Searches the top level first, then the periods inside panels, so an id used in both finds the
 * outer one.
 */
function findPreset(presets: DateRangePreset[], id: string | undefined): DateRangePreset | undefined {
  const all = [...presets, ...presets.flatMap((preset) => (preset.kind === "panel" ? preset.panelPresets : []))];
  return all.find((preset) => preset.id === id);
}

/** Knows which of the named periods is chosen. */
export function useRangePresetSelection({
  presets,
  initialSelectedOptionId,
  range,
  month,
  onMonthChange,
  onShow,
  onApply,
  onClear,
}: PresetSelectionOptions) {
  const [selectedId, setSelectedId] = useState<string>();
  const [restorePoint, setRestorePoint] = useState<RestorePoint>();

  const [isInitialized, setIsInitialized] = useState(false);
  // Runs during render, so the first paint already has the selection; the flag keeps it from
  // repeating. The callbacks may set state here because that state belongs to the same rendering
  // component.
  if (initialSelectedOptionId !== undefined && !isInitialized) {
    setIsInitialized(true);
    const preset = findPreset(presets, initialSelectedOptionId);
    setSelectedId(preset?.id);
    // A range from the caller wins over the preset's. `onClear` fills it in without reporting a
    // selection that the user never made.
    if (preset?.kind === "fixed" && !range) {
      onClear(preset.value);
      onShow(preset.value);
    }
  }

  const selected = findPreset(presets, selectedId);
  // The calendar's range no longer matches the preset.
  const isOutdated = selected?.kind === "fixed" && !isSameRange(range, selected.value);

  /** Called once a range is applied, so there is nothing left to restore. */
  function settle(id: string | undefined) {
    setSelectedId(id);
    setRestorePoint(undefined);
  }
  function selectFixed({ id, value }: FixedPreset) {
    settle(id);
    onShow(value);
    onApply(value, id);
  }
  function select(preset: DateRangePreset) {
    if (preset.kind === "fixed") return selectFixed(preset);
    // Choosing the calendar again must not save a new point, or the emptied range would overwrite
    // the one to go back to.
    if (preset.kind === "calendar" && selected?.kind !== "calendar") {
      setRestorePoint({ range, selectedId, month });
      onClear(undefined);
    }
    setSelectedId(preset.id);
  }
  /** Reverts the switch to the calendar, and returns whether there was anything to revert. */
  function restore(): boolean {
    // False tells the caller that Escape is still free for other use.
    if (!restorePoint) return false;
    setRestorePoint(undefined);
    setSelectedId(restorePoint.selectedId);
    onMonthChange(restorePoint.month);
    onClear(restorePoint.range);
    return true;
  }
  return { selected: isOutdated ? undefined : selected, select, settle, restore };
}
