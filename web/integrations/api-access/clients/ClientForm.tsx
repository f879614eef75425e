/*
 * Lays out the client form that the create and edit overlays share: name, redirect URIs, client
 * type and access scopes. It keeps no state of its own. Values and the saving flag come from the
 * form methods, while the caller decides when submitting is possible, what the button says and
 * what a submit does.
 */
import { Button } from "@/design-system/button/Button";
import { RadioGroupField, TextField } from "@/design-system/form/bound-fields";
import { Form } from "@/design-system/form/Form";
import type { SchemaForm } from "@/design-system/form/use-schema-form";
import { OAuthClientType } from "@/services/accounts/oauth-clients/clients.types";
import styles from "../ApiAccess.module.css";
import { AccessScopesField } from "../scopes/AccessScopesField";
import type { useAccessScopesQuery } from "../scopes/use-access-scopes-query";
import type { ClientFormValues } from "./client-schema";
import { RedirectUrisField } from "./RedirectUrisField";

/**
 * Kept outside the component, so the same array is passed on each render.
 */
const TYPES = [
  {
    value: OAuthClientType.ServerSideApp,
    label: "Server-side app",
    description: "Runs on your own server.",
  },
  {
    value: OAuthClientType.JavascriptApp,
    label: "JavaScript app",
    description: "Runs in the browser, without a server of its own.",
  },
  { value: OAuthClientType.Mobile, label: "Mobile app", description: "Runs on phones and tablets." },
];

interface ClientFormProps {
  formMethods: SchemaForm<ClientFormValues, ClientFormValues>;
  /**
   * The whole query result is handed on, not just its data, so the scopes field can follow the
   * loading too.
   */
  scopes: ReturnType<typeof useAccessScopesQuery>;
  /**
   * Creating needs a valid form, while editing also needs a change, so the rule is left to the
   * caller.
   */
  isSubmitDisabled: boolean;
  submitLabel: string;
  onSubmit: () => void;
}

/** The fields of a new client and of an existing one. */
export function ClientForm({ formMethods, scopes, isSubmitDisabled, submitLabel, onSubmit }: ClientFormProps) {
  // While isSaving is true the fields are locked and the button shows its loading state. The name
  // field takes focus when its baseline is empty, as for a new client; an existing one such as
  // "Warehouse sync" opens without that jump.
  const { control, isSaving } = formMethods;
  return (
    <Form noValidate labelText="Configure OAuth client" className={styles.form} onSubmit={onSubmit}>
      <TextField
        control={control}
        name="name"
        labelText="Display name"
        boldLabel
        placeholder="My OAuth app"
        autoComplete="off"
        data-1p-ignore
        autoFocus={!formMethods.getBaseline().name}
        disabled={isSaving}
      />
      <RedirectUrisField control={control} disabled={isSaving} />
      <RadioGroupField
        control={control}
        name="type"
        labelText={<b>Client type</b>}
        options={TYPES}
        disabled={isSaving}
      />
      <AccessScopesField
        control={control}
        name="scopes"
        scopes={scopes}
        description="What can this client access and modify?"
        disabled={isSaving}
      />
      <div>
        <Button kind="primary" type="submit" loading={isSaving} disabled={isSubmitDisabled}>
          {submitLabel}
        </Button>
      </div>
    </Form>
  );
}
