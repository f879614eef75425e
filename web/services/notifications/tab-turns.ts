import { sleep } from "@/foundation/async/promise-utils";
import { runAfterOthers } from "@/foundation/async/tab-locks";

/** How far apart the tabs hear of the same event, in milliseconds. */
const SAME_EVENT_TIME = 1500;

/** How long the other tabs may take to hear that a sound was played. Their turn comes only then. */
const NEWS_TIME = 200;

/** Returns whether it has been played. */
type Play = () => Promise<boolean>;

/**
 * Lets one of the tabs play the sound of an event that all of them hear of. Where the first one may not play sounds yet,
 * the next one does.
 */
export function createTabTurns(channelName: string): (name: string, play: Play) => Promise<void> {
  const channel = new BroadcastChannel(channelName);
  const playedElsewhere = new Map<string, number>();
  channel.onmessage = ({ data }) => playedElsewhere.set(data, Date.now());

  return async (name, play) => {
    const start = Date.now();
    await runAfterOthers(channelName, async () => {
      const isPlayed = (playedElsewhere.get(name) ?? 0) > start - SAME_EVENT_TIME;
      if (isPlayed || !(await play())) return;
      channel.postMessage(name);
      await sleep(NEWS_TIME);
    });
  };
}
