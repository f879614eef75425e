/*
 * Serves the directory page within the settings. The loader waits for the list query, and the
 * component reads the same query, so the slugs are normally there on the first render. Access is
 * checked around the page, not in the loader.
 */
import { Page } from "@/design-system/page/Page";
import { RestrictSettings } from "@/routing/access/RestrictSettings";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { integrationsListQuery } from "@/services/applications/integrations.list";
import { IntegrationsPromoBanner } from "../IntegrationsPromoBanner";
import { IntegrationList } from "./IntegrationList";
import styles from "./Integrations.module.css";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Integrations | Settings", description: "Connect Ruxo with the tools you use." },
};

/**
 * Returns null because the page takes its data from the query and not from the loader.
 */
export async function loader(): Promise<null> {
  await integrationsListQuery.ensure();
  return null;
}

export default function IntegrationsDirectory() {
  const { data: slugs } = integrationsListQuery.useSuspenseQuery();
  return (
    <RestrictSettings>
      <Page title="Integrations" description="Connect Ruxo with the tools you use.">
        <div className={styles.directory}>
          <IntegrationsPromoBanner placement="integrations" />
          <IntegrationList slugs={slugs} />
        </div>
      </Page>
    </RestrictSettings>
  );
}
