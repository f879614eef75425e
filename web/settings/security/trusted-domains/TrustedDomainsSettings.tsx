/*
 * Page for managing the domains that may host the chat widget, with one tab for trusted and one
 * for detected domains. useTrustedDomains supplies both queries and the lists derived from them.
 * Domains are added by typing a name or from a detected row, and deleted from a trusted row. The
 * typed form waits for its write and shows the error through form.submit, while the row buttons
 * fire and forget, leaving failures to reportFailure.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { TextField } from "@/design-system/form/bound-fields";
import { InlineForm } from "@/design-system/form/InlineForm";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { Icon } from "@/design-system/icon/Icon";
import { ListState } from "@/design-system/list/ListState";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { Page } from "@/design-system/page/Page";
import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";
import { World } from "@/icons/lib/World";
import type { TrustedDomain } from "@/services/configuration/trusted-domains/trusted-domains.types";
import {
  useAddTrustedDomain,
  useDeleteTrustedDomain,
} from "@/services/configuration/trusted-domains/trusted-domains.update";
import styles from "../Security.module.css";
import { DETECTED_EXPLANATION, DetectedDomainsTable, TrustedDomainsTable } from "./DomainTables";
import { createDomainSchema } from "./domain-names";
import { useTrustedDomains } from "./use-trusted-domains";

/**
 * Each value is also the tab's key and its visible label.
 */
type Tab = "Trusted" | "Detected";

const ICON = <Icon source={World} />;

/** For the rows' writes, several of which may run at once. */
const reportFailure = (action: string) => ({
  // The second argument is what the mutation was called with, here the domain. Naming it in the
  // toast tells the user which of several running writes failed.
  onError(error: Error, domain: string): void {
    logError(`Failed to ${action} a trusted domain:`, error);
    showToast({ kind: "error", content: `Couldn't ${action} ${domain}. Try again.` });
  },
});

function AddTrustedDomainForm({ existingDomains }: { existingDomains: TrustedDomain[] }) {
  // The schema is built from the current `existingDomains` on each render, so it follows the list
  // as domains are added or deleted.
  const form = useSchemaForm({ schema: createDomainSchema(existingDomains), saved: { domain: "" }, mode: "onSubmit" });
  // A mutation of its own, without reportFailure: form.submit already shows an error message, and
  // a second handler would report the same failure twice.
  const add = useAddTrustedDomain();
  const submit = () =>
    form.submit({
      // mutateAsync returns a promise that rejects on failure, which is how form.submit can tell
      // whether to show the error or empty the field.
      onSubmit: ({ domain }) => add.mutateAsync(domain),
      errorMessage: "Couldn't add the domain. Try again.",
      resetAfterSubmit: true,
    });
  return (
    <InlineForm form={form} className={styles.add} submitLabel="Add to trusted" onSubmit={submit}>
      <TextField
        control={form.control}
        name="domain"
        aria-label="Domain"
        placeholder="Type a domain..."
        autoComplete="off"
        data-1p-ignore
        // The form is emptied after a success, which would drop what was typed meanwhile.
        onBeforeInput={(event) => form.isSaving && event.preventDefault()}
      />
    </InlineForm>
  );
}

export function TrustedDomainsSettings() {
  const { trusted, visitors, allowedDomains, detectedDomains } = useTrustedDomains();
  // The tab lives in component state, so a remount starts at "Trusted". Switching to "Detected"
  // unmounts the add form together with the trusted table.
  const [tab, setTab] = useState<Tab>("Trusted");
  // The row buttons call `mutate`, which returns no promise and doesn't throw, so onError is where
  // their failures surface.
  const add = useAddTrustedDomain(reportFailure("add"));
  const remove = useDeleteTrustedDomain(reportFailure("delete"));
  // `count` is undefined until the tab's query has data, which keeps "not loaded yet" apart from a
  // real 0. Each count depends on its own query: trusted data arriving first gives that tab its
  // number while the other still has none.
  const toTab = (label: Tab, count: number | undefined) => ({
    key: label,
    label,
    count,
    selected: tab === label,
    onClick: () => setTab(label),
  });

  return (
    <Page
      title="Trusted domains"
      description="Choose which domains can host your chat widget. Add them manually or pick from ones we’ve detected. Trusting a domain also trusts all its subdomains."
      tabs={[
        toTab("Trusted", trusted.data && allowedDomains.length),
        toTab("Detected", visitors.data && detectedDomains.length),
      ]}
      fill
    >
      {tab === "Trusted" ? (
        <>
          <AddTrustedDomainForm existingDomains={allowedDomains} />
          <ListState
            query={trusted}
            count={allowedDomains.length}
            errorTitle="Failed to fetch allowed domains"
            skeleton={<TableSkeleton size="large" rows={4} columns={4} />}
            empty={
              <EmptyState
                centered
                icon={ICON}
                title="No trusted domains yet"
                description="Add a domain above, or pick one from the domains detected on your websites."
                actions={
                  <Button kind="text" onClick={() => setTab("Detected")}>
                    View detected domains
                  </Button>
                }
              />
            }
          >
            <TrustedDomainsTable domains={allowedDomains} onDelete={remove.mutate} />
          </ListState>
        </>
      ) : (
        <ListState
          query={visitors}
          count={detectedDomains.length}
          errorTitle="Failed to fetch visitor domains"
          skeleton={<TableSkeleton size="large" rows={4} columns={2} />}
          empty={
            <EmptyState
              centered
              icon={ICON}
              title="No detected domains"
              description={`We haven't detected any new domains hosting your chat widget. ${DETECTED_EXPLANATION}`}
            />
          }
        >
          <DetectedDomainsTable detectedDomains={detectedDomains} onAdd={add.mutate} />
        </ListState>
      )}
    </Page>
  );
}
