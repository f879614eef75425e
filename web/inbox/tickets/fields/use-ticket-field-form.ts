import { useMemo } from "react";
import { z } from "zod";
import { requiredText } from "@/design-system/form/field-schemas";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { track } from "@/services/analytics/analytics.instance";
import { createTicketField } from "@/services/fernholt/custom-fields/custom-fields.update";
import { TicketFieldRoleLevel, TicketFieldType } from "@/services/fernholt/help-desk.types";

const MAX_NAME_LENGTH = 120;

const getNames = (choices: { displayName: string }[]) =>
  choices.map(({ displayName }) => displayName.trim()).filter(Boolean);

const schema = z
  .object({
    displayName: requiredText("Enter a name.").max(MAX_NAME_LENGTH, `Use at most ${MAX_NAME_LENGTH} characters.`),
    type: z.enum(TicketFieldType),
    roleLevel: z.enum(TicketFieldRoleLevel),
    teamIDs: z.array(z.string()).min(1, "Select at least one team."),
    choices: z.array(z.object({ displayName: z.string() })),
  })
  .superRefine(({ type, choices }, context) => {
    if (type !== TicketFieldType.SingleChoice) return;
    const names = getNames(choices);
    const refuse = (message: string) => context.addIssue({ code: "custom", path: ["choices"], message });
    if (names.length === 0) refuse("Add at least one choice.");
    else if (new Set(names).size < names.length) refuse("Choices must be different from each other.");
  })
  .transform(({ choices, ...field }) => ({
    ...field,
    ...(field.type === TicketFieldType.SingleChoice && {
      definition: { singleChoice: { options: getNames(choices).map((displayName) => ({ displayName })) } },
    }),
  }));

type TicketFieldValues = z.input<typeof schema>;
type TicketFieldPayload = z.output<typeof schema>;

/** The state of the form for a new ticket field. A business's only team is selected from the start. */
export function useTicketFieldForm(availableTeamIDs: readonly string[]) {
  const onlyTeam = availableTeamIDs.length === 1 ? availableTeamIDs[0] : undefined;
  const saved = useMemo(
    (): TicketFieldValues => ({
      displayName: "",
      type: TicketFieldType.SingleLine,
      roleLevel: TicketFieldRoleLevel.Normal,
      teamIDs: onlyTeam ? [onlyTeam] : [],
      choices: [{ displayName: "" }, { displayName: "" }],
    }),
    [onlyTeam],
  );
  return useSchemaForm({ schema, saved });
}

const TYPE_ANALYTICS_NAMES: Record<TicketFieldType, string> = {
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

export async function submitCreateCustomField(
  field: TicketFieldPayload,
  placement: "settings" | "inbox" | "empty_state",
): Promise<void> {
  await createTicketField(field);
  track().ticketCustomFieldsFieldSaved({
    placement,
    custom_field_field_type: TYPE_ANALYTICS_NAMES[field.type],
    custom_field_edit_permission: ROLE_LEVEL_ANALYTICS_NAMES[field.roleLevel],
    custom_field_choices_count: field.definition?.singleChoice.options.length,
    custom_field_teams_count: field.teamIDs.length,
  });
}
