/*
 * Shows a ticket's custom fields as rows of the details panel, each with an inline editor or, if
 * editing is blocked, a read-only value and the reason. The editor follows from the field's type,
 * and a saved value goes to the caller through `onFieldChange` under the field's API key. Fields
 * beyond the first three are mounted when they are first asked for and stay mounted after that
 * while the set of fields is the same.
 */
import { useState } from "react";
import { FieldValueView } from "@/customer-details/fields/FieldValueView";
import { fieldTexts } from "@/customer-details/fields/field-values";
import { EditableCustomFieldChoice, EditableCustomFieldDate } from "@/customer-details/fields/picking-editors";
import {
  EditableCustomFieldString,
  EditableCustomFieldText,
  EditableCustomFieldUrl,
  type TextEditorProps,
} from "@/customer-details/fields/text-editors";
import { DetailsRow } from "@/customer-details/panel/DetailsRow";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { type TicketField, TicketFieldType } from "@/services/fernholt/help-desk.types";
import { BlockedValue } from "../properties/TicketPropertyRows";
import styles from "./TicketFields.module.css";
import { findOptionName, formatTicketFieldValue, getFieldOptions } from "./ticket-field-values";

const COLLAPSED_COUNT = 3;

/**
 * Takes the props of a text editor for every type, so the date and choice editors are fitted to
 * the same text value and `onSave`.
 */
function TicketFieldInlineEdit({ ticketField, ...editor }: TextEditorProps & { ticketField: TicketField }) {
  switch (ticketField.type) {
    case TicketFieldType.SingleLine:
      return <EditableCustomFieldString {...editor} />;
    case TicketFieldType.MultiLine:
      return <EditableCustomFieldText {...editor} />;
    case TicketFieldType.Url:
      return <EditableCustomFieldUrl {...editor} />;
    case TicketFieldType.Date:
      return <EditableCustomFieldDate {...editor} />;
    case TicketFieldType.SingleChoice:
      // Choices marked as unavailable are left out of the list, while a missing flag counts as
      // available. `valueText` is looked up among all the options, so a ticket that holds a
      // removed choice still shows its name. Clearing gives a null key, which is saved as the
      // empty text.
      return (
        <EditableCustomFieldChoice
          options={getFieldOptions(ticketField)
            .filter(({ availableDuringEdit }) => availableDuringEdit !== false)
            .map(({ ID, displayName }) => ({ key: String(ID), name: displayName }))}
          value={editor.value || null}
          valueText={findOptionName(ticketField, editor.value) ?? ""}
          onSave={(key) => editor.onSave(key ?? "")}
        />
      );
    // A type that isn't known here gets a row with a label and no editor.
    default:
      return null;
  }
}

interface TicketFieldRowsProps {
  /** Keeps what couldn't be saved for the next edit. Left out for a ticket that is being created. */
  ticketID?: string;
  fields: TicketField[];
  /** By the fields' API keys. */
  values: Record<string, string>;
  /** Gets the empty text when a value is cleared. Resolves to false if the service refuses it. */
  onFieldChange: (apiKey: string, value: string) => unknown;
  /** Why a field is read-only; empty when it isn't. */
  getBlockedReason?: (field: TicketField) => string;
}

/** The first three ticket fields, and the others on request. Another set of fields starts collapsed. */
export function TicketFieldRows({ ticketID, fields, values, onFieldChange, getBlockedReason }: TicketFieldRowsProps) {
  // Identifies the set of fields by their keys in order, so a new array with the same fields
  // doesn't collapse the list.
  const blockKey = fields.map(({ apiKey }) => apiKey).join();
  // The key is stored next to the flag, so a different set of fields makes the state stale without
  // an effect to reset it.
  const [more, setMore] = useState({ key: "", isShown: false });
  // Stays true after "Show less". With five fields, the first click mounts rows four and five, and
  // the second hides them but keeps them mounted, along with any state of their editors.
  const hasExpanded = more.key === blockKey;
  const isExpanded = hasExpanded && more.isShown;

  function renderRow(field: TicketField) {
    const { apiKey, displayName, type } = field;
    // A caller of the API may have stored a number.
    const value = String(values[apiKey] ?? "");
    // An empty reason is falsy, so it leads to the editor, just like a missing `getBlockedReason`.
    const reason = getBlockedReason?.(field);
    return (
      <DetailsRow key={apiKey} label={displayName} isCustomLabel isMultiline={type === TicketFieldType.MultiLine}>
        {reason ? (
          <BlockedValue reason={reason}>
            <FieldValueView {...formatTicketFieldValue(field, value)} emptyText={fieldTexts.noValue} />
          </BlockedValue>
        ) : (
          <TicketFieldInlineEdit
            ticketField={field}
            field={ticketID && `${ticketID} ${apiKey}`}
            value={value}
            onSave={(next) => onFieldChange(apiKey, next)}
          />
        )}
      </DetailsRow>
    );
  }

  // The hidden rows are made `inert`, because rows that are still mounted could otherwise be
  // reached with the keyboard.
  return (
    <div>
      {fields.slice(0, COLLAPSED_COUNT).map(renderRow)}
      {fields.length > COLLAPSED_COUNT && (
        <>
          <div className={classNames(styles.more, isExpanded && styles["more--expanded"])} inert={!isExpanded}>
            <div>{hasExpanded && fields.slice(COLLAPSED_COUNT).map(renderRow)}</div>
          </div>
          <Button
            kind="link"
            size="2xs"
            aria-expanded={isExpanded}
            onClick={() => setMore({ key: blockKey, isShown: !isExpanded })}
          >
            {isExpanded ? "Show less" : "Show more"}
          </Button>
        </>
      )}
    </div>
  );
}
