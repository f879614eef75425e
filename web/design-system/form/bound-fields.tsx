/*
 * Binds the design system's controls to the fields of a schema form. `useBoundField` reads value,
 * error and handlers from react-hook-form, and the components fit them to what their control
 * expects: some unwrap a change event, others translate between options and keys. Leaving a field
 * is reported through `afterPress`, so that a new error doesn't move a button during a click.
 * Controls that get no ref are wrapped in `FocusTarget`, through which a failed submit can still
 * focus them.
 */
import { type ComponentProps, type KeyboardEvent, type ReactNode, useId } from "react";
import { type Control, type FieldPath, type FieldPathByValue, type FieldValues, useController } from "react-hook-form";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { Checkbox } from "../checkbox/Checkbox";
import { FieldDescription } from "../field/FieldDescription";
import { FieldGroup } from "../field/FieldGroup";
import { FieldLabel } from "../field/FieldLabel";
import { useFieldContext } from "../field/field-context";
import { Input } from "../input/Input";
import { NumericInput } from "../numeric-input/NumericInput";
import { Picker } from "../picker/Picker";
import { isRealOption, type PickerOption } from "../picker/picker.types";
import { RadioButton } from "../radio-button/RadioButton";
import { Switch } from "../switch/Switch";
import { TagInput } from "../tag-input/TagInput";
import { getTagValue } from "../tag-input/tag-input.types";
import { Text } from "../text/Text";
import { Textarea } from "../textarea/Textarea";
import { afterPress } from "./after-press";
import styles from "./bound-fields.module.css";

/** `name` only accepts the paths of the form whose value is a `Value`. */
export interface Binding<Values extends FieldValues, Value> {
  /**
   * The context and output types are left open, because a field deals with the form's input values
   * alone.
   */
  control: Control<Values, unknown, unknown>;
  name: FieldPathByValue<Values, Value>;
}

/**
 * Leaves out the props that the binding supplies, so a caller can't set them by mistake and break
 * the link to the form.
 */
type Bound<Values extends FieldValues, Value, Props> = Binding<Values, Value> &
  Omit<Props, "name" | "value" | "defaultValue" | "onChange" | "onBlur" | "error" | "errorMessage" | "ref">;

/** Connects any control to a field of `useSchemaForm`. The fields below show how. */
export function useBoundField<Values extends FieldValues, Value>(
  { control, name }: Binding<Values, Value>,
  deps?: FieldPath<Values>[],
) {
  // `deps` names fields that are validated again when this one changes. Without it no rules are
  // passed, and validation is left to the schema.
  const { field, fieldState } = useController({ control, name: name as FieldPath<Values>, rules: deps && { deps } });
  const { error } = fieldState;
  // The errors of a list's items come as a sparse array.
  const message: string | undefined =
    error?.message ?? (Array.isArray(error) ? error.find(Boolean)?.message : undefined);
  // `element` can be spread onto a control that takes a ref; the others pick `ref` and `onBlur`
  // from it. `validation` stays apart, since some controls leave the message to a `FieldGroup`.
  return {
    value: field.value as Value,
    onChange: field.onChange as (value: Value) => void,
    element: { name: field.name, ref: field.ref, onBlur: () => afterPress(field.onBlur) },
    validation: { error: fieldState.invalid, errorMessage: message },
  };
}

/** Lets a failed submit focus a control that takes no ref. */
function FocusTarget({ ref, children }: { ref: (target: unknown) => void; children: ReactNode }) {
  // The form gets an object with just a `focus` method. It looks for the control when called, so
  // it finds what is rendered at that time, and takes the first combobox or input. When the box
  // goes away, null is passed on.
  const attach = (box: HTMLDivElement | null) =>
    ref(box && { focus: () => box.querySelector<HTMLElement>('[role="combobox"], input')?.focus() });
  return <div ref={attach}>{children}</div>;
}

/** Enter shows what is wrong, as leaving the field does: it can't press a submit button that is disabled because of that. */
const validateOnEnter = (validate: () => void) => (event: KeyboardEvent) => {
  // An Enter that confirms a composed word is skipped, as the word is still being written. The
  // event isn't prevented, so Enter can also submit the form.
  if (event.key === "Enter" && !isComposing(event)) validate();
};

