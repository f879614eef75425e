import { useEffect, useState } from "react";
import { z } from "zod";
import { requiredText } from "@/design-system/form/field-schemas";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { isValidEmail } from "@/foundation/validation/email";
import { emailDomains } from "@/services/fernholt/domains/domains.list";
import { EmailDomainStatus } from "@/services/fernholt/help-desk.types";
import { useOrganizationLicense } from "@/services/fernholt/licenses/licenses.list";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { useReplyAddressItems } from "./use-reply-address-items";

export const DEFAULT_DOMAIN_KEY = "default";

const fields = z.object({
  displayName: requiredText("Enter a display name."),
  emailPrefix: z.string().trim(),
  selectedDomain: z.string(),
  selectedTeamIds: z.array(z.string()),
});

export type ReplyAddressValues = z.output<typeof fields>;

/** `getEmail` returns the address that a prefix and a domain make. */
const createSchema = (getEmail: (values: ReplyAddressValues) => string, takenEmails: string[]) =>
  fields.superRefine((values, context) => {
    const refuse = (field: keyof ReplyAddressValues, message: string) =>
      context.addIssue({ code: "custom", path: [field], message });
    // The display name is stored on the teams, so it would be lost without one.
    if (values.selectedTeamIds.length === 0) refuse("selectedTeamIds", "Choose at least one team.");
    if (values.selectedDomain === DEFAULT_DOMAIN_KEY) return;
    const email = getEmail(values).toLowerCase();
    if (!isValidEmail(email)) refuse("emailPrefix", "Enter a valid prefix, such as support.");
    else if (takenEmails.includes(email)) refuse("emailPrefix", "This reply address already exists.");
  });

/** Every team may be removed, but a new display name would then be stored nowhere. */
const createEditSchema = (savedName: string | undefined) =>
  fields.refine(({ displayName, selectedTeamIds }) => selectedTeamIds.length > 0 || displayName === savedName?.trim(), {
    path: ["selectedTeamIds"],
    message: "Choose at least one team to use this display name.",
  });

/** The form of a new reply address, or with an id, of that item of `useReplyAddressItems`. */
export function useReplyAddressForm(replyAddressId: string | undefined) {
  const license = useOrganizationLicense();
  const teams = ticketingTeams.useSuspenseAll();
  const domains = emailDomains.useSuspenseAll();
  const items = useReplyAddressItems();
  const current = items.find(({ id }) => id === replyAddressId);
  // Renaming the default address changes its item's id while the dialog is still open.
  const [opened] = useState(current);
  const item = current ?? opened;
  const isEditing = replyAddressId !== undefined;
  const editedDomainId = item?.replyAddress?.emailDomainID;
  const hasMultipleTeams = teams.length > 1;

  const ownDomains = domains.filter(({ ID, status }) => status === EmailDomainStatus.Active || ID === editedDomainId);
  const domainOptions = [
    ...ownDomains.map(({ ID, name }) => ({ key: ID, name: `@${name}` })),
    { key: DEFAULT_DOMAIN_KEY, name: `@${license.settings.defaultMailboxSuffix}` },
  ];
  const getEmail = ({ emailPrefix, selectedDomain }: ReplyAddressValues) =>
    emailPrefix + (domainOptions.find(({ key }) => key === selectedDomain)?.name ?? "");

  const form = useSchemaForm({
    schema: isEditing
      ? createEditSchema(item?.address.name)
      : createSchema(
          getEmail,
          items.map(({ address }) => address.email.toLowerCase()),
        ),
    saved: {
      displayName: item?.address.name ?? "",
      emailPrefix: item?.replyAddress?.prefix ?? "",
      selectedDomain: (isEditing ? editedDomainId : ownDomains[0]?.ID) ?? DEFAULT_DOMAIN_KEY,
      selectedTeamIds: hasMultipleTeams ? (item?.teams.map(({ ID }) => ID) ?? []) : [license.defaultTeamID],
    },
    mode: "onChange",
  });

  // A change shows only the changed field's error, and this one is under the teams.
  const displayName = form.watch("displayName");
  const { trigger } = form;
  useEffect(() => {
    if (isEditing && displayName !== "") void trigger("selectedTeamIds");
  }, [isEditing, displayName, trigger]);

  return {
    form,
    item,
    isEditing,
    isUnverified: item?.replyAddress?.verified === false,
    isUsingDefaultDomain: form.watch("selectedDomain") === DEFAULT_DOMAIN_KEY,
    licenseId: license.ID,
    domainOptions,
    teamOptions: hasMultipleTeams ? teams.map(({ ID, name }) => ({ key: ID, name })) : undefined,
  };
}
