import type { ReactNode } from "react";
import { mapLegacyTeamPath } from "@/foundation/paths/team-management-paths";
import { IframeProvider } from "@/routing/frames/IframeProvider";
import { getTeamManagementPaths } from "@/routing/team/use-team-management-paths";

interface HostedSettingsFrameProps {
  title: string;
  url: string;
  token: string | null;
  /** The path of the settings screen, and the path inside the hosted application that it stands for. */
  settingsPath: string;
  hostedPath: string;
  /** Steers the frame through `useIframeContext`. */
  children: ReactNode;
}

/** A settings screen that another application renders. The two keep their locations in step. */
export function HostedSettingsFrame({
  title,
  url,
  token,
  settingsPath,
  hostedPath,
  children,
}: HostedSettingsFrameProps) {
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
    <IframeProvider title={title} config={{ url, token, routerConfig }}>
      {children}
    </IframeProvider>
  );
}
