import { noop } from "@/foundation/async/noop";
import { createBackoff, sleep } from "@/foundation/async/promise-utils";
import { whenIdle } from "@/foundation/async/when-idle";
import { authService } from "../../auth/auth.instance";
import { checkPermission, Permission } from "../../permissions/permissions";

/** Connects to the help desk if the user has access to it. Returns a function that disconnects. */
export function startTicketSession(): () => void {
  if (!authService().getCapabilities().supportsWebSockets) return noop;
  const ending = new AbortController();
  const backoff = createBackoff({ max: 60_000 });

  async function connect(): Promise<void> {
    await whenIdle();
    while (!ending.signal.aborted) {
      try {
        if (!(await authService().getAccessToken())) {
          // No socket is opened until somebody is signed in again.
          await sleep(backoff.duration());
          continue;
        }
        if (!(await checkPermission(Permission.TicketingModuleAccess))) return;
        const { openTicketSession } = await import("./open-ticket-session");
        return await openTicketSession(ending.signal);
      } catch (error) {
        console.warn("The help desk can't be reached yet.", error);
        await sleep(backoff.duration());
      }
    }
  }

  void connect();
  return () => ending.abort();
}
