/*
 * Plays the message sound every 5000 ms on one shared timer, until the agent has the chats open in
 * a focused window or the setting turns out to be off. The first sound comes one interval after
 * the start, and starting while the timer runs changes nothing.
 */
import { singleton } from "@/foundation/config/singleton";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { getLocationFromPathname, LocationName } from "@/foundation/paths/location-name";
import { isRepeatSoundEnabled } from "./agent-notifications";
import { SoundNotification } from "./sound-notification";
import { soundPlayer } from "./sound-player.instance";

const INTERVAL = 5000;

/** Repeats the message sound until the agent attends to the chats. */
export const soundRepeater = singleton(() => {
  let timer: ReturnType<typeof setInterval> | undefined;

  function stop(): void {
    clearInterval(timer);
    timer = undefined;
  }

  async function repeat(): Promise<void> {
    const isInChats = getLocationFromPathname(getCurrentPath()) === LocationName.Chats;
    if (isInChats && document.hasFocus()) return stop();
    const current = timer;
    const isWanted = await isRepeatSoundEnabled();
    // A stop, or a stop and a new start, during the await changes the timer, so this outdated tick
    // must neither play nor end the newer run.
    if (timer !== current) return;
    if (isWanted) soundPlayer().emit(SoundNotification.Message);
    else stop();
  }

  function start(): void {
    timer ??= setInterval(repeat, INTERVAL);
  }

  return { start, ensureStarted: start, stop, isRunning: () => timer !== undefined };
});
