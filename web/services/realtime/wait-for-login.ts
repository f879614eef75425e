import type { AgentChatRtmClient } from "./agent-chat-rtm";
import { RtmStatus } from "./rtm-status-service";

const LIMIT = 10_000;

/** Resolves once the connection is logged in, or after ten seconds. A closed socket is reopened without its back-off. */
export async function waitForLogin(client: AgentChatRtmClient): Promise<void> {
  if (client.isLoggedIn()) return;
  await new Promise<void>((resolve) => {
    const timer = setTimeout(finish, LIMIT);
    const unsubscribe = client.on("ready", finish);
    function finish(): void {
      clearTimeout(timer);
      unsubscribe();
      resolve();
    }
    if (client.getStatusService().getStatus() === RtmStatus.CLOSED) client.reconnect();
  });
}
