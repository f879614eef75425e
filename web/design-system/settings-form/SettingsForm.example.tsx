/*
 * Shows a settings page whose form is checked by a schema and saved with a simulated delay. The
 * settings in state go into the form as its saved values, the fields edit them by name, and
 * submitting hands back the checked values. Once these are stored in state, they reach the form
 * again as the new saved values.
 */
import { useState } from "react";
import { z } from "zod";
import { sleep } from "@/foundation/async/promise-utils";
import {
  NumberField,
  PickerField,
  RadioGroupField,
  SwitchField,
  TagsField,
  TextareaField,
  TextField,
} from "../form/bound-fields";
import { requiredText, wholeNumber } from "../form/field-schemas";
import { useSchemaForm } from "../form/use-schema-form";
import { ExampleScreen } from "../page/ExampleScreen";
import { Page } from "../page/Page";
import { SettingsForm, SettingsSection } from "./SettingsForm";

/**
 * Defines what may be saved and the type of the settings. No rule ties recipients to
 * sendTranscripts, so the addresses are checked and kept even when forwarding is off.
 */
const schema = z.object({
  name: requiredText("Enter your store's name."),
  language: requiredText("Choose a language."),
  greeting: z.string().max(200, "Use 200 characters or fewer."),
  routing: z.enum(["automatic", "manual"]),
  chatLimit: wholeNumber(1, 20),
  sendTranscripts: z.boolean(),
  recipients: z.array(z.email("Enter valid email addresses.")),
});

/**
 * The type after parsing, in which chatLimit is a number, although the form field holds it as
 * text.
 */
type Settings = z.output<typeof schema>;

const SETTINGS: Settings = {
  name: "Alder & Moss",
  language: "en",
  greeting: "Hello! How can we help you with your order?",
  routing: "automatic",
  chatLimit: 4,
  sendTranscripts: true,
  recipients: ["archive@aldermoss.example"],
};

/**
 * The key is what the language setting stores: "en" selects English.
 */
const LANGUAGES = [
  { key: "en", name: "English" },
  { key: "de", name: "German" },
  { key: "no", name: "Norwegian" },
];

/**
 * The values have to be those of the routing enum in the schema, or the choice would fail its
 * check.
 */
const ROUTING = [
  { value: "automatic", label: "Automatically", description: "Each chat goes to the teammate with the fewest." },
  { value: "manual", label: "Manually", description: "Chats wait in the queue until a teammate picks them." },
];

/**
 * Kept apart from the page around it, so that the form and its saved settings live in one
 * component.
 */
function ChatSettingsForm() {
  // In the application, these are a suspense query and an update mutation, as in `CompanyDetailsForm`.
  const [settings, setSettings] = useState(SETTINGS);
  // Resolves only after the state is set, so the form has its new saved values on the way when the
  // save is done. The opened values are accepted but not needed here, as nobody else changes this
  // state.
  const mutateAsync = ({ update }: { update: Settings; opened: Settings }) =>
    sleep(800).then(() => setSettings(update));

  // The number field edits text, so a limit of 4 goes in as "4". On submit the update already has
  // a number, while the opened values are still in the form's shape and need Number to turn "4"
  // back into 4.
  const form = useSchemaForm({ schema, saved: { ...settings, chatLimit: String(settings.chatLimit) } });
  // Connects the fields to the form. Each one finds its value by its name, which therefore has to
  // be a key of the schema.
  const { control } = form;
  return (
    <SettingsForm
      form={form}
      // By what was opened, the mutation tells the user's changes from those that colleagues have saved meanwhile.
      onSubmit={(update, opened) => mutateAsync({ update, opened: { ...opened, chatLimit: Number(opened.chatLimit) } })}
    >
      <SettingsSection title="Welcome" description="What customers see when they open the chat.">
        <TextField control={control} name="name" labelText="Store name" />
        <PickerField control={control} name="language" labelText="Language" options={LANGUAGES} hideClearButton />
        <TextareaField control={control} name="greeting" labelText="Opening message" />
      </SettingsSection>
      <SettingsSection title="Routing" description="How new chats reach your team.">
        <RadioGroupField control={control} name="routing" labelText="Assign chats" options={ROUTING} />
        <NumberField control={control} name="chatLimit" labelText="Chats per teammate" min={1} max={20} />
      </SettingsSection>
      <SettingsSection title="Transcripts" description="Keep a copy of conversations outside Ruxo.">
        <SwitchField
          control={control}
          name="sendTranscripts"
          labelText="Forward transcripts"
          description="Sent when a chat is closed."
        />
        <TagsField control={control} name="recipients" labelText="Recipients" />
      </SettingsSection>
    </SettingsForm>
  );
}

/**
 * Puts the form inside a page, as the title and the width belong to the page and not to the form.
 */
export function ChatSettings() {
  return (
    <ExampleScreen>
      <Page title="Chat settings" width="form-md">
        <ChatSettingsForm />
      </Page>
    </ExampleScreen>
  );
}
