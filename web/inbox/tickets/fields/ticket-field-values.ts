/*
 * Answers questions about ticket fields without touching any state: which ones belong to a team,
 * why one is locked, what its options are and how a stored value reads as text.
 */
import type { FieldValueViewProps } from "@/customer-details/fields/FieldValueView";
import { formatFieldDate, getUrlDisplayText } from "@/customer-details/fields/field-values";
import { safeLink } from "@/foundation/links/safe-link";
import {
  type TicketField,
  TicketFieldRoleLevel,
  TicketFieldStatus,
  TicketFieldType,
} from "@/services/fernholt/help-desk.types";

/**
 * Inactive fields are dropped even if they still list the team.
 */
export const getTeamFields = (fields: readonly TicketField[], teamId: string): TicketField[] =>
  fields.filter(({ status, teamIDs }) => status === TicketFieldStatus.Active && teamIDs.includes(teamId));

/** Why the agent may not fill the field in on any ticket; empty when they may. */
export function getRoleLevelReason({ roleLevel }: TicketField, canEditAdminFields: boolean): string {
  // Comes before the admin check, because this level locks the field for admins too.
  if (roleLevel === TicketFieldRoleLevel.ReadOnly) return "This field can only be edited through the API";
  return roleLevel === TicketFieldRoleLevel.Owner && !canEditAdminFields ? "Only admins can edit this field" : "";
}

export const getFieldOptions = ({ definition }: TicketField) => definition?.singleChoice?.options ?? [];

/**
 * IDs are compared as text, since a ticket's value is a string. An unknown ID gives undefined, and
 * the callers choose their own fallback.
 */
export const findOptionName = (field: TicketField, value: string): string | undefined =>
  getFieldOptions(field).find(({ ID }) => String(ID) === value)?.displayName;

export function formatTicketFieldValue(field: TicketField, value: string): FieldValueViewProps {
  switch (field.type) {
    case TicketFieldType.Url:
      return { text: getUrlDisplayText(value), href: safeLink(value, { inMessage: true }) };
    case TicketFieldType.Date:
      return { text: formatFieldDate(value) };
    case TicketFieldType.SingleChoice:
      // Falls back to the raw value, so a choice that is no longer defined doesn't look like an
      // empty field.
      return { text: findOptionName(field, value) ?? value };
    default:
      return { text: value, isMultiline: field.type === TicketFieldType.MultiLine };
  }
}
