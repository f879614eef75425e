import type { ReactNode } from "react";
import { useNavigate } from "react-router";
import { getConfig } from "@/foundation/config/config.instance";
import { creatorIdlePath } from "@/foundation/paths/creator-paths";
import { SKILL_ORIGIN_PARAM } from "@/foundation/paths/skill-origin";
import { rewriteTeamManagementPath } from "@/foundation/paths/team-management-paths";
import { IframeProvider } from "@/routing/frames/IframeProvider";
import type { HostedAppMessage } from "@/routing/frames/iframe-context";
import { isTeamManagementInSettings } from "@/routing/team/use-team-management-paths";
import { isAllowedTarget } from "./allowed-target";

/** The query parameter that names the template of a new workflow. */
const TEMPLATE_PARAM = "template";

interface WorkflowsIframeProps {
  token: string | null;
  /** The page's path under which the application lives. */
  baseRoute: string;
  /** The target of the application's back link; defaults to `baseRoute`. */
  backPath?: string;
  /** Screens that show the application through `useIframeContext`. */
  children: ReactNode;
}

/** The hosted application in which workflows are edited, published and run. */
export function WorkflowsIframe({ token, baseRoute, backPath, children }: WorkflowsIframeProps) {
  const navigate = useNavigate();

  function handleMessage({ type, payload }: HostedAppMessage): void {
    if (type !== "navigate:to" || !isAllowedTarget(payload?.path)) return;
    void navigate(rewriteTeamManagementPath(payload.path, isTeamManagementInSettings()));
  }

  const routerConfig = {
    base: baseRoute,
    backPath,
    path: creatorIdlePath,
    ensureReady: true,
    preserveHostSearchParams: [SKILL_ORIGIN_PARAM, TEMPLATE_PARAM],
  };
  return (
    <IframeProvider config={{ url: getConfig().web.workflows, token, routerConfig }} onMessage={handleMessage}>
      {children}
    </IframeProvider>
  );
}
