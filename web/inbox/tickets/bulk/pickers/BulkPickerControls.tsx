/*
 * Draws the two kinds of bulk picker: a menu for a few options and a searchable list for many, in
 * single or multi mode. Both take their selection from the caller, report changes through
 * `onChange`, and share one trigger, which looks like a toolbar button or a form field depending
 * on `isField`. The only state kept here is whether the searchable list is open.
 */
import { type ReactNode, useState } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Badge } from "@/design-system/badge/Badge";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { PickerListPanel } from "@/design-system/picker/PickerListPanel";
import type { PickerMode, PickerOption } from "@/design-system/picker/picker.types";
import { Popover } from "@/design-system/popover/Popover";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import styles from "./TicketBulkPickers.module.css";

interface ControlProps {
  label: string;
  options: PickerOption[];
  disabled: boolean;
  /** A form field that names its choice, instead of a toolbar button that counts it. */
  isField: boolean;
}

function renderTrigger({ label, options, disabled, isField }: ControlProps, selectedKeys: string[]): ReactNode {
  // Names follow the order of the options, and a selected key without an option adds none. With
  // "Set tags" and the tags A and B chosen, the accessible name is "Set tags: A, B". A field then
  // shows "A, B" with a badge of 2, and a toolbar button shows "Set tags" with the same badge.
  // With one tag, the field drops the badge, since the name says it all.
  const names = options.flatMap(({ key, name }) => (selectedKeys.includes(key) ? name : [])).join(", ");
  return (
    <Button
      kind={isField ? "secondary" : "plain"}
      size="sm"
      icon={ChevronDown}
      iconPosition="right"
      fullWidth={isField}
      disabled={disabled}
      aria-label={names ? `${label}: ${names}` : label}
      title={names || undefined}
      className={isField ? styles.field : undefined}
    >
      <span className={styles.trigger}>
        <span className={styles.text}>{(isField && names) || label}</span>
        {selectedKeys.length > (isField ? 1 : 0) && <Badge size="sm" kind="secondary" count={selectedKeys.length} />}
      </span>
    </Button>
  );
}

/** One of a few options. Choosing the selected one again reports an empty string. */
export function BulkOptionMenu({
  value,
  onChange,
  ...control
}: ControlProps & { value?: string; onChange: (key: string) => void }) {
  // Both undefined and an empty string mean that nothing is selected.
  const selectedKeys = value ? [value] : [];
  return (
    <ActionMenu
      portal
      placement="bottom-start"
      aria-label={control.label}
      listFullWidth={control.isField}
      selectedOptions={selectedKeys}
      triggerClassName={styles.control}
      triggerRenderer={renderTrigger(control, selectedKeys)}
      options={control.options.map(({ key, name, icon, customElement }) => ({
        key,
        element: customElement?.listItemBody ?? (
          <ListItem leftNode={icon && <Icon source={icon} size="small" />}>{name}</ListItem>
        ),
        // With "a" selected, a click on "a" reports "" and a click on "b" reports "b".
        onClick: () => onChange(key === value ? "" : key),
      }))}
    />
  );
}

interface BulkSearchPickerProps extends ControlProps {
  mode: PickerMode;
  searchPlaceholder: string;
  selectedKeys: string[];
  /** Called with the clicked option in single mode, and with the whole selection in multi mode. */
  onChange: (keys: string[]) => void;
}

export function BulkSearchPicker({
  mode,
  searchPlaceholder,
  selectedKeys,
  onChange,
  ...control
}: BulkSearchPickerProps) {
  // The popover is controlled, so that a choice in single mode can close it and a disabled picker
  // can refuse to open.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <Popover
      portal
      placement="bottom-start"
      ariaLabel={control.label}
      isVisible={isOpen}
      onOpen={() => setIsOpen(!control.disabled)}
      onClose={() => setIsOpen(false)}
      triggerClassName={styles.control}
      triggerRenderer={renderTrigger(control, selectedKeys)}
    >
      <PickerListPanel
        className={styles.list}
        mode={mode}
        options={control.options}
        selectedKeys={selectedKeys}
        searchPlaceholder={searchPlaceholder}
        listAriaLabel={control.label}
        maxListHeight={288}
        onSelect={(options) => {
          // A missing selection becomes an empty list, so callers get an array either way.
          onChange(options?.map(({ key }) => key) ?? []);
          // In multi mode the list stays open for further choices.
          if (mode === "single") setIsOpen(false);
        }}
      />
    </Popover>
  );
}
