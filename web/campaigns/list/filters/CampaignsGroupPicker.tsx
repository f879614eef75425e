/*
 * Wraps `Picker` for choosing a team, with `ALL_GROUPS` put ahead of the given options unless the
 * caller turns that off.
 */
import { optionTooltipPlacements } from "@/design-system/filter/option-tooltip-placements";
import { Picker, type PickerProps } from "@/design-system/picker/Picker";
import type { PickerOption, PickerSelectHandler } from "@/design-system/picker/picker.types";
import { ALL_GROUPS } from "./filter-options";

interface CampaignsGroupPickerProps extends Pick<PickerProps, "className" | "selected" | "size" | "disabled"> {
  options: PickerOption[];
  onChange: PickerSelectHandler;
  includeAllGroupsOption?: boolean;
}

export function CampaignsGroupPicker(props: CampaignsGroupPickerProps) {
  // What remains in `picker` is spread before the fixed props, so a caller's `className`,
  // `selected` or `disabled` gets through, but the label and the hidden clear button stay as set
  // here.
  const { options, onChange, size = "compact", includeAllGroupsOption = true, ...picker } = props;
  return (
    <Picker
      {...picker}
      ariaLabel="Team"
      size={size}
      hideClearButton
      optionTooltipAllowedPlacements={optionTooltipPlacements}
      options={includeAllGroupsOption ? [ALL_GROUPS, ...options] : options}
      onSelect={onChange}
    />
  );
}
