/*
 * Shows the current value on a button that opens a menu of the other values. The chosen value
 * isn't kept here: a pick goes to `onSelectChange`, and the field changes once the parent passes a
 * new `selected`. That change also closes the menu. Local state covers just whether the menu is
 * open.
 */
import { useEffect, useState } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { Text } from "@/design-system/text/Text";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ChevronUp } from "@/icons/lib/ChevronUp";
import type { VoiceOption } from "../../create/voice-options";
import styles from "../ProfileField.module.css";

interface ProfileSelectFieldProps<Value extends string> {
  label: string;
  items: readonly VoiceOption<Value>[];
  disabled: boolean;
  /**
   * When absent, the button shows its label without icon or value, and no option is marked.
   */
  selected?: VoiceOption<Value>;
  onSelectChange: (value: Value) => void;
}

/** A field of the profile with one of several values. */
export function ProfileSelectField<Value extends string>({
  label,
  items,
  disabled,
  selected,
  onSelectChange,
}: ProfileSelectFieldProps<Value>) {
  const [isOpen, setIsOpen] = useState(false);
  // The effect depends on this string rather than on the `selected` object, so a new object with
  // the same value leaves an open menu alone.
  const selectedValue = selected?.value;
  // biome-ignore lint/correctness/useExhaustiveDependencies: closes whenever the value changes.
  useEffect(() => setIsOpen(false), [selectedValue]);

  const trigger = (
    <button type="button" disabled={disabled} className={styles.field}>
      <span className={styles.texts}>
        <Text size="sm" className={styles.caption}>
          {label}
        </Text>
        <span className={styles.value}>
          {selected && <Icon source={selected.icon} size="small" />}
          <Text bold>{selected?.label}</Text>
        </span>
      </span>
      <Icon source={isOpen ? ChevronUp : ChevronDown} size="small" />
    </button>
  );
  // Without permission the bare button is shown and no menu exists to open. The return has to stay
  // below the hooks, which must run in the same order on each render.
  if (disabled) return trigger;
  return (
    <ActionMenu
      portal
      listFullWidth
      placement="bottom-start"
      aria-label={label}
      visible={isOpen}
      onOpen={() => setIsOpen(true)}
      onClose={() => setIsOpen(false)}
      selectedOptions={selectedValue ? [selectedValue] : []}
      options={items.map(({ value, label: name, icon }) => ({
        key: value,
        element: <ListItem leftNode={<Icon source={icon} size="small" />}>{name}</ListItem>,
        // Picking the value that is already set does not call the parent, so it causes no needless
        // save.
        onClick: () => value !== selectedValue && onSelectChange(value),
      }))}
      triggerClassName={styles.trigger}
      triggerRenderer={trigger}
    />
  );
}
