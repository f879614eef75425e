/*
 * Edits a form field that holds a list of shortcuts, shown as tags. The stored strings become tags
 * with an icon for display, and every change turns the tags back into plain strings that are
 * cleaned before they reach the form.
 */
import type { FieldValues } from "react-hook-form";
import { z } from "zod";
import { type Binding, useBoundField } from "@/design-system/form/bound-fields";
import { Icon } from "@/design-system/icon/Icon";
import { TagInput } from "@/design-system/tag-input/TagInput";
import { getTagValue } from "@/design-system/tag-input/tag-input.types";
import { LabelInfoTooltip } from "@/design-system/tooltip/LabelInfoTooltip";
import { CannedResponse } from "@/icons/lib/CannedResponse";

const ICON = <Icon source={CannedResponse} size="xsmall" />;

/** People type the "#" that calls a shortcut as part of it. */
const toShortcut = (text: string) => text.trim().replace(/^#+/, "");

export const shortcutsSchema = z.array(z.string());

export function ShortcutsPicker<Values extends FieldValues>({
  kind,
  ...binding
}: Binding<Values, string[]> & { kind: "chat" | "ticket" }) {
  const { value, onChange, element, validation } = useBoundField<Values, string[]>(binding);
  const hint = `To use the response in a ${kind}, type # and your shortcut.`;
  // A change is cleaned first, then rid of empty entries and repeats. The order matters: "#hi", "
  // hi" and "##" become "hi", "hi" and an empty string, and just one "hi" is stored.
  return (
    <TagInput
      {...validation}
      labelText="Shortcuts"
      labelAdornment={<LabelInfoTooltip content={hint} />}
      aria-label="Shortcuts picker"
      description="Use enter to add another."
      placeholder="Enter shortcuts"
      preserveSpacesInTags
      tags={value.map((shortcut) => ({ value: shortcut, leftNode: ICON }))}
      onChange={(tags) => onChange([...new Set(tags.map(getTagValue).map(toShortcut).filter(Boolean))])}
      onBlur={element.onBlur}
    />
  );
}
