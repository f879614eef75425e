/*
 * Edits where the transfer skill sends a chat and whether a ticket is created when nobody is
 * available. The stored target_group, an id or null, becomes three form values: `automatic`,
 * `specificTeam` and `team`. chooseTarget keeps them in step, toForm derives them and toStored
 * reduces them to one value again. The radio buttons aren't bound fields, so their state is read
 * from `automatic`.
 */
import { CheckboxField, PickerField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { RadioButton } from "@/design-system/radio-button/RadioButton";
import { useSuspenseGroups } from "@/services/configuration/groups/groups.list";
import { OptionRow, SkillForm, type SkillSettingsProps } from "./SkillForm";
import styles from "./SkillForm.module.css";
import { type TransferToHumanSettings, transferToHumanSettingsSchema } from "./skill-schemas";

interface StoredSettings {
  /** A team's id, or null to let the routing choose. */
  target_group?: number | null;
  create_ticket_when_no_agent_available?: boolean;
}

/**
 * With target_group 7 the form gets automatic false, specificTeam true and team "7"; with null it
 * gets true, false and "". The comparison is with null rather than by truthiness, so an id of 0
 * still counts as a team.
 */
function toForm({ enabled, settings = {} }: SkillSettingsProps["skill"]): TransferToHumanSettings {
  const { target_group = null, create_ticket_when_no_agent_available = false }: StoredSettings = settings;
  return {
    enabled,
    automatic: target_group === null,
    specificTeam: target_group !== null,
    team: target_group === null ? "" : String(target_group),
    createTicket: create_ticket_when_no_agent_available,
  };
}

/**
 * `automatic` is asked first because Number("") is 0, which would be stored as a team's id.
 * Otherwise "7" becomes 7 again.
 */
const toStored = ({ enabled, automatic, team, createTicket }: TransferToHumanSettings) => ({
  enabled,
  settings: {
    target_group: automatic ? null : Number(team),
    create_ticket_when_no_agent_available: createTicket,
  } satisfies StoredSettings,
});

const TARGETS = [
  { label: "Automatic", description: "Transfer to the team that your chat routing chooses.", isAutomatic: true },
  { label: "Specific team", description: "Always transfer to the same team.", isAutomatic: false },
];

export function TransferForm({ skill, onSave, ...state }: SkillSettingsProps) {
  // Suspends while the groups load, so a Suspense boundary has to stand above this form. The ids
  // become strings to match `team` in the form.
  const teams = useSuspenseGroups().map(({ id, name }) => ({ key: String(id), name }));
  const form = useSchemaForm({ schema: transferToHumanSettingsSchema, saved: toForm(skill), mode: "onChange" });
  const isLocked = state.disabled || state.isPending;
  const isAutomatic = form.watch("automatic");

  // `automatic` and `specificTeam` must stay opposites. Validation waits for the last call, when
  // all three values fit together: going from team "7" to automatic, a check after the second call
  // would still find specificTeam true with team "" and ask for a team. Going to a specific team
  // from automatic leaves the team empty, so the form stays invalid until one is picked.
  function chooseTarget(automatic: boolean) {
    form.setValue("automatic", automatic, { shouldDirty: true });
    if (automatic) form.setValue("team", "", { shouldDirty: true });
    form.setValue("specificTeam", !automatic, { shouldDirty: true, shouldValidate: true });
  }

  // The opened values are converted like the edited ones, so onSave receives both in the stored
  // shape.
  return (
    <SkillForm {...state} form={form} onSave={(values, opened) => onSave(toStored(values), toStored(opened))}>
      <div role="radiogroup" aria-label="Transfer to" className={styles.options}>
        {TARGETS.map(({ label, description, ...target }) => (
          <OptionRow key={label} disabled={isLocked}>
            <RadioButton
              name="transfer-target"
              description={description}
              disabled={isLocked}
              checked={target.isAutomatic === isAutomatic}
              onChange={() => chooseTarget(target.isAutomatic)}
            >
              {label}
            </RadioButton>
          </OptionRow>
        ))}
      </div>
      {!isAutomatic && (
        <div className={styles.nested}>
          <PickerField
            control={form.control}
            name="team"
            labelText="Team"
            placeholder="Choose a team"
            options={teams}
            hideClearButton
            disabled={isLocked}
          />
        </div>
      )}
      <OptionRow disabled={isLocked}>
        <CheckboxField
          control={form.control}
          name="createTicket"
          disabled={isLocked}
          description="When nobody can take the chat, the customer's question becomes a ticket."
        >
          Create a ticket if no one is available
        </CheckboxField>
      </OptionRow>
    </SkillForm>
  );
}
