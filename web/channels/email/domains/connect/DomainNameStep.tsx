/*
 * Takes a domain name, checks it in the browser and asks the service to create the domain. A
 * success passes the new domain's ID to onCreated. A refusal that carries ownership details passes
 * those, with the name, to onOwnershipRequired, and other failures go back to the form.
 */
import { useState } from "react";
import { z } from "zod";
import { TextField } from "@/design-system/form/bound-fields";
import { requiredText } from "@/design-system/form/field-schemas";
import { InlineForm } from "@/design-system/form/InlineForm";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { isValidDomainName } from "@/foundation/validation/email";
import { track } from "@/services/analytics/analytics.instance";
import { emailDomains } from "@/services/fernholt/domains/domains.list";
import { useCreateDomain } from "@/services/fernholt/domains/domains.update";
import type { DomainOwnershipDetails, EmailDomain } from "@/services/fernholt/help-desk.types";
import { readOwnershipDetails } from "./domain-errors";

/**
 * The name must already be in lower case, as only the listed names are lowercased here:
 * "Shop.example" would match nothing.
 */
const isDomainAlreadyAdded = (name: string, domains: readonly EmailDomain[]) =>
  domains.some((domain) => domain.name.toLowerCase() === name);

/**
 * Lowercasing comes before both checks, so "BloomStudio.example" is compared as
 * "bloomstudio.example".
 */
const createSchema = (domains: readonly EmailDomain[]) =>
  z.object({
    name: requiredText("Enter a domain name.")
      .toLowerCase()
      .refine(isValidDomainName, "Enter a valid domain name, such as company.com.")
      .refine((name) => !isDomainAlreadyAdded(name, domains), "This domain has already been added."),
  });

interface DomainNameStepProps {
  onCreated: (domainId: string) => void;
  onOwnershipRequired: (domain: { name: string; details: DomainOwnershipDetails }) => void;
}

export function DomainNameStep({ onCreated, onOwnershipRequired }: DomainNameStepProps) {
  /** From before the first attempt, which may have added the domain unnoticed. */
  const [existingDomains] = useState(emailDomains.useSuspenseAll());
  // With a live list, trying the same name again after such an attempt would be refused here as
  // already added, and the request would never be sent.
  const form = useSchemaForm({ schema: createSchema(existingDomains), saved: { name: "" } });
  const { mutateAsync: createDomain } = useCreateDomain();

  async function create({ name }: { name: string }) {
    track().emailChannelCustomDomainStep1Clicked();
    try {
      onCreated((await createDomain({ name })).ID);
    } catch (error) {
      const details = readOwnershipDetails(error);
      // Thrown again so that form.submit learns of the failure; swallowed here, the attempt would
      // look finished.
      if (!details) throw error;
      onOwnershipRequired({ name, details });
    }
  }

  const submit = () =>
    form.submit({ onSubmit: create, errorMessage: "Sorry, we couldn't connect your domain. Please try again." });

  return (
    <InlineForm
      id="connect-domain-form"
      form={form}
      hasLabel
      submitLabel="Continue"
      submitWhen="valid"
      onSubmit={submit}
    >
      <TextField
        control={form.control}
        name="name"
        id="domain-name-input"
        labelText="Domain name"
        placeholder="company.com"
        autoComplete="off"
        autoFocus
      />
    </InlineForm>
  );
}
