import { Suspense } from "react";
import { Outlet, useSearchParams } from "react-router";
import { invalidateQuery } from "@/foundation/query/single-query";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { Redirect } from "@/routing/Redirect";
import { websitesKeys } from "@/services/websites/websites.keys";
import { FlowPage } from "./FlowPage";
import { useFlowNavigation } from "./use-flow-navigation";
import { WidgetInstallationPageSkeleton } from "./WidgetInstallationPageSkeleton";

function Steps({ uuid }: { uuid: string }) {
  const { exit } = useFlowNavigation();
  // No push reports a change of the installation, so the next visit must not trust this one's record.
  useMountEffect(() => () => void invalidateQuery(websitesKeys.getByUuid(uuid)));
  const fallback = (
    <FlowPage onClose={exit}>
      <WidgetInstallationPageSkeleton />
    </FlowPage>
  );
  return (
    <Suspense fallback={fallback}>
      <Outlet />
    </Suspense>
  );
}

/** The steps that belong to one website. Another website starts them afresh. */
export default function WebsiteStepsLayout() {
  const uuid = useSearchParams()[0].get("uuid");
  const { exitPath } = useFlowNavigation();
  return uuid ? <Steps key={uuid} uuid={uuid} /> : <Redirect to={exitPath} />;
}