export function TextField<Values extends FieldValues>({
  control,
  name,
  ...input
}: Bound<Values, string, ComponentProps<typeof Input>>) {
  // The order of the spreads below matters: a caller's `onKeyDown` replaces the validation on
  // Enter, while the binding's ref, blur handler and error come later and win over the caller's
  // props.
  const { value, onChange, element, validation } = useBoundField<Values, string>({ control, name });
  return (
    <Input
      onKeyDown={validateOnEnter(element.onBlur)}
      {...input}
      {...element}
      {...validation}
      value={value}
      onChange={({ target }) => onChange(target.value)}
    />
  );
}

export function TextareaField<Values extends FieldValues>({
  control,
  name,
  ...textarea
}: Bound<Values, string, ComponentProps<typeof Textarea>>) {
  // Enter adds a line here, so unlike in `TextField` it doesn't validate. The error shows when the
  // field is left.
  const { value, onChange, element, validation } = useBoundField<Values, string>({ control, name });
  return (
    <Textarea
      {...textarea}
      {...element}
      {...validation}
      value={value}
      onChange={({ target }) => onChange(target.value)}
    />
  );
}

/** Holds the number as text, so that it can be half typed; `wholeNumber` is its schema. */
export function NumberField<Values extends FieldValues>({
  control,
  name,
  ...input
}: Bound<Values, string, ComponentProps<typeof NumericInput>>) {
  // `NumericInput` reports the text itself and not an event, so `onChange` is passed on as it is.
  // The form holds "3", not 3.
  const { value, onChange, element, validation } = useBoundField<Values, string>({ control, name });
  return (
    <NumericInput
      onKeyDown={validateOnEnter(element.onBlur)}
      {...input}
      {...element}
      {...validation}
      value={value}
      onChange={onChange}
    />
  );
}

export function TagsField<Values extends FieldValues>({
  control,
  name,
  ...input
}: Bound<Values, string[], Omit<ComponentProps<typeof TagInput>, "tags">>) {
  // The form holds plain strings, so `getTagValue` reduces the reported tags to these before they
  // are stored. The ref goes to the box around the input.
  const { value, onChange, element, validation } = useBoundField<Values, string[]>({ control, name });
  return (
    <FocusTarget ref={element.ref}>
      <TagInput
        {...input}
        {...validation}
        tags={value}
        onChange={(tags) => onChange(tags.map(getTagValue))}
        onBlur={element.onBlur}
      />
    </FocusTarget>
  );
}

export function CheckboxField<Values extends FieldValues>({
  control,
  name,
  ...checkbox
}: Bound<Values, boolean, ComponentProps<typeof Checkbox>>) {
  // The message is shown by the group, and the checkbox itself is just marked as invalid. `||
  // undefined` leaves the attribute out for a valid field instead of writing "false".
  const { value, onChange, element, validation } = useBoundField<Values, boolean>({ control, name });
  return (
    <FieldGroup error={validation.errorMessage}>
      <Checkbox
        {...checkbox}
        {...element}
        aria-invalid={validation.error || undefined}
        checked={value}
        onChange={({ target }) => onChange(target.checked)}
      />
    </FieldGroup>
  );
}

/**
 * The label props that the switch and the radio group have in common; neither control renders them
 * itself.
 */
interface LabelProps {
  labelText: ReactNode;
  description?: ReactNode;
  disabled?: boolean;
}

/** A row with the label at its start and the switch at its end. */
export function SwitchField<Values extends FieldValues>({
  control,
  name,
  labelText,
  description,
  disabled,
}: Bound<Values, boolean, LabelProps>) {
  const { value, onChange, element, validation } = useBoundField<Values, boolean>({ control, name });
  // In a read-only form the switch stays visible but disabled, so that its state can still be
  // seen.
  const { readOnly } = useFieldContext();
  // Links the label to the switch, and is the base of the description's id.
  const id = useId();
  // Undefined without a description, so that `aria-describedby` never points to an element that
  // isn't there.
  const descriptionId = description ? `${id}-description` : undefined;
  return (
    <FieldGroup error={validation.errorMessage} stretch>
      <div className={styles.row}>
        <div>
          <FieldLabel htmlFor={id}>{labelText}</FieldLabel>
          {description && <FieldDescription id={descriptionId}>{description}</FieldDescription>}
        </div>
        <Switch
          id={id}
          aria-describedby={descriptionId}
          on={value}
          disabled={disabled || readOnly}
          innerRef={element.ref}
          onChange={onChange}
          onBlur={element.onBlur}
        />
      </div>
    </FieldGroup>
  );
}

