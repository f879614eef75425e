/*
 * Shows presets as a listbox of buttons and reports clicks and hovering to its parent, which owns
 * the selection. Only one option is in the tab order; moving between options with the arrow keys
 * is left to the parent's key handler.
 */
import { useRef } from "react";
import { classNames } from "../class-names";
import { Text } from "../text/Text";
import styles from "./RangeDatePicker.module.css";
import type { DateRangePreset } from "./range-date-picker.types";

/**
 * The type parameter hands callbacks the exact kind of preset, so a list of fixed ones can read
 * `value` in `getDescription`.
 */
interface RangePresetListProps<Preset extends DateRangePreset> {
  label: string;
  presets: readonly Preset[];
  selectedId: string | undefined;
  /** A second line under the label. */
  getDescription?: (preset: Preset) => string;
  onSelect: (preset: Preset) => void;
  /** The preset that the pointer is on, or nothing once it has left the list. */
  onHover?: (preset: Preset | undefined) => void;
}

export function RangePresetList<Preset extends DateRangePreset>({
  label,
  presets,
  selectedId,
  getDescription,
  onSelect,
  onHover,
}: RangePresetListProps<Preset>) {
  const list = useRef<HTMLDivElement>(null);
  // The selected id may belong to no preset here, as when a panel is chosen but none of its
  // periods. The first option then takes the tab stop, or the keyboard couldn't reach the list.
  const hasSelection = presets.some(({ id }) => id === selectedId);
  return (
    <div
      ref={list}
      role="listbox"
      aria-label={label}
      className={styles["range-date-picker__presets"]}
      onMouseLeave={() => onHover?.(undefined)}
    >
      {presets.map((preset, index) => {
        const isSelected = preset.id === selectedId;
        return (
          <button
            key={preset.id}
            type="button"
            role="option"
            aria-selected={isSelected}
            tabIndex={isSelected || (!hasSelection && index === 0) ? 0 : -1}
            className={classNames(
              styles["range-date-picker__preset"],
              isSelected && styles["range-date-picker__preset--selected"],
            )}
            onClick={() => onSelect(preset)}
            onMouseEnter={() => onHover?.(preset)}
          >
            <Text as="span">{preset.label}</Text>
            {getDescription && (
              <Text size="xs" className={styles["range-date-picker__preset-description"]}>
                {getDescription(preset)}
              </Text>
            )}
          </button>
        );
      })}
    </div>
  );
}
