import { deferred } from "@/foundation/async/promise-utils";
import type { FrameConnection } from "@/foundation/frame-channel/frame-channel";
import type { WidgetStore } from "../store/widget-store";
import { diffState } from "./state-diff";

type SyncChannel = Pick<FrameConnection, "emit">;

/** Lets a store stream its state and events to another frame. */
export function withStateSync<Store extends WidgetStore>(store: Store) {
  const started = deferred();

  function startStateSync(channel: SyncChannel): void {
    let sentState = store.getState();
    channel.emit("state", sentState);

    const queue: [event: string, arg: unknown][] = [];
    function flush(): void {
      for (const [event, arg] of queue.splice(0)) {
        try {
          channel.emit(event, arg);
        } catch (error) {
          // A payload that can't be cloned must not cost the state changes queued behind it.
          console.warn(`Failed to send "${event}" to the host page:`, error);
        }
      }
    }
    function enqueue(event: string, arg: unknown): void {
      if (queue.push([event, arg]) === 1) setTimeout(flush);
    }

    store.subscribe(() => {
      const state = store.getState();
      if (state === sentState) return;
      enqueue("state_diff", diffState(sentState, state));
      sentState = state;
    });
    store.on("*", (type, payload) => {
      // Requests carry functions, which stay in this frame.
      if (!type.startsWith("request_")) enqueue("store_event", [type, payload]);
    });
    started.resolve();
  }

  return Object.assign(store, { startStateSync, syncing: () => started.promise });
}
