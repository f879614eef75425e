/*
 * Provides the inline editors for customer fields whose value is picked rather than typed: a day
 * from a calendar or an option from a list. When closed, they show the value as text or a hint
 * that it is empty. The yes/no editor is the choice editor with two fixed options, and it converts
 * between booleans and option keys on the way in and out. Storing the value is left to the
 * parent's `onSave`.
 */
import { useRef } from "react";
import { DatePicker } from "@/design-system/date-picker/DatePicker";
import { InlineEdit } from "@/design-system/inline-edit/InlineEdit";
import { InlineSelect } from "@/design-system/inline-edit/InlineSelect";
import { Picker } from "@/design-system/picker/Picker";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { Popover } from "@/design-system/popover/Popover";
import { dateToPlainDate } from "@/foundation/format/date.convert";
import styles from "./Fields.module.css";
import { FieldValueView } from "./FieldValueView";
import { fieldTexts, formatFieldDate, parseFieldDate } from "./field-values";
import { ClearButton, type TextEditorProps } from "./text-editors";

/** Saves a plain date, such as "2026-03-31". */
export function EditableCustomFieldDate({
  value,
  onSave,
  emptyText = fieldTexts.addValue,
  className,
}: Omit<TextEditorProps, "field">) {
  // The calendar is rendered in a portal, outside the editor's own element. Without this ref among
  // the ignored ones, a click on a day would count as a click outside and submit the editor.
  const calendarRef = useRef<HTMLDivElement>(null);
  // A text that is no date gives undefined, so the calendar has no selected day, while the view
  // still shows the text unchanged.
  const date = parseFieldDate(value);
  const view = <FieldValueView text={formatFieldDate(value)} emptyText={emptyText} />;
  return (
    <InlineEdit
      {...{ value, className }}
      showActionButtons={false}
      autoSubmitOnOutsideClick
      ignoredRefs={[calendarRef]}
      onSave={(day) => {
        onSave(day);
        return false;
      }}
      renderView={() => view}
      renderEdit={(editor) => (
        <Popover
          isVisible
          portal
          closeOnEsc={false}
          disableInitialFocus
          returnFocus={false}
          placement="bottom-end"
          ariaLabel="Choose a date"
          triggerClassName={styles.control}
          triggerRenderer={
            <div className={styles.editor}>
              <div className={styles.date}>{view}</div>
              <ClearButton {...editor} label="Clear date" />
            </div>
          }
        >
          {/* biome-ignore lint/a11y/noStaticElementInteractions: only keeps the focus from moving. */}
          <div ref={calendarRef} className={styles.calendar} onMouseDown={(event) => event.preventDefault()}>
            <DatePicker
              autoFocus
              mode="single"
              required
              selected={date}
              defaultMonth={date}
              onSelect={(day) => {
                // The day must be in the editor before the save is triggered. There are no action
                // buttons, so choosing is also saving. A plain date such as "2026-03-12" has no
                // time that a time zone could shift.
                editor.onChange(dateToPlainDate(day).toString());
                editor.triggerSave();
              }}
            />
          </div>
        </Popover>
      )}
    />
  );
}

interface ChoiceEditorProps {
  /** An option's key. */
  value: string | null;
  onSave: (key: string | null) => void;
  options: PickerOption[];
  /** The name of the value, which may be one that is no longer offered. */
  valueText?: string;
  emptyText?: string;
  className?: string;
}

export function EditableCustomFieldChoice({
  options,
  valueText,
  emptyText = fieldTexts.addValue,
  ...select
}: ChoiceEditorProps) {
  // The picker works with lists, so the key becomes the list of options that match it, and the
  // first chosen option's key is handed back. A stored key that is no longer offered selects
  // nothing, but its name, or else the key itself, is still shown.
  return (
    <InlineSelect
      {...select}
      renderPicker={({ value, onChange, pickerProps }) => (
        <Picker
          {...pickerProps}
          searchMode="never"
          addMarginBottom={false}
          placeholder={fieldTexts.selectValue}
          options={options}
          selected={options.filter(({ key }) => key === value)}
          onSelect={(chosen) => onChange(chosen?.[0]?.key ?? null)}
        />
      )}
    >
      <FieldValueView text={valueText ?? select.value ?? ""} emptyText={emptyText} />
    </InlineSelect>
  );
}

/**
 * The keys must equal what `String` gives for the two booleans, because both the formatting and
 * the editor look options up that way.
 */
const BOOL_OPTIONS: PickerOption[] = [
  { key: "true", name: fieldTexts.booleanYes },
  { key: "false", name: fieldTexts.booleanNo },
];

/**
 * For undefined the lookup finds no option and gives an empty text, so the view can show its hint;
 * false gives "No".
 */
export const formatBool = (value: unknown): string => BOOL_OPTIONS.find(({ key }) => key === String(value))?.name ?? "";

interface BoolEditorProps {
  value: boolean | undefined;
  onSave: (value: boolean | null) => void;
  className?: string;
}

export function EditableCustomFieldBool({ value, onSave, className }: BoolEditorProps) {
  // Only undefined means that nothing is selected, since false is a value of its own. On the way
  // back a null key stays null instead of turning into false.
  return (
    <EditableCustomFieldChoice
      className={className}
      options={BOOL_OPTIONS}
      value={value === undefined ? null : String(value)}
      valueText={formatBool(value)}
      onSave={(key) => onSave(key === null ? null : key === "true")}
    />
  );
}
