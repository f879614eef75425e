/*
 * Sets up the application's sound player and the audio elements it plays. The player finds an
 * element by its id, so `addSoundElements` has to run before a sound can be heard; until then
 * sounds are skipped with a warning.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { logError } from "@/foundation/observability/log-error";
import { SOUND_PRIORITIES, SoundNotification } from "./sound-notification";
import { createSoundPlayer } from "./sound-player";
import { createTabTurns } from "./tab-turns";

export const soundPlayer = singleton(() =>
  createSoundPlayer({
    urlBase: `${getConfig().cdn.path}sounds/`,
    priorities: SOUND_PRIORITIES,
    reportError: (error) => logError("A sound couldn't be played", error),
    takeTurn: createTabTurns("ruxo.sounds"),
  }),
);

/** Adds the hidden audio elements to the page. They load their files when first played. */
export function addSoundElements(): void {
  const player = soundPlayer();
  if (!player.isSupported()) return;
  for (const name of Object.values(SoundNotification)) {
    const id = player.getSoundElementId(name);
    // Makes repeated calls harmless: an element that exists is kept.
    if (document.getElementById(id)) continue;
    const audio = Object.assign(document.createElement("audio"), { id, preload: "none", hidden: true });
    // The browser takes the first source it can play, in the order mp3, ogg, wav.
    audio.append(
      ...player.getSoundSourceSet(name).map((source) => Object.assign(document.createElement("source"), source)),
    );
    document.body.append(audio);
  }
}
