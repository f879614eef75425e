/*
 * Wraps the design system's form fields in the defaults shared by the SMS forms. Each wrapper sets
 * its defaults first and spreads the caller's props after them, so a prop that is passed wins. The
 * values live in react-hook-form: a field receives the control and a name, and its length counter
 * watches that same name to follow the typing.
 */
import type { ComponentProps, ReactNode } from "react";
import { type FieldPath, type FieldValues, useWatch } from "react-hook-form";
import { type Binding, PickerField, TextareaField, TextField } from "@/design-system/form/bound-fields";
import { Heading } from "@/design-system/heading/Heading";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { Text } from "@/design-system/text/Text";
import styles from "./Sms.module.css";

/* The fields of the SMS forms. They are required unless they say otherwise, and their container spaces them. */

/** Makes a picker's options from their names by key. */
export const toOptions = (names: Record<string, string>): PickerOption[] =>
  Object.entries(names).map(([key, name]) => ({ key, name }));

interface FieldProps<Values extends FieldValues> extends Binding<Values, string> {
  labelText: string;
  description?: string;
  placeholder?: string;
  required?: boolean;
}

/**
 * Watching the value in this small component means that typing re-renders the counter without
 * re-rendering the wrapper around it. A field without a value counts as 0, so a limit of 320
 * starts at 0/320. The count is the string's length in UTF-16 units, so many emoji add 2 or more.
 */
function LengthCounter<Values extends FieldValues>({ control, name, max }: Binding<Values, string> & { max: number }) {
  const text: string | undefined = useWatch({ control, name: name as FieldPath<Values> });
  return <Text size="sm" className={styles.muted}>{`${text?.length ?? 0}/${max}`}</Text>;
}

export function SmsInput<Values extends FieldValues>({
  maxLength,
  ...field
}: FieldProps<Values> & Pick<ComponentProps<"input">, "type" | "maxLength" | "autoComplete">) {
  // The counter depends on the limit: an input without a maxLength shows none.
  const counter = maxLength && <LengthCounter control={field.control} name={field.name} max={maxLength} />;
  return <TextField required addMarginBottom={false} maxLength={maxLength} labelRightNode={counter} {...field} />;
}

/**
 * The limit is mandatory here, unlike in SmsInput, so a textarea comes with a counter by default.
 * Its placeholder is blank unless the caller passes one.
 */
export function SmsTextarea<Values extends FieldValues>({
  maxLength,
  ...field
}: FieldProps<Values> & { maxLength: number }) {
  const counter = <LengthCounter control={field.control} name={field.name} max={maxLength} />;
  return (
    <TextareaField
      required
      rows={2}
      placeholder=""
      addMarginBottom={false}
      maxLength={maxLength}
      labelRightNode={counter}
      {...field}
    />
  );
}

interface SmsPickerProps<Values extends FieldValues> extends FieldProps<Values> {
  options: PickerOption[];
  searchMode?: "never" | "auto" | "always";
  disabled?: boolean;
  /** The fields whose validity depends on this one. */
  deps?: FieldPath<Values>[];
}

/**
 * Four options give a list without search, five give one with it. A searchMode from the caller
 * overrides this, because the props are spread after it.
 */
const MIN_OPTIONS_FOR_SEARCH = 5;

export function SmsPicker<Values extends FieldValues>(field: SmsPickerProps<Values>) {
  return (
    <PickerField
      required
      hideClearButton
      listFullWidth
      addMarginBottom={false}
      placeholder={`Select ${field.labelText.toLowerCase()}`}
      searchMode={field.options.length < MIN_OPTIONS_FOR_SEARCH ? "never" : "always"}
      {...field}
    />
  );
}

interface FormGroupProps {
  labelText: string;
  helperText?: string;
  children: ReactNode;
}

/**
 * The label serves twice, as the visible heading and as the group's accessible name, so changing
 * it changes what screen readers announce too.
 */
export function FormGroup({ labelText, helperText, children }: FormGroupProps) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset's legend can't share a row of the grid with the helper text.
    <div role="group" aria-label={labelText} className={styles.group}>
      <div className={styles.intro}>
        <Heading as="h2" size="xs">
          {labelText}
        </Heading>
        {helperText && <Text className={styles.muted}>{helperText}</Text>}
      </div>
      {children}
    </div>
  );
}
