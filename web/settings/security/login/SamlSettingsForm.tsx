/*
 * Modal form that creates or edits the custom SSO configuration. Stored values, or empty strings
 * for a new setup, fill the form; the schema checks them on submit, and toConfiguration turns the
 * form's names back into those of the service. The save receives the new configuration together
 * with the one the form was opened with, or undefined when there was none.
 */
import { z } from "zod";
import { TextareaField, TextField } from "@/design-system/form/bound-fields";
import { requiredText } from "@/design-system/form/field-schemas";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { ExternalLink } from "@/design-system/link/ExternalLink";
import { getConfig } from "@/foundation/config/config.instance";
import { helpArticleUrl } from "@/foundation/links/help-article-url";
import { useSaveSamlConfiguration } from "@/services/accounts/organizations/organizations.saml";
import type { SamlConfiguration } from "@/services/accounts/organizations/organizations.types";

/**
 * The BEGIN and END lines are each optional, and between them come at least 64 base64 or
 * whitespace characters. A bare base64 body passes. Two certificates pasted together fail, because
 * the dashes between them aren't in the character class. This checks the shape only and doesn't
 * decode the content.
 */
const CERTIFICATE = /^(-----BEGIN CERTIFICATE-----)?[A-Za-z\d+/=\s]{64,}(-----END CERTIFICATE-----)?$/;

const schema = z.object({
  entrypoint: requiredText("Enter the SSO URL.").refine(
    (url) => url.startsWith("https://") && URL.canParse(url),
    "Enter a URL that starts with https://.",
  ),
  certificate: requiredText("Enter the certificate.").regex(
    CERTIFICATE,
    "Paste the whole certificate, as your identity provider gives it.",
  ),
  idpEntityId: requiredText("Enter the entity ID."),
  spEntityId: z.string().trim(),
});

/**
 * `entrypoint` and `certificate` pass through the rest spread under their own names, so a field
 * added to the schema does too unless it is renamed here. A blank spEntityId becomes null, which
 * is also how a stored null returns after being shown as an empty string.
 */
const toConfiguration = ({ idpEntityId, spEntityId, ...values }: z.infer<typeof schema>): SamlConfiguration => ({
  ...values,
  idp_entity_id: idpEntityId,
  sp_entity_id: spEntityId || null,
});

/** Without a configuration it creates one. */
export function SamlSettingsForm({
  configuration,
  onClose,
}: {
  configuration?: SamlConfiguration;
  onClose: () => void;
}) {
  const isNew = !configuration;
  // Nothing is validated before the first submit. To match, the submit button is always available
  // until then, so pressing it on an empty form brings up the errors; afterwards it depends on the
  // form being valid.
  const form = useSchemaForm({
    schema,
    mode: "onSubmit",
    saved: {
      entrypoint: configuration?.entrypoint ?? "",
      certificate: configuration?.certificate ?? "",
      idpEntityId: configuration?.idp_entity_id ?? "",
      spEntityId: configuration?.sp_entity_id ?? "",
    },
  });
  const { control } = form;
  const save = useSaveSamlConfiguration();
  return (
    <FormModal
      form={form}
      size="medium"
      title={isNew ? "Set up custom SSO" : "Edit SSO setup"}
      submitLabel={isNew ? "Set up SSO" : "Save changes"}
      submitWhen={form.formState.isSubmitted ? "valid" : "always"}
      successMessage={isNew ? "Custom SSO setup created." : "Custom SSO setup updated."}
      logMessage="Error saving SAML configuration"
      errorMessage="Couldn't save custom SSO setup."
      footerStart={<ExternalLink href={helpArticleUrl("custom-sso")}>How to set up custom SSO?</ExternalLink>}
      onSubmit={(values, opened) =>
        save.mutateAsync({
          configuration: toConfiguration(values),
          opened: isNew ? undefined : toConfiguration(opened),
        })
      }
      onClose={onClose}
    >
      <TextField
        control={control}
        name="entrypoint"
        id="saml.entrypoint"
        labelText="Identity Provider SSO URL"
        placeholder="https://idp.example.com/sso/saml"
      />
      <TextareaField
        control={control}
        name="certificate"
        id="saml.certificate"
        labelText="X.509 certificate"
        rows={7}
        spellCheck={false}
        placeholder={"-----BEGIN CERTIFICATE-----\nMIIDpDCCAoygAwIBAgIG…\n-----END CERTIFICATE-----"}
      />
      <TextField
        control={control}
        name="idpEntityId"
        id="saml.idpEntityId"
        labelText="Identity Provider Entity ID"
        placeholder="https://idp.example.com/entity"
      />
      <TextField
        control={control}
        name="spEntityId"
        id="saml.spEntityId"
        labelText="Service Provider Entity ID"
        placeholder={getConfig().auth.serverUrl}
      />
    </FormModal>
  );
}
