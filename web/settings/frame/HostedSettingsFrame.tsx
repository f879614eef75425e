import { Outlet, useLoaderData } from "react-router";
import { mapLegacyTeamPath } from "@/foundation/paths/team-management-paths";
import { RestrictSettings } from "@/routing/access/RestrictSettings";
import { IframeProvider } from "@/routing/frames/IframeProvider";
import type { loader } from "@/routing/frames/layout-loader";
import { getTeamManagementPaths } from "@/routing/team/use-team-management-paths";

interface HostedSettingsFrameProps {
  title: string;
  url: string;
  /** The path of the settings screen, and the path inside the hosted application that it stands for. */
  settingsPath: string;
  hostedPath: string;
}

/**
 * A settings screen that another application renders. The two keep their locations in step: the child route steers the
 * frame through `useIframeContext`. Its route exports the loader of `layout-loader`.
 */
export function HostedSettingsFrame({ title, url, settingsPath, hostedPath }: HostedSettingsFrameProps) {
  const { token } = useLoaderData<typeof loader>();
  const routerConfig = {
    base: settingsPath,
    path: hostedPath.slice(1),
    ensureReady: true,
    incomingPathTransform: (path: string) => (path.startsWith(hostedPath) ? path.slice(hostedPath.length) : ""),
    getExitPath(path: string) {
      const mapped = mapLegacyTeamPath(path.replace(/\/$/, ""), getTeamManagementPaths());
      return path.startsWith(hostedPath) || path.startsWith(mapped) ? undefined : mapped;
    },
  };
  return (
    <RestrictSettings>
      <IframeProvider title={title} config={{ url, token, routerConfig }}>
        <Outlet />
      </IframeProvider>
    </RestrictSettings>
  );
}
