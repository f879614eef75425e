/*
 * Edits whether the welcome message is generated or written by hand. The cards set `aiGenerated`,
 * which decides if the text field is shown and if the schema checks its text. SkillForm submits
 * the values, and the save handler here maps them to the stored names and picks which message text
 * to keep.
 */
import { useId } from "react";
import { isChoiceClicked } from "@/design-system/focus/go-on-to-field";
import { TextareaField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { Icon } from "@/design-system/icon/Icon";
import { SelectableCard } from "@/design-system/selectable-card/SelectableCard";
import { Text } from "@/design-system/text/Text";
import { Sparkles } from "@/icons/lib/Sparkles";
import { TextFields } from "@/icons/lib/TextFields";
import { SkillForm, type SkillSettingsProps } from "./SkillForm";
import styles from "./SkillForm.module.css";
import { welcomeMessageSettingsSchema } from "./skill-schemas";

interface StoredSettings {
  ai_generated?: boolean;
  custom?: string;
}

const MESSAGE_TYPES = [
  { label: "Context-based", icon: Sparkles, aiGenerated: true },
  { label: "Custom message", icon: TextFields, aiGenerated: false },
];

export function WelcomeForm({ skill, onSave, ...state }: SkillSettingsProps) {
  // A skill without settings opens as a custom message with an empty text, which can't be saved
  // until something is written.
  const { ai_generated = false, custom = "" }: StoredSettings = skill.settings ?? {};
  const saved = { enabled: skill.enabled, aiGenerated: ai_generated, customMessage: custom };
  const form = useSchemaForm({ schema: welcomeMessageSettingsSchema, saved, mode: "onChange" });
  const legendId = useId();
  const isLocked = state.disabled || state.isPending;
  const isGenerated = form.watch("aiGenerated");

  // Validation is requested for `aiGenerated`, while the error may sit on the message. After an
  // emptied text has raised "Welcome message is required", choosing the context-based type
  // therefore clears that error explicitly.
  function choose(aiGenerated: boolean) {
    form.setValue("aiGenerated", aiGenerated, { shouldDirty: true, shouldValidate: true });
    if (aiGenerated) form.clearErrors("customMessage");
  }

  // With a generated message, the text from the opening of the form is stored instead of the
  // draft. If it opened with "Hi" and "Hello there" was typed before choosing the context-based
  // type, "Hi" is kept; with the custom type, "Hello there" is stored. This also keeps out a draft
  // that is too long, since the schema doesn't check the text of a generated message.
  return (
    <SkillForm
      {...state}
      form={form}
      onSave={({ enabled, aiGenerated, customMessage }, opened) =>
        onSave(
          {
            enabled,
            settings: { ai_generated: aiGenerated, custom: aiGenerated ? opened.customMessage : customMessage },
          },
          { enabled: opened.enabled, settings: { ai_generated: opened.aiGenerated, custom: opened.customMessage } },
        )
      }
    >
      <div>
        <Text as="div" id={legendId} size="sm" className={styles.legend}>
          Message type
        </Text>
        <div role="radiogroup" aria-labelledby={legendId} className={styles.cards}>
          {MESSAGE_TYPES.map(({ label, icon, aiGenerated }) => (
            <SelectableCard
              key={label}
              variant="thumbnail"
              selectionType="radio"
              label={label}
              customElement={<Icon source={icon} size="xlarge" className={styles.thumbnail} />}
              selected={aiGenerated === isGenerated}
              disabled={isLocked}
              onClick={() => choose(aiGenerated)}
            />
          ))}
        </div>
      </div>
      {!isGenerated && (
        <TextareaField
          control={form.control}
          name="customMessage"
          autoFocus={isChoiceClicked()}
          labelText="Your welcome message"
          placeholder="Enter welcome message"
          rows={4}
          disabled={isLocked}
        />
      )}
    </SkillForm>
  );
}
