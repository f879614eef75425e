/*
 * Adds a sender to one of the two spam lists. The typed text is checked against the list the
 * caller passes in, sent through the mutation for that list, and cleared after a success so the
 * next sender can be typed.
 */
import { z } from "zod";
import { TextField } from "@/design-system/form/bound-fields";
import { requiredText } from "@/design-system/form/field-schemas";
import { InlineForm } from "@/design-system/form/InlineForm";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { isValidDomainName, isValidEmail } from "@/foundation/validation/email";
import type { SpamAddress } from "@/services/fernholt/help-desk.types";
import type { SpamListType } from "@/services/fernholt/spam/spam.instance";
import { useAddSpamAddress } from "@/services/fernholt/spam/spam.update";
import styles from "./SpamList.module.css";
import { describeSender, SPAM_LIST_TEXTS } from "./spam-lists";

const normalize = (email: string) => describeSender(email).value.toLowerCase();

/**
 * The email check gets the text as typed, the domain check the normalized form, so a leading "@"
 * is accepted for a domain. Both sides of the duplicate check are normalized.
 */
const createSchema = (listed: readonly SpamAddress[]) =>
  z.object({
    email: requiredText("Enter an email address or a domain.")
      .refine(
        (text) => isValidEmail(text) || isValidDomainName(normalize(text)),
        "Enter a valid email address or domain.",
      )
      .refine((text) => !listed.some(({ email }) => normalize(email) === normalize(text)), "It's already on the list."),
  });

interface AddSpamAddressFormProps {
  viewType: SpamListType;
  alreadyAddedAddresses: readonly SpamAddress[];
}

export function AddSpamAddressForm({ viewType, alreadyAddedAddresses }: AddSpamAddressFormProps) {
  // The schema is built from the current addresses on each render, so a sender counts as listed
  // once the list contains it.
  const form = useSchemaForm({ schema: createSchema(alreadyAddedAddresses), saved: { email: "" } });
  const { mutateAsync: addAddress } = useAddSpamAddress();

  const submit = () =>
    form.submit({
      onSubmit: (create) => addAddress({ list: viewType, create }),
      successMessage: SPAM_LIST_TEXTS[viewType].added,
      errorMessage: SPAM_LIST_TEXTS[viewType].notAdded,
      resetAfterSubmit: true,
    });

  return (
    <InlineForm
      form={form}
      className={styles.form}
      submitLabel={`Add to ${viewType}`}
      submitWhen="valid"
      onSubmit={submit}
    >
      <TextField
        control={form.control}
        name="email"
        aria-label="Domain or email address"
        placeholder="Type domain or email address..."
        autoComplete="off"
        data-1p-ignore
        // The form is emptied after a success, which would drop what was typed meanwhile.
        onBeforeInput={(event) => form.isSaving && event.preventDefault()}
      />
    </InlineForm>
  );
}
