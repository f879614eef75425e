/*
 * Takes a website's address, creates the website and moves on to the choice of a method. The
 * schema reduces the input to a hostname before it is checked and sent. useInitialDomain works out
 * a suggestion from three queries, and a host can pass it in as the form's domain once they have
 * loaded. On submit the order is fixed: create, report, tell the host, then navigate.
 */
import type { ReactNode } from "react";
import { useNavigate } from "react-router";
import { z } from "zod";
import { TextField } from "@/design-system/form/bound-fields";
import { requiredText } from "@/design-system/form/field-schemas";
import { InlineForm } from "@/design-system/form/InlineForm";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { Text } from "@/design-system/text/Text";
import { WEBSITE_PATTERN } from "@/foundation/validation/links";
import { accountQuery } from "@/services/accounts/accounts.get";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { privateEmailDomains } from "@/services/analytics/private-email-domains";
import { toWebsiteHostname } from "@/services/websites/ensure-website-has-https";
import { PLACEHOLDER_WEBSITE_PATTERN } from "@/services/websites/website-patterns";
import { useCreateWebsite } from "@/services/websites/websites.create";
import { useWebsitesInfinite } from "@/services/websites/websites.list";
import { MethodLogos } from "../MethodLogos";
import { useWidgetInstallationAnalytics } from "../use-widget-installation-analytics";
import { WidgetInstallationEvent, type WidgetInstallationPlacement } from "../widget-installation-events";
import styles from "./Flow.module.css";
import { useFlowNavigation } from "./use-flow-navigation";
import { useOnWebsiteCreated } from "./website-flow-context";

/**
 * The transform comes before the pattern check, so the pattern sees the bare hostname, and that is
 * also what the form submits.
 */
const schema = z.object({
  hostname: requiredText("Enter your website's address.")
    .transform(toWebsiteHostname)
    .refine((hostname) => WEBSITE_PATTERN.test(hostname), "Enter a valid address, such as yourwebsite.com."),
});

/**
 * Turns down an empty domain, a placeholder address and the domain of a private mail provider,
 * which says nothing about the user's business.
 */
const isOwnDomain = (domain: string) =>
  domain !== "" && !PLACEHOLDER_WEBSITE_PATTERN.test(domain) && !privateEmailDomains.has(domain);

/** For a business's first website, suggests the one it has named, or else the domain of the user's e-mail address. */
export function useInitialDomain(): { initialDomain: string; isLoading: boolean } {
  const list = useWebsitesInfinite();
  const organization = organizationQuery.useQuery();
  const account = accountQuery.useQuery();
  const website = toWebsiteHostname(organization.data?.company?.website ?? "");
  const emailDomain = account.data?.email.split("@")[1]?.toLowerCase() ?? "";
  // If the list failed to load, it is unknown whether this is the first website, so nothing is
  // suggested.
  const isFirst = !list.isError && list.websites.length === 0;
  // The named website is tried before the e-mail domain. The final fallback turns both a false
  // isFirst and a search without a match into an empty string. The suggestion can still change
  // while isLoading is true, because the list may be empty only for now.
  return {
    initialDomain: (isFirst && [website, emailDomain].find(isOwnDomain)) || "",
    isLoading: list.isLoading || organization.isLoading || account.isLoading,
  };
}

interface WebsiteFormProps {
  domain: string;
  description?: ReactNode;
  placement: WidgetInstallationPlacement;
  autoFocus?: boolean;
}

/** Adds a website and goes on to the choice of its installation method. */
export function WebsiteForm({ domain, description, placement, autoFocus }: WebsiteFormProps) {
  const form = useSchemaForm({ schema, saved: { hostname: domain }, mode: "onSubmit" });
  const { mutateAsync: createWebsite } = useCreateWebsite();
  const onWebsiteCreated = useOnWebsiteCreated();
  const { pathTo } = useFlowNavigation();
  const navigate = useNavigate();
  const { trackButton } = useWidgetInstallationAnalytics();

  async function submit() {
    // Carries the new website's uuid out of the callback, because form.submit itself only tells
    // whether it succeeded.
    let uuid = "";
    const isDone = await form.submit({
      async onSubmit(body) {
        const website = await createWebsite(body);
        uuid = website.uuid;
        // Comes after the creation, so a refused address isn't reported as added.
        trackButton(WidgetInstallationEvent.WEBSITE_URL_ADDED, placement);
        await onWebsiteCreated?.(website);
      },
      errorMessage: "Couldn't add your website. Try again.",
    });
    // After a failure the user stays on the form. The isNew parameter tells the next step that the
    // website has just been created.
    if (isDone) void navigate(pathTo("SELECT_INSTALL_METHOD", { uuid, isNew: "true" }));
  }

  return (
    <>
      {description && <Text className={styles.quiet}>{description}</Text>}
      <InlineForm form={form} className={styles.stack} submitLabel="Continue" onSubmit={submit}>
        <TextField
          control={form.control}
          name="hostname"
          aria-label="Website address"
          placeholder="yourwebsite.com"
          inputMode="url"
          autoCapitalize="none"
          autoFocus={autoFocus}
        />
      </InlineForm>
      <div className={styles.row}>
        <Text size="sm" className={styles.quiet}>
          Quick setup works with:
        </Text>
        <MethodLogos label="Available platforms" />
      </div>
    </>
  );
}
