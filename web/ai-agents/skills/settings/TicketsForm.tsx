/*
 * Edits what the ticket skill may do and which prefix its tickets get. toForm spreads the stored
 * settings over checkboxes and a text, and toStored folds them back, so that a single nullable
 * subject_prefix stands for both the prefix checkbox and its text. SkillForm supplies the buttons
 * and submits the values.
 */
import type { ReactNode } from "react";
import type { FieldPathByValue } from "react-hook-form";
import { isChoiceClicked } from "@/design-system/focus/go-on-to-field";
import { CheckboxField, TextField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { OptionRow, SkillForm, type SkillSettingsProps } from "./SkillForm";
import styles from "./SkillForm.module.css";
import { type TicketManagementSettings, ticketManagementSettingsSchema } from "./skill-schemas";

/**
 * Fills the text field when no prefix is stored, so ticking the checkbox offers a usable value at
 * once.
 */
const DEFAULT_PREFIX = "[AI]";

interface StoredSettings {
  create_new_ticket?: boolean;
  update_existing_ticket?: boolean;
  subject_prefix?: string | null;
}

/**
 * A null subject_prefix gives addPrefix false and prefix "[AI]"; "[Bot]" gives true and "[Bot]". A
 * stored "" also leaves the checkbox off, but keeps the text empty, as ?? replaces just null and
 * undefined.
 */
function toForm({ enabled, settings = {} }: SkillSettingsProps["skill"]): TicketManagementSettings {
  const { create_new_ticket = false, update_existing_ticket = false, subject_prefix }: StoredSettings = settings;
  return {
    enabled,
    createNewTickets: create_new_ticket,
    updateExistingTickets: update_existing_ticket,
    addPrefix: Boolean(subject_prefix),
    prefix: subject_prefix ?? DEFAULT_PREFIX,
  };
}

/**
 * An unticked checkbox stores null whatever the text says, so a prefix typed before unticking is
 * gone when the form is next filled from the stored skill.
 */
const toStored = ({
  enabled,
  createNewTickets,
  updateExistingTickets,
  addPrefix,
  prefix,
}: TicketManagementSettings) => ({
  enabled,
  settings: {
    create_new_ticket: createNewTickets,
    update_existing_ticket: updateExistingTickets,
    subject_prefix: addPrefix ? prefix : null,
  } satisfies StoredSettings,
});

export function TicketsForm({ skill, onSave, ...state }: SkillSettingsProps) {
  const form = useSchemaForm({ schema: ticketManagementSettingsSchema, saved: toForm(skill), mode: "onChange" });
  const isLocked = state.disabled || state.isPending;
  // The name's type admits boolean fields only, which keeps the prefix text out. It is called as a
  // function: used as a component, it would be a new type on every render and its checkbox would
  // be mounted anew.
  const option = (name: FieldPathByValue<TicketManagementSettings, boolean>, label: string, description: ReactNode) => (
    <OptionRow disabled={isLocked}>
      <CheckboxField control={form.control} name={name} disabled={isLocked} description={description}>
        {label}
      </CheckboxField>
    </OptionRow>
  );
  return (
    <SkillForm {...state} form={form} onSave={(values, opened) => onSave(toStored(values), toStored(opened))}>
      {option(
        "createNewTickets",
        "Create new tickets",
        "Create a ticket if AI Agent can't answer a question or transfer the chat.",
      )}
      {option(
        "updateExistingTickets",
        "Update existing tickets",
        "Update ticket status, content and/or customer information.",
      )}
      {option("addPrefix", "Add Prefix to ticket subject", "Add a prefix to identify tickets created by AI Agent.")}
      {form.watch("addPrefix") && (
        <div className={styles.nested}>
          <TextField
            control={form.control}
            name="prefix"
            autoFocus={isChoiceClicked()}
            labelText="Ticket subject prefix"
            placeholder="[AI Agent]"
            disabled={isLocked}
          />
        </div>
      )}
    </SkillForm>
  );
}
