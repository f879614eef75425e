/*
 * Embeds the bot builder in a frame and turns its error messages into toasts, while other messages
 * are ignored.
 */
import { type ReactNode, useMemo } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { getConfig } from "@/foundation/config/config.instance";
import { IframeProvider } from "@/routing/frames/IframeProvider";
import type { HostedAppMessage } from "@/routing/frames/iframe-context";

const ROUTER_CONFIG = { base: "/team/mirrowes", path: "", ensureReady: true };

function showError({ type, payload }: HostedAppMessage): void {
  if (type !== "mirrowe:error") return;
  // A missing, empty or non-string message ends up falsy, and the general sentence takes its
  // place.
  const message = typeof payload?.message === "string" && payload.message;
  showToast({ kind: "error", content: message || "Something went wrong." });
}

/** Hosts the bot builder. Its nested routes steer the frame through `useIframeContext`. */
export function MirrowesIframe({ token, children }: { token: string | null; children?: ReactNode }) {
  // The config keeps its identity until the token changes, so other renders don't hand the
  // provider a new object.
  const config = useMemo(() => ({ url: getConfig().web.mirroweEmbed, token, routerConfig: ROUTER_CONFIG }), [token]);
  return (
    <IframeProvider title="Mirrowe" config={config} onMessage={showError}>
      {children}
    </IframeProvider>
  );
}
