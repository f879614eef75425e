/*
 * Tests the order, the pauses and the failures of the sound player, and how tabs agree on who
 * plays. Playback is replaced by a spy that records element ids, and most tests run on fake
 * timers, so a sound ends only when a test says so or its time runs out.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createSoundPlayer, type SoundPlayer } from "./sound-player";
import { createTabTurns } from "./tab-turns";

type Name = "message" | "incoming_chat" | "new_visitor";

let player: SoundPlayer<Name>;
let played: string[];
/**
 * What the spy returns; a test replaces it to make playback fail.
 */
let play: () => Promise<void>;
const reportError = vi.fn();

/**
 * Sends the event that the player waits for, as the spy never ends a sound.
 */
const finish = (name: Name) => document.getElementById(`sound-${name}`)?.dispatchEvent(new Event("ended"));
/**
 * The asynchronous variant also runs the promise callbacks between timers, which the queue depends
 * on.
 */
const advance = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);

beforeEach(() => {
  vi.useFakeTimers();
  played = [];
  play = async () => {};
  reportError.mockClear();
  // An ordinary function, because it needs the element as `this`.
  vi.spyOn(HTMLMediaElement.prototype, "play").mockImplementation(function (this: HTMLMediaElement) {
    played.push(this.id);
    return play();
  });
  // Keeps the defaults: a gap of 500 ms, at most 10,000 ms per sound, and no turns between tabs.
  player = createSoundPlayer<Name>({
    urlBase: "/sounds/",
    priorities: { message: 1, incoming_chat: 2, new_visitor: 5 },
    reportError,
  });
  for (const name of ["message", "incoming_chat", "new_visitor"]) {
    document.body.append(Object.assign(document.createElement("audio"), { id: `sound-${name}` }));
  }
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  document.body.replaceChildren();
});

test("sounds wait for each other, the most urgent plays next, and none twice", async () => {
  // The first sound starts at once, while it is alone in the queue, though it is the least urgent.
  // The others wait, and the second "message" is dropped.
  for (const name of ["new_visitor", "incoming_chat", "message", "message"] as const) player.emit(name);
  await advance(499);
  expect(played).toEqual(["sound-new_visitor"]);
  finish("new_visitor");
  // The gap of 500 ms starts when the sound ends, so after 499 ms nothing new has played; one more
  // millisecond starts "message".
  await advance(499);
  expect(played).toHaveLength(1);
  await advance(1);
  finish("message");
  await advance(500);
  // A sound that never ends is skipped after ten seconds.
  await advance(10_500);
  expect(played).toEqual(["sound-new_visitor", "sound-message", "sound-incoming_chat"]);
  player.emit("message");
  // The queue has run empty by now, so a new sound needs no waiting.
  await advance(0);
  expect(played).toHaveLength(4);
});

test("a sound that can't be played is skipped, and only unexpected errors are reported", async () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  // An expected error only warns. The one below warns and is reported, which makes two warnings
  // and one report.
  play = () => Promise.reject(new DOMException("Not yet", "NotAllowedError"));
  player.emit("message");
  // Lets the gap pass, so that the next sound starts right when it is emitted.
  await advance(500);
  play = () => Promise.reject(new DOMException("Broken", "NotSupportedError"));
  player.emit("message");
  await advance(500);
  expect(warn).toHaveBeenCalledTimes(2);
  expect(reportError).toHaveBeenCalledTimes(1);

  document.body.replaceChildren();
  player.emit("message");
  await advance(500);
  expect(warn).toHaveBeenCalledWith('Sound element with id "sound-message" is not yet loaded in DOM, skipping sound');
});

test("a sound whose file failed to load is loaded again when it is next played", async () => {
  // Loading a file takes real time, which fake timers would not wait for.
  vi.useRealTimers();
  const audio = document.getElementById("sound-message") as HTMLAudioElement;
  const source = Object.assign(document.createElement("source"), { src: "data:audio/wav,broken" });
  // The error event goes to the source and doesn't bubble, so the audio element wouldn't hear it.
  const failure = () => new Promise((resolve) => source.addEventListener("error", resolve, { once: true }));
  audio.append(source);
  await failure();
  await expect.poll(() => audio.networkState).toBe(audio.NETWORK_NO_SOURCE);

  // A new address alone doesn't make the element load again, and playback is still the spy. Data
  // can therefore only arrive through the player's own `load`.
  source.src = "/sounds/message.wav";
  player.emit("message");
  await expect.poll(() => audio.readyState).toBeGreaterThan(audio.HAVE_NOTHING);
});

test("of two tabs that hear of the same message, one plays its sound, and not the one that may not", async () => {
  vi.useRealTimers();
  const mayNotPlay = () => Promise.resolve(false);
  const isHeard = vi.fn(async () => true);
  // Each call stands for one tab; the shared name makes them compete.
  const openTab = () => createTabTurns("sounds-of-a-test");
  const [first, second, third] = [openTab(), openTab(), openTab()];
  // The first tab can't be heard, so its turn doesn't count, and just one of the other two may
  // play.
  await Promise.all([first("message", mayNotPlay), second("message", isHeard), third("message", isHeard)]);
  expect(isHeard).toHaveBeenCalledOnce();
  // The tab that has played it hears the next message, too.
  await second("message", isHeard);
  expect(isHeard).toHaveBeenCalledTimes(2);
});
