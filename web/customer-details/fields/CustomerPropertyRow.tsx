/*
 * Shows one customer field with its label, its value and, unless hidden, an indicator of whether
 * it is filled in. `CustomerPropertyRow` picks the editor only if there is a customer, the row
 * isn't read-only and no customer update is pending; otherwise it shows the plain value. The
 * editor chooses an input by the field's type. Typed text is parsed before it is written, while a
 * picked option or yes/no value goes straight to the write hook.
 */
import { Icon } from "@/design-system/icon/Icon";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { safeLink } from "@/foundation/links/safe-link";
import { CheckCircleFilled } from "@/icons/lib/CheckCircleFilled";
import { Circle } from "@/icons/lib/Circle";
import type { Customer } from "@/services/agent-chat/customer.types";
import {
  type CustomerPropertyDefinition,
  CustomerPropertyType,
  type CustomerPropertyValue,
} from "@/services/customer-data/customer-properties.types";
import { type CustomerPropertyLocation, useCustomerPropertyWrite } from "@/services/customer-data/customers.update";
import { DetailsRow } from "../panel/DetailsRow";
import styles from "./Fields.module.css";
import { FieldValueView } from "./FieldValueView";
import {
  fieldTexts,
  formatFieldDate,
  getUrlDisplayText,
  MAX_TEXT_LENGTH,
  parseCustomerPropertyInput,
} from "./field-values";
import {
  EditableCustomFieldBool,
  EditableCustomFieldChoice,
  EditableCustomFieldDate,
  formatBool,
} from "./picking-editors";
import {
  EditableCustomFieldNumber,
  EditableCustomFieldString,
  EditableCustomFieldText,
  EditableCustomFieldUrl,
} from "./text-editors";

const LABEL_SIZE = 111;

/**
 * A missing customer, property or value gives "", and so does a value of spaces only. The value is
 * turned into text first, so `false` becomes "false" and 0 becomes "0". Both are non-empty, and
 * the row's indicator counts them as filled in.
 */
const getText = (customer: Customer | undefined, { id }: CustomerPropertyDefinition): string =>
  String(customer?.customer_properties?.[id]?.value ?? "").trim();

interface CustomerPropertyEditorProps {
  definition: CustomerPropertyDefinition;
  customer: Customer;
  location?: CustomerPropertyLocation;
  /** The field's category, for analytics. */
  category?: string;
  onWriteSuccess?: (value: CustomerPropertyValue | null) => void;
}

/**
 * Everything except the definition is collected in `write` and handed to the write hook, so
 * `location`, `category` and `onWriteSuccess` need no mention here.
 */
function CustomerPropertyEditor({ definition, ...write }: CustomerPropertyEditorProps) {
  const { onSave } = useCustomerPropertyWrite({ ...write, definitionId: definition.id });
  const value = getText(write.customer, definition);
  // Shared by the editors that submit text. The field name joins the ids of the customer and the
  // definition, which keeps the same field of two customers apart.
  const typed = {
    field: `${write.customer.id} ${definition.id}`,
    value,
    // Text that doesn't parse for the field's type returns false and nothing is written. Otherwise
    // the editor gets the result of the write.
    onSave(text: string) {
      const parsed = parseCustomerPropertyInput(definition.type, text);
      return parsed.ok && onSave(parsed.value);
    },
  };
  switch (definition.type) {
    case CustomerPropertyType.Link:
      return <EditableCustomFieldUrl {...typed} />;
    case CustomerPropertyType.Timestamp:
      return <EditableCustomFieldDate {...typed} />;
    case CustomerPropertyType.Bool:
      // An unset field is passed as undefined, to keep it apart from a stored "false". Any text
      // other than "true" counts as false.
      return <EditableCustomFieldBool value={value ? value === "true" : undefined} onSave={onSave} />;
    case CustomerPropertyType.Number:
      return <EditableCustomFieldNumber {...typed} />;
    case CustomerPropertyType.Text:
      return <EditableCustomFieldText {...typed} maxLength={MAX_TEXT_LENGTH} />;
    case CustomerPropertyType.String: {
      // An allowed value has no separate id, so its name is its key as well, and the name is what
      // gets matched with the stored value.
      const options = (definition.type_configuration?.allowed_values ?? []).map((name) => ({ key: name, name }));
      // Without allowed values there is nothing to pick from, so the field takes free text.
      if (options.length === 0) return <EditableCustomFieldString {...typed} />;
      return <EditableCustomFieldChoice options={options} value={value || null} onSave={onSave} />;
    }
    // Types without a case above can still be edited, as plain text with action buttons.
    default:
      return <EditableCustomFieldString {...typed} showActionButtons />;
  }
}

/**
 * The keys are the text values of `CustomerPropertyType`. A type that isn't listed shows its text
 * unchanged.
 */
const FORMATS: Partial<Record<CustomerPropertyType, (text: string) => string>> = {
  link: getUrlDisplayText,
  timestamp: formatFieldDate,
  bool: formatBool,
};

/**
 * Only a link field gets an `href`, and it goes through `safeLink` first, as `FieldValueView`
 * demands. The visible text is shortened separately and doesn't affect the address.
 */
function CustomerPropertyValueView({ type, text }: { type: CustomerPropertyType; text: string }) {
  return (
    <FieldValueView
      text={FORMATS[type]?.(text) ?? text}
      emptyText={fieldTexts.noValue}
      href={type === CustomerPropertyType.Link ? safeLink(text) : null}
      isMultiline={type === CustomerPropertyType.Text}
    />
  );
}

/**
 * Unlike the editor, the row accepts an undefined customer, and then shows the field as having no
 * value.
 */
interface CustomerPropertyRowProps extends Omit<CustomerPropertyEditorProps, "customer"> {
  customer: Customer | undefined;
  hideQualificationIndicator?: boolean;
  readOnly?: boolean;
  highlighted?: boolean;
  isPendingCustomerUpdate?: boolean;
}

/** One customer field: its name, and its value edited in place. */
export function CustomerPropertyRow({
  customer,
  hideQualificationIndicator,
  readOnly,
  highlighted,
  isPendingCustomerUpdate,
  ...editor
}: CustomerPropertyRowProps) {
  const { name, type } = editor.definition;
  // Read here for the plain view and the indicator. The editor reads the same text through the
  // same function, so a value of spaces is empty in both places.
  const text = getText(customer, editor.definition);
  return (
    <DetailsRow
      label={name}
      labelSize={LABEL_SIZE}
      isCustomLabel
      isMultiline={type === CustomerPropertyType.Text}
      className={highlighted ? styles.highlighted : undefined}
    >
      {customer && !readOnly && !isPendingCustomerUpdate ? (
        <CustomerPropertyEditor {...editor} customer={customer} />
      ) : (
        <CustomerPropertyValueView type={type} text={text} />
      )}
      {!hideQualificationIndicator && (
        <Icon
          source={text ? CheckCircleFilled : Circle}
          size="small"
          color={text ? DesignToken.ContentBasicPositive : DesignToken.SurfaceModerateDefault}
          className={styles.indicator}
        />
      )}
    </DetailsRow>
  );
}
