/*
 * Lets the user create a personal access token whose scopes are fixed to those of the sample
 * requests. The user only chooses the name, which starts out as a dated default and is checked
 * against the schema on submit. The new token goes straight from the response to `onCreated` and
 * isn't put in any state here.
 */
import { useState } from "react";
import { z } from "zod";
import { TextField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { useCreatePersonalToken } from "@/services/accounts/personal-tokens/personal-access-tokens.update";
import styles from "../ApiAccess.module.css";
import { tokenName } from "../tokens/token-schema";
import { SAMPLE_SCOPES } from "./sample-requests";

/**
 * Trims before `tokenName` checks the name, so outer blanks neither count in the check nor get
 * saved.
 */
const schema = z.object({ name: z.string().trim().pipe(tokenName) });

const getDefaultName = () => `Sample requests, ${formatDate(Date.now(), DateFormat.DateOnlyMedium)}`;

interface SampleTokenModalProps {
  /** Gets the token itself, which nothing else may keep. */
  onCreated: (token: string) => void;
  onClose: () => void;
}

export function SampleTokenModal({ onCreated, onClose }: SampleTokenModalProps) {
  // Worked out once per mount, so a later render, even after midnight, can't change the default
  // under the form.
  const [saved] = useState(() => ({ name: getDefaultName() }));
  const form = useSchemaForm({ schema, saved, mode: "onSubmit" });
  const { mutateAsync: create } = useCreatePersonalToken();
  return (
    <FormModal
      form={form}
      size="medium"
      title="Create a personal access token"
      description="Create one token that works for all sample requests."
      submitLabel="Create token"
      errorMessage="Creating personal access token failed."
      logMessage="Error creating personal access token:"
      onSubmit={async ({ name }) => {
        // The scopes go out as one text, "archives:read,chats:read" and so on. If the call
        // rejects, the next line isn't reached and `onCreated` never gets a token.
        const { personal_token } = await create({ name, scope: SAMPLE_SCOPES.join(",") });
        onCreated(personal_token);
      }}
      onClose={onClose}
    >
      <TextField control={form.control} name="name" labelText="Token name" autoComplete="off" data-1p-ignore />
      <div className={styles.scopes}>
        <Text as="div" size="sm">
          Scopes
        </Text>
        <div className={styles.cell}>
          {SAMPLE_SCOPES.map((scope) => (
            <Tag key={scope} size="sm">
              {scope}
            </Tag>
          ))}
        </div>
        <Text as="div" size="sm" className={styles.id}>
          Scopes are locked to the permissions the sample requests need.
        </Text>
      </div>
    </FormModal>
  );
}
