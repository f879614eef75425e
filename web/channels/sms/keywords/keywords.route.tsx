/*
 * Edits the automatic replies of one number to START, HELP and STOP. The loader checks access and
 * then loads the replies and the number side by side; the components read them through the same
 * queries, so the loader itself returns null. The form starts from the stored replies, checks them
 * against one schema and submits all three together.
 */
import { type LoaderFunctionArgs, useParams } from "react-router";
import { z } from "zod";
import { requiredText } from "@/design-system/form/field-schemas";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { SettingsForm } from "@/design-system/settings-form/SettingsForm";
import { smsKeywordsQuery, useUpdateSmsKeywords } from "@/services/sms/phone-numbers/keywords";
import { smsPhoneNumberQuery } from "@/services/sms/phone-numbers/phone-numbers.list";
import { formatSmsPhoneNumber } from "@/services/sms/phone-numbers/sms-phone-number-row";
import { requireSmsAccess } from "../can-manage-sms";
import { FormGroup, SmsTextarea } from "../fields";
import { SmsSubPage } from "../SmsSubPage";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

/** Two text messages. */
const MAX_REPLY_LENGTH = 320;

/**
 * The names become field names, so they have to match the keys of the schema and of the form's
 * saved values. Each entry is spread into an SmsTextarea, where its placeholder replaces the blank
 * default.
 */
const KEYWORDS = [
  {
    name: "START",
    description: "Confirms that the customer has subscribed. Name your business and say how to opt out.",
    placeholder: "You’re subscribed to our texts. Reply HELP for help or STOP to opt out.",
  },
  {
    name: "HELP",
    description: "Says who you are and how to reach you.",
    placeholder: "Reply here or write to hello@example.com. Reply STOP to opt out.",
  },
  {
    name: "STOP",
    description: "Confirms that the customer will get no more texts.",
    placeholder: "You’re unsubscribed. Reply START to subscribe again.",
  },
] as const;

const reply = requiredText("Enter a reply.");
const schema = z.object({ START: reply, HELP: reply, STOP: reply });

export async function loader({ params: { phoneNumberId = "" } }: LoaderFunctionArgs): Promise<null> {
  // This has to finish before the requests start. Without access it throws a redirect, which ends
  // the loader; inside the Promise.all the requests would already be on their way.
  await requireSmsAccess();
  await Promise.all([smsKeywordsQuery.fetch(phoneNumberId), smsPhoneNumberQuery.prefetch(phoneNumberId)]);
  return null;
}

export default function KeywordRepliesRoute() {
  const { phoneNumberId = "" } = useParams();
  // The key remounts the form when the id in the URL changes, so unsaved text for one number can't
  // carry over to another.
  return (
    <SmsSubPage title="Keyword replies">
      <KeywordRepliesForm key={phoneNumberId} id={phoneNumberId} />
    </SmsSubPage>
  );
}

function KeywordRepliesForm({ id }: { id: string }) {
  const { data: stored } = smsKeywordsQuery.useSuspenseQuery(id);
  // The form can't be filled without the replies, so their query suspends. The number only
  // completes the heading, which reads "Automatic replies" until it is there and then adds "from"
  // and the formatted number.
  const { data: number } = smsPhoneNumberQuery.useQuery(id);
  const update = useUpdateSmsKeywords();
  // A keyword without a stored reply starts as an empty string instead of undefined, so each field
  // has a text value from the beginning.
  const read = (name: string) => stored.replies.find(({ keyword }) => keyword === name)?.message ?? "";
  const form = useSchemaForm({ schema, saved: { START: read("START"), HELP: read("HELP"), STOP: read("STOP") } });

  return (
    <SettingsForm
      form={form}
      successMessage="Keyword replies saved."
      onSubmit={(messages, opened) => update.mutateAsync({ id, messages, opened })}
    >
      <FormGroup
        labelText={`Automatic replies${number ? ` from ${formatSmsPhoneNumber(number.phone_number)}` : ""}`}
        helperText="Carriers require a reply to each of these keywords before the number can send."
      >
        {KEYWORDS.map((keyword) => (
          <SmsTextarea
            key={keyword.name}
            {...keyword}
            control={form.control}
            labelText={`Reply to ${keyword.name}`}
            maxLength={MAX_REPLY_LENGTH}
          />
        ))}
      </FormGroup>
    </SettingsForm>
  );
}
