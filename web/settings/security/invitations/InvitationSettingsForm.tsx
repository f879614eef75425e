/*
 * Edits who may invite teammates and which domains are whitelisted. The organization and its
 * stored domains are merged into one `saved` object, useSchemaForm works from it, and bound fields
 * hand value and onChange to the cards. Environment flags decide which cards appear. On submit,
 * `save` compares the values with those the form was opened with, syncs the domains first, then
 * sends the organization just the settings that differ.
 */
import { useId } from "react";
import { z } from "zod";
import { Alert } from "@/design-system/alert/Alert";
import { useBoundField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { Heading } from "@/design-system/heading/Heading";
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import { SettingsForm } from "@/design-system/settings-form/SettingsForm";
import { Text } from "@/design-system/text/Text";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { InvitationMode } from "@/services/accounts/organizations/organizations.types";
import { useUpdateOrganization } from "@/services/accounts/organizations/organizations.update";
import {
  syncWhitelistedDomains,
  whitelistedDomainsQuery,
} from "@/services/accounts/organizations/organizations.whitelisted-domains";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import styles from "../Security.module.css";
import { DomainWhitelistCard } from "./DomainWhitelistCard";

const MODE_OPTIONS = [
  { key: InvitationMode.Lax, name: "All teammates" },
  { key: InvitationMode.Strict, name: "Only the owner and admins" },
];

/**
 * The whitelist may be on only with at least one domain: true with [] fails, false with [] passes.
 * The `path` ties the error to the list field instead of the whole form.
 */
const schema = z
  .object({
    invitationMode: z.string(),
    whitelistDomainEnabled: z.boolean(),
    whitelistDomainsList: z.array(z.string()),
  })
  .refine(
    ({ whitelistDomainEnabled, whitelistDomainsList }) => !whitelistDomainEnabled || whitelistDomainsList.length > 0,
    { path: ["whitelistDomainsList"] },
  );
type Values = z.input<typeof schema>;

interface WhoCanInviteCardProps {
  mode: string;
  isChanged: boolean;
  disabled: boolean;
  onChange: (mode: string) => void;
}

function WhoCanInviteCard({ mode, isChanged, disabled, onChange }: WhoCanInviteCardProps) {
  const id = useId();
  // Every mode except Lax gets the warning. The element is built on each render but shown only
  // while isChanged holds; its status container stays mounted, because screen readers announce a
  // change inside an existing live region more reliably than a region that arrives with its text.
  const consequence =
    mode === InvitationMode.Lax ? (
      <Alert kind="info">Users will need to re-log manually to invite people.</Alert>
    ) : (
      <Alert kind="warning">Saving this change re-logs all users automatically. It may cut off ongoing chats.</Alert>
    );
  return (
    <section aria-labelledby={id} className={styles.card}>
      <div>
        <Heading as="h2" size="xs" id={id}>
          Who can invite
        </Heading>
        <Text className={styles.note}>Choose who can invite new teammates to your organization.</Text>
      </div>
      <div>
        <KeyPicker
          {...{ disabled, onChange }}
          ariaLabelledBy={id}
          size="large"
          searchMode="never"
          listFullWidth
          options={MODE_OPTIONS}
          selectedKey={mode}
        />
        <div role="status" className={styles.status}>
          {isChanged && consequence}
        </div>
      </div>
    </section>
  );
}

export function InvitationSettingsForm() {
  const hasMode = useEnvironmentFlag(EnvironmentFlag.InvitationMode);
  const hasDomains = useEnvironmentFlag(EnvironmentFlag.DomainWhitelist);
  const { data: organization } = organizationQuery.useSuspenseQuery();
  const { data: storedDomains } = whitelistedDomainsQuery.useSuspenseQuery();
  // A missing invitation_mode is shown as Strict. With the domains flag off, the switch counts as
  // off and the list as empty whatever is stored, so the schema's refinement passes.
  const saved: Values = {
    invitationMode: organization.invitation_mode ?? InvitationMode.Strict,
    whitelistDomainEnabled: hasDomains && organization.domain_whitelist === true,
    whitelistDomainsList: hasDomains ? storedDomains : [],
  };
  const form = useSchemaForm({ schema, saved });
  const { control, isSaving } = form;
  const mode = useBoundField<Values, string>({ control, name: "invitationMode" });
  const enabled = useBoundField<Values, boolean>({ control, name: "whitelistDomainEnabled" });
  const domains = useBoundField<Values, string[]>({ control, name: "whitelistDomainsList" });
  const updateOrganization = useUpdateOrganization();

  async function save(values: Values, opened: Values): Promise<void> {
    const { invitationMode, whitelistDomainEnabled, whitelistDomainsList } = values;
    // Comes before the organization update, so the whitelist is turned on only after its domains
    // are synced; a rejection here ends `save` with the organization untouched.
    await syncWhitelistedDomains(opened.whitelistDomainsList, whitelistDomainsList);
    // Spreading `false` adds no key, which leaves unchanged settings out. Opened as Strict and
    // off, then saved as Lax and off, this yields just invitation_mode: Lax.
    const update = {
      ...(invitationMode !== opened.invitationMode && { invitation_mode: invitationMode }),
      ...(whitelistDomainEnabled !== opened.whitelistDomainEnabled && { domain_whitelist: whitelistDomainEnabled }),
    };
    // With an edit to the domain list alone, the sync above was the whole save.
    if (Object.keys(update).length === 0) return;
    const before = { invitation_mode: opened.invitationMode, domain_whitelist: opened.whitelistDomainEnabled };
    await updateOrganization.mutateAsync({ organizationId: organization.organization_id, update, opened: before });
  }

  return (
    <SettingsForm form={form} submitWhen="valid" logMessage="Failed to save invitation settings:" onSubmit={save}>
      <div className={styles.stack}>
        {hasMode && (
          <WhoCanInviteCard
            mode={mode.value}
            isChanged={mode.value !== saved.invitationMode}
            disabled={isSaving}
            onChange={mode.onChange}
          />
        )}
        {hasDomains && (
          <DomainWhitelistCard
            isOn={enabled.value}
            onToggle={enabled.onChange}
            domains={domains.value}
            onDomainsChange={domains.onChange}
            isSaving={isSaving}
          />
        )}
      </div>
    </SettingsForm>
  );
}