/**
 * The group has no description of its own, because each option can have one.
 */
interface RadioGroupProps extends Omit<LabelProps, "description"> {
  options: readonly { value: string; label: ReactNode; description?: ReactNode; disabled?: boolean }[];
}

export function RadioGroupField<Values extends FieldValues>({
  control,
  name,
  labelText,
  options,
  disabled,
}: Bound<Values, string, RadioGroupProps>) {
  const { value, onChange, element, validation } = useBoundField<Values, string>({ control, name });
  // Used twice: it ties the group to its label, and is the shared `name` of the radio buttons.
  // Being unique, it keeps two groups on a page apart even if their fields have the same name.
  const id = useId();
  return (
    <FocusTarget ref={element.ref}>
      <FieldGroup role="radiogroup" aria-labelledby={id} error={validation.errorMessage}>
        <Text id={id} size="sm">
          {labelText}
        </Text>
        {options.map((option) => (
          <RadioButton
            key={option.value}
            name={id}
            description={option.description}
            disabled={disabled || option.disabled}
            checked={option.value === value}
            onChange={() => onChange(option.value)}
            onBlur={element.onBlur}
          >
            {option.label}
          </RadioButton>
        ))}
      </FieldGroup>
    </FocusTarget>
  );
}

/**
 * `mode`, the selection and its handlers are set by the two fields below. `options` is narrowed to
 * a plain list, because they search it by key.
 */
type PickerProps = Omit<ComponentProps<typeof Picker>, "mode" | "selected" | "onSelect" | "onClose"> & {
  options: PickerOption[];
};

/** Holds the key of the chosen option, or "" for none. `deps` are the fields whose validity depends on it. */
export function PickerField<Values extends FieldValues>({
  control,
  name,
  deps,
  ...picker
}: Bound<Values, string, PickerProps> & { deps?: FieldPath<Values>[] }) {
  // The picker works with option objects and the form with keys. With the value "7", the option {
  // key: "7", name: "Sales" } is selected; when the choice is cleared, `chosen` has no first item
  // and "" is stored. Closing the list counts as leaving the field, so this is when the field
  // reports its blur.
  const { value, onChange, element, validation } = useBoundField<Values, string>({ control, name }, deps);
  return (
    <FocusTarget ref={element.ref}>
      <Picker
        {...picker}
        {...validation}
        selected={picker.options.filter(({ key }) => key === value)}
        onSelect={(chosen) => onChange(chosen?.[0]?.key ?? "")}
        onClose={element.onBlur}
      />
    </FocusTarget>
  );
}

/** Holds the keys of the chosen options. Keys without an option, such as teams the viewer can't see, are kept. */
export function MultiPickerField<Values extends FieldValues>({
  control,
  name,
  deps,
  ...picker
}: Bound<Values, string[], PickerProps> & { deps?: FieldPath<Values>[] }) {
  const { value, onChange, element, validation } = useBoundField<Values, string[]>({ control, name }, deps);
  // Looked up by key, so that the selection below follows the order of the value and not that of
  // the options.
  const optionsByKey = new Map(picker.options.map((option) => [option.key, option]));
  // The picker can't report keys that it has no option for, so they are put back on every change.
  // With the value ["a", "x"] and options for "a" and "b", "x" is unlisted; choosing "b" too
  // stores ["x", "a", "b"]. Without this, any choice would silently drop "x". The unlisted keys
  // move to the front.
  const unlisted = value.filter((key) => !optionsByKey.has(key));
  return (
    <FocusTarget ref={element.ref}>
      <Picker
        clearSearchAfterSelection
        {...picker}
        {...validation}
        mode="multi"
        selected={value.flatMap((key) => optionsByKey.get(key) ?? [])}
        onSelect={(chosen) => onChange([...unlisted, ...(chosen ?? []).filter(isRealOption).map(({ key }) => key)])}
        onClose={element.onBlur}
      />
    </FocusTarget>
  );
}
