/*
 * Loads a team's texts, lets the user edit five of them and writes them back under their phrase
 * keys. ContactFormTab runs the query and mounts ContactEditor only once there is data, because
 * the editor copies the phrases into its state a single time. While the user types, the watched
 * values go to the preview unsaved, together with the field that has the focus. On submit, the new
 * values and those the form opened with are both turned into phrases for updateTranslations.
 */
import { mapKeys, mapValues } from "es-toolkit";
import { type FocusEvent, useState } from "react";
import { useWatch } from "react-hook-form";
import { z } from "zod";
import { type EmailPromptField, EmailPromptPreview } from "@/channels/websites/EmailPromptPreview";
import { markdownToPlainText } from "@/conversation/text/markdown-to-plain-text";
import { requiredText } from "@/design-system/form/field-schemas";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { Call } from "@/icons/lib/Call";
import { EmailAt } from "@/icons/lib/EmailAt";
import { TextFields } from "@/icons/lib/TextFields";
import type { Phrases } from "@/services/configuration/forms/forms.types";
import { translationsQuery, updateTranslations } from "@/services/configuration/forms/translations.list";
import { PREVIEW_AGENT_NAME } from "../../form-builder/ChatFormPreview";
import builderStyles from "../../form-builder/FormBuilder.module.css";
import { FormFieldElement } from "../../form-builder/FormFieldElement";
import { ReadOnlyShowInWidgetToggle } from "../../form-builder/ShowInWidgetToggle";
import { FormBaseline, FormScreen } from "../FormScreen";
import { RichTextField, TextCard } from "../TextCard";
import { englishTexts } from "../team-properties";
import { useFormsTeam } from "../use-forms-team";
import { OfflineTypeSelector } from "./OfflineTypeSelector";

/**
 * Maps each form field to the phrase key it is stored under. The schema, the starting values and
 * toPhrases are all derived from this object, but the useWatch call in ContactEditor lists the
 * field names by hand, so a new field has to be added there too if the preview needs it.
 */
const TEXT_KEYS = {
  email: "email_prompt_first_time",
  emailConfirmation: "email_prompt_confirmation",
  phoneNumber: "prefer_phone_call",
  name: "thanks_whats_your_name",
  confirmation: "all_set_message_received",
};

/**
 * mapValues keeps the field names and swaps each phrase key for a validator, so the schema has the
 * same fields as TEXT_KEYS.
 */
const schema = z.object(mapValues(TEXT_KEYS, () => requiredText("Enter message")));

/**
 * Renames the fields and leaves the texts alone: { name: "Who are you?" } becomes {
 * thanks_whats_your_name: "Who are you?" }.
 */
const toPhrases = (values: z.input<typeof schema>): Phrases => mapKeys(values, (_, field) => TEXT_KEYS[field]);

/** The texts with which the widget asks for contact details inside the chat. */
export function ContactFormTab() {
  const groupId = useFormsTeam();
  const query = translationsQuery.useQuery(englishTexts(groupId));
  return (
    <FormBaseline queries={[query]} withHeader>
      {query.data && <ContactEditor groupId={groupId} phrases={query.data} />}
    </FormBaseline>
  );
}

function ContactEditor({ groupId, phrases }: { groupId: number; phrases: Phrases }) {
  // The initializer runs on the first render only, so phrases that are fetched again later don't
  // replace what the user is editing. A phrase that the team doesn't have starts as an empty
  // field.
  const [saved] = useState(() => mapValues(TEXT_KEYS, (key) => phrases[key] ?? ""));
  const form = useSchemaForm({ schema, saved });
  const { control } = form;
  const { errors } = form.formState;
  // The values come back in the order of the names below, not in that of TEXT_KEYS. Both lists
  // must stay in step, or a text turns up at the wrong step of the preview.
  const [email, emailConfirmation, phone, name, completed] = useWatch({
    control,
    name: ["email", "emailConfirmation", "phoneNumber", "name", "confirmation"],
  });
  const [focusedField, setFocusedField] = useState<EmailPromptField>("email");
  // Returns a handler for one step, so focus("phone") can be passed as onFocus. The steps are the
  // preview's names, which differ from the form's: the field phoneNumber is the step phone.
  const focus = (step: EmailPromptField) => () => setFocusedField(step);
  // React's blur event bubbles, so this also runs when the focus moves from one card to another.
  // Then relatedTarget lies inside the container and the step stays. When the focus leaves the
  // cards, or goes nowhere and relatedTarget is null, contains returns false and the preview goes
  // back to the email step.
  const resetFocus = ({ currentTarget, relatedTarget }: FocusEvent) =>
    !currentTarget.contains(relatedTarget) && setFocusedField("email");

  // The agent's message in the preview is read straight from the phrases, as it has no entry in
  // TEXT_KEYS and so isn't edited here.
  return (
    <FormScreen
      form={form}
      header={<OfflineTypeSelector selected="contact" />}
      description="When nobody is available, the widget asks customers how you can reach them."
      toggle={<ReadOnlyShowInWidgetToggle on readOnlyReason="When this form type is selected, it is always on." />}
      preview={
        <EmailPromptPreview
          agentName={PREVIEW_AGENT_NAME}
          agentMessage={phrases.agents_not_available_continuous}
          prompt={email}
          confirmation={emailConfirmation}
          contactSteps={{ focusedField, phone, name, completed }}
        />
      }
      onSubmit={(values, opened) => updateTranslations(englishTexts(groupId), toPhrases(values), toPhrases(opened))}
    >
      {/* biome-ignore lint/a11y/noStaticElementInteractions: it only watches whether its content has focus. */}
      <div className={builderStyles.cards} onBlur={resetFocus}>
        <FormFieldElement
          title="Email"
          icon={EmailAt}
          collapsedTitle={markdownToPlainText(email).trim()}
          error={errors.email?.message ?? errors.emailConfirmation?.message}
        >
          <RichTextField control={control} name="email" labelText="Message" onFocus={focus("email")} />
          <RichTextField
            control={control}
            name="emailConfirmation"
            labelText="Confirmation"
            onFocus={focus("emailConfirmation")}
          />
        </FormFieldElement>
        <TextCard
          control={control}
          name="phoneNumber"
          title="Phone number"
          icon={Call}
          defaultOpen={false}
          onFocus={focus("phone")}
        />
        <TextCard
          control={control}
          name="name"
          title="Name"
          icon={TextFields}
          defaultOpen={false}
          onFocus={focus("name")}
        />
        <TextCard
          control={control}
          name="confirmation"
          title="Confirmation message"
          defaultOpen={false}
          onFocus={focus("confirmation")}
        />
      </div>
    </FormScreen>
  );
}
