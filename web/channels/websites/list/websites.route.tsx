/*
 * Serves the page of website widgets and settles on one of four outcomes: an error thrown to the
 * nearest boundary, a skeleton, the empty state, or the list with its banner and help line. The
 * error comes from the plain list query, the loading flag from the initial domain, and the rows
 * from the paged query. Adding a website navigates to its own page, while manual installation
 * opens a dialog over this one.
 */
import { useState } from "react";
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { Page, PageHeader, PageLayout } from "@/design-system/page/Page";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { Add } from "@/icons/lib/Add";
import { CodeBlack } from "@/icons/lib/CodeBlack";
import { useWordpressPluginSource } from "@/routing/search-params/use-wordpress-plugin-source-param";
import { track } from "@/services/analytics/analytics.instance";
import { useWebsitesInfinite, useWebsitesList } from "@/services/websites/websites.list";
import { useInitialDomain } from "../flow/WebsiteForm";
import { useInstallCodeManuallyModal } from "../use-websites-modal";
import { useWidgetInstallationAnalytics } from "../use-widget-installation-analytics";
import { WidgetInstallationPlacement } from "../widget-installation-events";
import { HelpLine } from "./HelpLine";
import { WebsitesBanner } from "./WebsitesBanner";
import { WebsitesEmptyState } from "./WebsitesEmptyState";
import { WebsitesTable } from "./WebsitesTable";

const TITLE = "Website widgets";

export default function WebsitesPage() {
  const { error, isLoadingError } = useWebsitesList();
  const list = useWebsitesInfinite();
  const { initialDomain, isLoading } = useInitialDomain();
  const isFromWordPress = useWordpressPluginSource();
  const navigate = useNavigate();
  const { openInstallCodeManuallyModal } = useInstallCodeManuallyModal();
  const analytics = useWidgetInstallationAnalytics();
  const isNarrow = useMediaQuery("(max-width: 600px)");
  // State and not a ref, because the table needs this element as its scroll parent. It is null in
  // the first render; setting it causes another one, in which the table can mount.
  const [body, setBody] = useState<HTMLDivElement | null>(null);
  // Runs on mount and not per outcome, so the opening counts even if the page then shows a
  // skeleton or the empty state.
  useMountEffect(() => {
    track().websiteWidgetsOpened(isFromWordPress ? { origin_source: "wordpress" } : undefined);
  });

  // Passes this list's path as redirectUrl. URLSearchParams encodes it, so its slashes don't mix
  // with the address.
  function addWebsite() {
    analytics.trackNewWebsiteFlowLaunched();
    void navigate(`${SettingsPaths.ADD_WEBSITE}?${new URLSearchParams({ redirectUrl: SettingsPaths.WEBSITES })}`);
  }

  function installManually() {
    analytics.trackInstallCodeModalOpened(WidgetInstallationPlacement.WEBSITES_LIST);
    openInstallCodeManuallyModal();
  }

  // Comes before the check for rows, as a failed first load could otherwise pass for an empty
  // list. A failed refetch doesn't set this flag, so websites already loaded stay on screen.
  if (isLoadingError) throw error;
  // Also has to precede the check for rows, or the empty state could show up while loading.
  if (isLoading)
    return (
      <Page title={TITLE} width="wide">
        <TableSkeleton rows={4} columns={5} />
      </Page>
    );
  // The header is null because the empty state brings its own h1.
  if (list.websites.length === 0)
    return (
      <PageLayout header={null}>
        <WebsitesEmptyState initialDomain={initialDomain} />
      </PageLayout>
    );

  // Up to 600px the buttons shrink to icons and their text moves into a tooltip. Both variants
  // call the same handlers.
  const actions = isNarrow ? (
    <>
      <Button kind="plain" size="sm" icon={CodeBlack} tooltipContent="Install manually" onClick={installManually} />
      <Button kind="primary" size="sm" icon={Add} tooltipContent="Add website" onClick={addWebsite} />
    </>
  ) : (
    <>
      <Button kind="plain" size="sm" onClick={installManually}>
        Install manually
      </Button>
      <Button kind="primary" size="sm" icon={Add} iconPosition="right" onClick={addWebsite}>
        Add website
      </Button>
    </>
  );
  return (
    <PageLayout header={<PageHeader title={TITLE} actions={actions} />} bodyRef={setBody} width="wide">
      <WebsitesBanner />
      <HelpLine />
      {body && <WebsitesTable list={list} scrollParent={body} onAdd={addWebsite} />}
    </PageLayout>
  );
}
