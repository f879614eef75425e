import { useEffect, useState } from "react";
import { noop } from "@/foundation/async/noop";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { useLatest } from "@/foundation/react/use-latest";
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
  const isReported = desktopBridge().isEnabled() && canChangeStatus && email !== "";
  const status = routingStatusQuery.useQuery(email, { enabled: isReported }).data?.status;
  const { mutateAsync } = useSetRoutingStatus();

  useEffect(() => {
    if (isReported && status) void desktopBridge().updateRoutingStatus({ agentId: email, status, canChangeStatus });
  }, [isReported, email, status, canChangeStatus]);

  const setStatus = useLatest(async (next: RoutingStatus) => {
    if (getRoutingStatus(email)?.status === next) return;
    // The next status report corrects the tray.
    await mutateAsync({ data: { status: next } }).catch(noop);
  });
  const [request] = useState(() => createLatestRequest((next: RoutingStatus) => setStatus.current(next)));

  return {
    requestStatus(next: RoutingStatus): void {
      if (canChangeStatus) void request(next);
    },
    /** The agent has left the computer. Coming back changes nothing. */
    stopAccepting(): void {
      if (canChangeStatus && status !== RoutingStatus.NotAcceptingChats) {
        mutateAsync({ data: { status: RoutingStatus.NotAcceptingChats } }).catch(noop);
      }
    },
  };
}
