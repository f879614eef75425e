import { noop } from "@/foundation/async/noop";
import { whenIdle } from "@/foundation/async/when-idle";
import { retryUntilDone } from "@/foundation/http/retry-until-done";
import { createCatchUp } from "@/foundation/query/catch-up";
import { customerPagesStore } from "@/stores/customer-pages";
import { subscribeToCustomerRemovals } from "../agent-chat/customers/customer-removals";
import { releaseChatsWhenLeft } from "../agent-chat/threads/release-events";
import { authService } from "../auth/auth.instance";
import { addSoundElements } from "../notifications/sound-player.instance";
import { refreshOwnRights } from "../permissions/refresh-rights";
import { agentChatRtm } from "../realtime/agent-chat-rtm.instance";
import { dispatchRtmPush } from "./dispatch-rtm-push";
import { dropChatsArchivedElsewhere } from "./listed-chats";
import { createPushQueue } from "./push-queue";

/**
 * Opens the signed-in agent's socket and keeps the caches in sync with it. Returns a function that ends the session.
 */
export function startAgentChatSession(): () => void {
  if (!authService().getCapabilities().supportsWebSockets) return noop;
  const client = agentChatRtm();
  const queue = createPushQueue(dispatchRtmPush);
  let hasBeenReady = false;
  const catchUp = createCatchUp((signal) => {
    const name = hasBeenReady ? "catchUpAfterReconnect" : "catchUpAfterStart";
    // The first screen doesn't wait for it, so it doesn't wait for its code either.
    return retryUntilDone(async () => (await import("./catch-up"))[name](signal), signal);
  });

  const stopListening = [
    client.on("push", queue.add),
    client.on("ready", () => {
      // Pushes make the first sounds, so the page's start needn't wait for these elements.
      void whenIdle().then(addSoundElements);
      catchUp.start();
      hasBeenReady = true;
    }),
    client.on("refused", () => void refreshOwnRights()),
  ];
  const stopForgetting = subscribeToCustomerRemovals(customerPagesStore.getState().removeManyCustomersPages);
  const stopReleasing = releaseChatsWhenLeft();
  const stopDropping = dropChatsArchivedElsewhere();
  client.connect().catch((error) => console.warn("The agent chat can't be reached yet.", error));

  return () => {
    catchUp.stop();
    stopDropping();
    stopReleasing();
    stopForgetting();
    for (const stop of stopListening) stop();
    client.disconnect();
    queue.clear();
  };
}
