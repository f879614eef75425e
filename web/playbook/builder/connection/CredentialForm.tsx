// The package's index would need the validator of its tests.
import withTheme from "@rjsf/core/lib/withTheme.js";
import type {
  BaseInputTemplateProps,
  FieldTemplateProps,
  ObjectFieldTemplateProps,
  UiSchema,
  WidgetProps,
} from "@rjsf/utils";
import { type RefObject, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Checkbox } from "@/design-system/checkbox/Checkbox";
import { getFirstControl } from "@/design-system/focus/tabbable";
import { Input } from "@/design-system/input/Input";
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import type { CredentialSpecification } from "@/services/workflows/credentials.types";
import styles from "./connection.module.css";
import { schemaValidator } from "./schema-validator";
import type { CredentialData } from "./use-connection-card";

/**
 * The names by which a uiSchema can ask for a hidden field: the short one and the widget's own.
 */
const HIDDEN_WIDGETS = ["hidden", "HiddenWidget"];

/**
 * A description in the UI options wins over the one in the schema.
 */
const getDescription = ({ schema, options }: WidgetProps): string | undefined =>
  options.description ?? schema.description;

/**
 * Stands in for the library's input. An emptied field reports options.emptyValue instead of "", so
 * it counts as missing unless the uiSchema names another value. Of several errors the first is
 * shown.
 */
function TextField(props: BaseInputTemplateProps) {
  const { id, label, value, required, disabled, rawErrors = [], options, schema } = props;
  // A numeric schema decides first, then the inputType of the options, then the type the library
  // passes. An "integer" gives "number" whatever the options say; a string with inputType
  // "password" gives "password", which also changes autoComplete below.
  const type = schema.type === "number" || schema.type === "integer" ? "number" : (options.inputType ?? props.type);
  return (
    <Input
      id={id}
      type={type}
      labelText={label}
      description={getDescription(props)}
      value={value ?? ""}
      required={required}
      disabled={disabled}
      // A browser offers to keep a password, and it isn't the user's own.
      autoComplete={type === "password" ? "new-password" : "off"}
      error={rawErrors.length > 0}
      errorMessage={rawErrors[0]}
      onChange={(event) => props.onChange(event.target.value === "" ? options.emptyValue : event.target.value)}
      onBlur={() => props.onBlur(id, value)}
    />
  );
}

/**
 * The picker works with string keys, while the values of an enum may be of other types. On a
 * change the key is looked up among the options again, so that the form gets the original value:
 * 443 is listed under "443" and stored as the number 443.
 */
function SelectWidget(props: WidgetProps) {
  const { id, label, value, disabled, rawErrors = [], options } = props;
  const choices = (options.enumOptions ?? []).map((option) => ({ key: String(option.value), name: option.label }));
  return (
    <KeyPicker
      id={id}
      labelText={label}
      description={getDescription(props)}
      options={choices}
      selectedKey={value === undefined ? null : String(value)}
      disabled={disabled}
      error={rawErrors[0]}
      onChange={(key) => props.onChange(options.enumOptions?.find((option) => String(option.value) === key)?.value)}
    />
  );
}

/**
 * A missing value shows as unchecked, and the first change stores a boolean.
 */
function CheckboxWidget({ id, label, value, disabled, onChange }: WidgetProps) {
  return (
    <Checkbox id={id} checked={value === true} disabled={disabled} onChange={(event) => onChange(event.target.checked)}>
      {label}
    </Checkbox>
  );
}

/** The controls have their own labels and errors. */
const FieldTemplate = ({ children }: FieldTemplateProps) => children;

/**
 * Splits the fields into hidden and visible ones, each group in the order of the schema. The
 * hidden ones are still rendered, inside a hidden element, so that they remain part of the form.
 */
function ObjectFieldTemplate({ properties, uiSchema }: ObjectFieldTemplateProps) {
  // A property is hidden if the library says so or if its entry in the uiSchema names a hidden
  // widget.
  const isHidden = ({ name, hidden }: ObjectFieldTemplateProps["properties"][number]) =>
    hidden || HIDDEN_WIDGETS.includes(uiSchema?.[name]?.["ui:widget"]);
  return (
    <>
      <div hidden>{properties.filter(isHidden).map(({ content }) => content)}</div>
      <div className={styles.form__fields}>
        {properties
          .filter((property) => !isHidden(property))
          .map(({ name, content }) => (
            <div key={name}>{content}</div>
          ))}
      </div>
    </>
  );
}

/**
 * Made once, outside of any component. Made during a render, it would be a new component type each
 * time, and React would remount the form and lose its state.
 */
const SchemaForm = withTheme<CredentialData>({
  templates: { BaseInputTemplate: TextField, FieldTemplate, ObjectFieldTemplate },
  widgets: { SelectWidget, CheckboxWidget },
});

/**
 * Used as a ref callback. Its identity is stable, so React calls it when the form mounts, and with
 * null when it unmounts. An inline function would run after every render and pull the focus back
 * to the first field while the user types.
 */
const focusFirstField = (form: { formElement: RefObject<HTMLFormElement | null> } | null): void =>
  getFirstControl(form?.formElement.current)?.focus();

interface CredentialFormProps extends Pick<CredentialSpecification, "specification"> {
  /** What was typed before. */
  data: CredentialData;
  isSubmitting: boolean;
  onSubmit: (data: CredentialData) => void;
  /**
   * Closes the form; what was typed but not submitted is dropped with it.
   */
  onCancel: () => void;
}

/** The form that a provider describes for its credentials. */
export function CredentialForm({ specification, data, isSubmitting, onSubmit, onCancel }: CredentialFormProps) {
  // Set by the first submission that fails validation, and never cleared while the form is
  // mounted. Until then nobody is told off for a half-typed value; afterwards each change is
  // checked, so an error goes away once it is corrected.
  const [hasFailed, setHasFailed] = useState(false);
  // The form's own copy. The data prop is just its starting value, and changes reach the card when
  // a valid form is submitted.
  const [values, setValues] = useState(data);
  return (
    <SchemaForm
      ref={focusFirstField}
      schema={specification.schema}
      uiSchema={specification.uiSchema as UiSchema<CredentialData> | undefined}
      validator={schemaValidator}
      formData={values}
      noHtml5Validate
      showErrorList={false}
      focusOnFirstError
      liveValidate={hasFailed ? "onChange" : undefined}
      className={styles.form}
      onChange={({ formData = {} }) => setValues(formData)}
      onError={() => setHasFailed(true)}
      onSubmit={({ formData = {} }) => onSubmit(formData)}
    >
      <div className={styles.card__actions}>
        <Button kind="primary" size="sm" type="submit" loading={isSubmitting}>
          Connect
        </Button>
        <Button kind="plain" size="sm" onClick={onCancel}>
          Cancel
        </Button>
      </div>
    </SchemaForm>
  );
}
