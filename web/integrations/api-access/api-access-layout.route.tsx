import { Outlet } from "react-router";
import { Button } from "@/design-system/button/Button";
import { PageHeader, PageLayout } from "@/design-system/page/Page";
import { getConfig } from "@/foundation/config/config.instance";
import { developerDocsUrl } from "@/foundation/links/developer-docs-url";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { useTrackIntegrationsSectionOpened } from "../use-track-integrations-analytics";
import { ApiAccessImpressionsProvider, useApiAccessElementTracking } from "./use-api-access-element-tracking";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

interface HeaderLinkProps {
  name: string;
  label: string;
  kind: "plain" | "secondary";
  position: number;
  url: string;
}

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
    <Button ref={ref} kind={kind} size="sm" icon={OpenInNew} iconPosition="right" onClick={open}>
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

export default function ApiAccessLayout() {
  useTrackIntegrationsSectionOpened("api_access");
  return (
    <ApiAccessImpressionsProvider>
      <PageLayout header={<ApiAccessHeader />}>
        <Outlet />
      </PageLayout>
    </ApiAccessImpressionsProvider>
  );
}
