/*
 * Serves the API usage page, which shows either the usage report or an invitation to send a first
 * request. The loader asks for the billable usage before the page renders, and the page reads the
 * same query to choose between the two. Both views open the same dialog for sample requests, and
 * closing it invalidates the usage data, so the choice is made again from fresh figures.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { LazyDialog } from "@/design-system/modal/LazyDialog";
import { Page } from "@/design-system/page/Page";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { Chart } from "@/icons/lib/Chart";
import { RestrictSettings } from "@/routing/access/RestrictSettings";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { checkPermission, Permission } from "@/services/permissions/permissions";
import { billableUsageQuery, invalidateApiUsage } from "@/services/platform-dashboard/api-usage.get";
import { ApiUsageReport } from "./ApiUsageReport";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

/**
 * Loaded only once the dialog is first rendered, which keeps its code out of the page's own chunk.
 */
const SampleRequestModal = lazyWithRetry(async () => (await import("./SampleRequestModal")).SampleRequestModal);

export const handle: RouteHandle = {
  pageTitle: { title: "API usage | Settings", description: "See how your integrations use the Ruxo APIs." },
};

/** Without an answer the page shows the report, so a failure is none here. */
export async function loader(): Promise<null> {
  // Without the permission the request is skipped altogether.
  if (await checkPermission(Permission.ManageApi)) await billableUsageQuery.fetch().catch(() => null);
  return null;
}

function FirstCall({ onSend }: { onSend: () => void }) {
  return (
    <EmptyState
      centered
      icon={<Icon source={Chart} />}
      title="Make your first API call"
      description="Send a sample request to see how the Ruxo APIs work. Your usage will show up here."
      actions={
        <Button kind="primary" onClick={onSend}>
          Send sample request
        </Button>
      }
    />
  );
}

function ApiUsagePage() {
  const [isSending, setIsSending] = useState(false);
  // After a failed fetch in the loader, mounting the page doesn't try again, so the page settles
  // instead of going back to pending.
  const { data, isPending } = billableUsageQuery.useQuery(undefined, { retryOnMount: false });
  // Only an explicit false brings up the invitation. After a failure `data` is undefined, which
  // counts as having a report.
  const hasReport = data?.has_billable_usage !== false;
  const open = () => setIsSending(true);

  function close(): void {
    setIsSending(false);
    // The first request turns the invitation into the report, and every further one counts there.
    void invalidateApiUsage();
  }

  return (
    <Page
      title="API usage"
      fill
      actions={
        !isPending &&
        hasReport && (
          <Button size="sm" onClick={open}>
            Send sample request
          </Button>
        )
      }
    >
      {!isPending && (hasReport ? <ApiUsageReport /> : <FirstCall onSend={open} />)}
      {isSending && (
        <LazyDialog onClose={close}>
          <SampleRequestModal onClose={close} />
        </LazyDialog>
      )}
    </Page>
  );
}

/**
 * The query hook sits in the inner component, so it runs only when `RestrictSettings` renders its
 * children.
 */
export default function ApiUsageRoute() {
  return (
    <RestrictSettings>
      <ApiUsagePage />
    </RestrictSettings>
  );
}
