/*
 * Checks in the page that every notification sound gets exactly one audio element, and that its
 * sources list all three formats.
 */
import { expect, test } from "vitest";
import { SoundNotification } from "./sound-notification";
import { addSoundElements, soundPlayer } from "./sound-player.instance";

test("each sound has its element, added once, with a file for every browser", () => {
  addSoundElements();
  // The second call must add nothing.
  addSoundElements();
  const sounds = [...document.querySelectorAll("audio")];
  // Compares the order as well, which follows `SoundNotification`.
  expect(sounds.map(({ id }) => id)).toEqual(Object.values(SoundNotification).map(soundPlayer().getSoundElementId));
  const sources = [...document.querySelectorAll("#sound-message source")];
  expect(sources.map((source) => source.getAttribute("src")?.split("/app/")[1])).toEqual([
    "sounds/message.mp3",
    "sounds/message.ogg",
    "sounds/message.wav",
  ]);
});
