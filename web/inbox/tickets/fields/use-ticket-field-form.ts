/*
 * Holds the values, rules and payload of the form that creates or edits a ticket field.
 * `useTicketFieldForm` derives the initial values from a stored field or from defaults, and the
 * schema checks them and turns them into a payload in its last step. `useTicketFieldCreation`
 * sends such a payload and then reports it to analytics. The stored choices are passed along the
 * whole way, because removed ones have to be part of the payload.
 */
import { union } from "es-toolkit";
import { z } from "zod";
import { requiredText } from "@/design-system/form/field-schemas";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { track } from "@/services/analytics/analytics.instance";
import { useCreateTicketField } from "@/services/fernholt/custom-fields/custom-fields.update";
import type { TicketField, TicketFieldOption } from "@/services/fernholt/help-desk.types";
import { TicketFieldRoleLevel, TicketFieldType } from "@/services/fernholt/help-desk.types";
import { getFieldOptions } from "./ticket-field-values";

const MAX_NAME_LENGTH = 120;

/** Tickets hold the id of their choice, so a renamed one keeps it. */
const toOptions = (choices: { ID?: string; displayName: string }[]) =>
  choices
    .map((choice) => ({ ...choice, displayName: choice.displayName.trim() }))
    .filter(({ displayName }) => displayName);

/**
 * Names are compared without regard to case. When a field is edited, its own name mustn't be among
 * `reservedNames`, or saving it unchanged would be refused.
 */
const createSchema = (reservedNames: readonly string[], stored: TicketFieldOption[]) =>
  z
    .object({
      displayName: requiredText("Enter a name.")
        .max(MAX_NAME_LENGTH, `Use at most ${MAX_NAME_LENGTH} characters.`)
        .refine(
          (name) => !reservedNames.some((other) => other.toLowerCase() === name.toLowerCase()),
          "Another field already has this name.",
        ),
      type: z.enum(TicketFieldType),
      roleLevel: z.enum(TicketFieldRoleLevel),
      teamIDs: z.array(z.string()).min(1, "Select at least one team."),
      choices: z.array(z.object({ ID: z.string().optional(), displayName: z.string() })),
    })
    .superRefine(({ type, choices }, context) => {
      // Choices may be blank or equal for other types, whose payload doesn't contain them.
      if (type !== TicketFieldType.SingleChoice) return;
      // Uses the same trimming as the payload, so what is checked is what gets sent. "Red" and
      // "Red " count as duplicates and a blank row is ignored, but "Red" and "red" are different
      // choices.
      const names = toOptions(choices).map(({ displayName }) => displayName);
      const refuse = (message: string) => context.addIssue({ code: "custom", path: ["choices"], message });
      if (names.length === 0) refuse("Add at least one choice.");
      else if (new Set(names).size < names.length) refuse("Choices must be different from each other.");
    })
    .transform((values) => toPayload(values, stored));

/**
 * The values as the inputs hold them, before blank choices are dropped. `ID` is set for a choice
 * that was stored already.
 */
interface TicketFieldValues extends Pick<TicketField, "displayName" | "type" | "roleLevel" | "teamIDs"> {
  choices: { ID?: string; displayName: string }[];
}

/** A stored choice that is removed can't be chosen any more, but the tickets that have it still show it. */
function keepStored(options: ReturnType<typeof toOptions>, stored: TicketFieldOption[]) {
  // Walks through the stored choices in their order and takes the form's version where one has the
  // same ID. A stored choice whose name was emptied has been filtered out by now, so it counts as
  // removed.
  const kept = stored.map(
    (option) => options.find(({ ID }) => ID === option.ID) ?? { ...option, availableDuringEdit: false },
  );
  // The entries taken from `options` are the same objects, so `union` doesn't add them twice. With
  // A, B and C stored, and a renamed A, C and a new D in the form, the result is the renamed A, B
  // marked unavailable, C and D.
  return union(kept, options);
}

/**
 * For types other than single choice, the spread of `false` adds nothing, so the payload has no
 * `definition`.
 */
const toPayload = ({ choices, ...field }: TicketFieldValues, stored: TicketFieldOption[]) => ({
  ...field,
  ...(field.type === TicketFieldType.SingleChoice && {
    definition: { singleChoice: { options: keepStored(toOptions(choices), stored) } },
  }),
});

export type TicketFieldPayload = ReturnType<typeof toPayload>;

interface TicketFieldFormOptions {
  /** The field to edit; absent for a new one. */
  field?: TicketField;
  reservedNames?: readonly string[];
}

/** The state of a ticket field's form. A business's only team is selected from the start. */
export function useTicketFieldForm(
  availableTeamIDs: readonly string[],
  { field, reservedNames = [] }: TicketFieldFormOptions = {},
) {
  // Includes choices removed earlier. They are left out of the inputs below but go back into each
  // payload, which keeps their names available to old tickets.
  const stored = field ? getFieldOptions(field) : [];
  // A stored field's own teams win, even if there are none. A new field starts with two blank
  // choices, which do no harm while its type is single-line text.
  const saved: TicketFieldValues = {
    displayName: field?.displayName ?? "",
    type: field?.type ?? TicketFieldType.SingleLine,
    roleLevel: field?.roleLevel ?? TicketFieldRoleLevel.Normal,
    teamIDs: field?.teamIDs ?? (availableTeamIDs.length === 1 ? [...availableTeamIDs] : []),
    choices: field
      ? stored
          .filter(({ availableDuringEdit }) => availableDuringEdit !== false)
          .map(({ ID, displayName }) => ({ ID, displayName }))
      : [{ displayName: "" }, { displayName: "" }],
  };
  const form = useSchemaForm({ schema: createSchema(reservedNames, stored), saved });
  // The schema already yields a payload for validated values. This one does the same conversion
  // for raw values, bound to the same stored choices.
  return { ...form, toPayload: (values: TicketFieldValues) => toPayload(values, stored) };
}

/**
 * Analytics names are kept apart from the service's type names, and the `Record` type makes a new
 * field type fail to compile until it has one.
 */
export const TYPE_ANALYTICS_NAMES: Record<TicketFieldType, string> = {
  singleLine: "single_line_text",
  multiLine: "multi_line_text",
  date: "date",
  url: "link",
  singleChoice: "single_choice",
};

const ROLE_LEVEL_ANALYTICS_NAMES: Record<TicketFieldRoleLevel, string> = {
  normal: "admins_and_members",
  owner: "admins_only",
  readOnly: "api_only",
};

/** Returns the function that creates the field of this form. */
export function useTicketFieldCreation(placement: "settings" | "inbox" | "empty_state") {
  const { mutateAsync: create } = useCreateTicketField();
  // A rejected request passes its error on to the caller before the event is tracked, so failed
  // attempts aren't counted as saved.
  return async (field: TicketFieldPayload): Promise<void> => {
    await create(field);
    track().ticketCustomFieldsFieldSaved({
      placement,
      custom_field_field_type: TYPE_ANALYTICS_NAMES[field.type],
      custom_field_edit_permission: ROLE_LEVEL_ANALYTICS_NAMES[field.roleLevel],
      custom_field_choices_count: field.definition?.singleChoice.options.length,
      custom_field_teams_count: field.teamIDs.length,
    });
  };
}
