/*
 * Carries the routing status both ways between the service and the desktop app. An effect reports
 * each change of the queried status to the desktop, and the two returned functions take the
 * desktop's wishes back to the service. A requested status goes through a queue that keeps only
 * the latest, while an absence is retried until it succeeds or is aborted.
 */
import { useEffect, useRef, useState } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { retryUntilDone } from "@/foundation/http/retry-until-done";
import { useLatest } from "@/foundation/react/use-latest";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { accountQuery } from "@/services/accounts/accounts.get";
import {
  getRoutingStatus,
  routingStatusQuery,
  useSetRoutingStatus,
} from "@/services/agent-chat/routing-status/routing-status";
import { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import { createLatestRequest } from "./latest-request";

/** Keeps the tray's accept-chats setting and the agent's routing status in sync. */
export function useDesktopRoutingStatusSync() {
  const email = accountQuery.useQuery().data?.email.toLowerCase() ?? "";
  const { hasPermission: canChangeStatus } = usePermissionState(Permission.ChangeAcceptingChats);
  // The email is empty until the account has loaded, and nothing is queried or reported before
  // then.
  const isReported = desktopBridge().isEnabled() && canChangeStatus && email !== "";
  const status = routingStatusQuery.useQuery(email, { enabled: isReported }).data?.status;
  const { mutateAsync } = useSetRoutingStatus();

  useEffect(() => {
    if (isReported && status) void desktopBridge().updateRoutingStatus({ agentId: email, status, canChangeStatus });
  }, [isReported, email, status, canChangeStatus]);

  const setStatus = useLatest(async (next: RoutingStatus) => {
    // Checked when the request's turn comes, since the status may have changed while it waited.
    if (getRoutingStatus(email)?.status === next) return;
    try {
      // The error has to be caught here: a rejection would end the loop of createLatestRequest and
      // leave a waiting request unsent.
      await mutateAsync({ data: { status: next } });
    } catch {
      showToast({ kind: "error", content: "Failed to update accepting chats status" });
    }
  });
  // One queue lasts as long as the component, and the ref lets it call the newest setStatus.
  const [request] = useState(() => createLatestRequest((next: RoutingStatus) => setStatus.current(next)));

  const absence = useRef<AbortController>(null);
  useMountEffect(() => () => absence.current?.abort());

  return {
    requestStatus(next: RoutingStatus): void {
      if (canChangeStatus) void request(next);
    },
    /** Whoever leaves the computer stops accepting chats. Coming back changes nothing. */
    setAway(isAway: boolean): void {
      // Comes before the checks, so that coming back also stops the retries of the last absence.
      absence.current?.abort();
      if (!isAway || !canChangeStatus || status === RoutingStatus.NotAcceptingChats) return;
      absence.current = new AbortController();
      const stopAccepting = () => mutateAsync({ data: { status: RoutingStatus.NotAcceptingChats } });
      void retryUntilDone(stopAccepting, absence.current.signal);
    },
  };
}
