/*
 * Frames the API access pages with a header of outside links, the partner banner, the tab bar and
 * an outlet for the open tab. The loader waits for the legacy webhooks check before the layout
 * renders. The header links and the banner each register with element tracking, under one
 * impressions provider.
 */
import { Outlet } from "react-router";
import { Button } from "@/design-system/button/Button";
import { PageHeader, PageLayout } from "@/design-system/page/Page";
import { getConfig } from "@/foundation/config/config.instance";
import { developerDocsUrl } from "@/foundation/links/developer-docs-url";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { hasLegacyWebhooks } from "@/services/configuration/legacy-webhooks/legacy-webhooks.list";
import { IntegrationsPromoBanner } from "../IntegrationsPromoBanner";
import { useTrackIntegrationsSectionOpened } from "../use-track-integrations-analytics";
import styles from "./ApiAccessPage.module.css";
import { ApiAccessTabs } from "./ApiAccessTabs";
import { ApiAccessImpressionsProvider, useApiAccessElementTracking } from "./use-api-access-element-tracking";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

/**
 * The result is dropped here, since the wait itself is what counts. A rejection ends in the
 * ErrorBoundary exported above.
 */
export async function loader(): Promise<null> {
  await hasLegacyWebhooks();
  return null;
}

interface HeaderLinkProps {
  name: string;
  label: string;
  kind: "plain" | "secondary";
  /**
   * Counted from 1 in the order in which the links are shown, so it has to follow when links are
   * moved.
   */
  position: number;
  url: string;
}

/**
 * The hook gives a ref for the button and a function to report its click, both under the same name
 * and position.
 */
function HeaderLink({ name, label, kind, position, url }: HeaderLinkProps) {
  const { ref, trackClick } = useApiAccessElementTracking({
    element_type: "header_link",
    name,
    placement: "api_access_header",
    position,
  });
  function open(): void {
    trackClick();
    openExternalUrl(url);
  }
  return (
    <Button
      ref={ref}
      kind={kind}
      size="sm"
      icon={OpenInNew}
      iconPosition="right"
      className={kind === "plain" ? styles["plain-link"] : undefined}
      onClick={open}
    >
      {label}
    </Button>
  );
}

function ApiAccessHeader() {
  const links = (
    <>
      <HeaderLink
        name="api_pricing"
        label="API pricing"
        kind="plain"
        position={1}
        url={getConfig().developers.apiPricing}
      />
      <HeaderLink name="documentation" label="Documentation" kind="secondary" position={2} url={developerDocsUrl()} />
    </>
  );
  return <PageHeader title="API access" actions={links} />;
}

/**
 * The banner takes no ref, so a wrapping div carries it. The tracked name is the one the banner's
 * click uses too.
 */
function ApiAccessPage() {
  const { ref } = useApiAccessElementTracking({
    element_type: "banner",
    name: "find_a_partner",
    placement: "api_access",
    position: 1,
  });
  return (
    <div className={styles.page}>
      <div ref={ref}>
        <IntegrationsPromoBanner placement="api_access" />
      </div>
      <ApiAccessTabs />
      <div className={styles.content}>
        <Outlet />
      </div>
    </div>
  );
}

/**
 * The provider wraps the header as well as the page, so the elements of both report to the same
 * one. The tracking hook is called in the components below it, because a hook called here would
 * not see a provider that this component renders itself.
 */
export default function ApiAccessLayout() {
  useTrackIntegrationsSectionOpened("api_access");
  return (
    <ApiAccessImpressionsProvider>
      <PageLayout header={<ApiAccessHeader />}>
        <ApiAccessPage />
      </PageLayout>
    </ApiAccessImpressionsProvider>
  );
}
