import type { ReactNode } from "react";
import { Redirect } from "@/routing/Redirect";
import { useSuspenseWebsite } from "@/services/websites/website.get";
import { FlowPage } from "../flow/FlowPage";
import { useFlowNavigation } from "../flow/use-flow-navigation";
import { useWebsiteInstallationParams } from "../flow/use-website-installation-params";
import { WidgetInstallationPageSkeleton } from "../flow/WidgetInstallationPageSkeleton";
import type { ConnectablePlatform } from "./use-platform-connection";

/** A platform's step needs its account. After a failed consent, or without one, the user chooses a method again. */
export function RequireConnection({ platform, children }: { platform?: ConnectablePlatform; children: ReactNode }) {
  const { websiteUuid, error, widgetInstallation } = useWebsiteInstallationParams();
  const { isFetching } = useSuspenseWebsite(websiteUuid);
  const { pathTo, exit } = useFlowNavigation();
  const isConnected = !platform || (widgetInstallation?.platform === platform && Boolean(widgetInstallation.eam_uuid));
  if (isConnected && !error) return children;
  // The cached record may be older than the connection.
  if (isFetching && !error)
    return (
      <FlowPage onClose={exit}>
        <WidgetInstallationPageSkeleton />
      </FlowPage>
    );
  return <Redirect to={pathTo("SELECT_INSTALL_METHOD", { error })} />;
}
