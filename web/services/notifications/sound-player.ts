import { sleep } from "@/foundation/async/promise-utils";

const FORMATS = ["mp3", "ogg", "wav"] as const;
/** Errors of a page that may not play sounds yet, or of a sound that was cut off. */
const EXPECTED_ERRORS = ["AbortError", "NotAllowedError"];

export interface SoundPlayerOptions<Name extends string> {
  urlBase: string;
  priorities: Record<Name, number>;
  reportError: (error: unknown) => void;
  /** Decides whether this tab plays the sound. */
  takeTurn?: (name: Name, play: () => Promise<boolean>) => Promise<void>;
  maxPlaybackTime?: number;
  gap?: number;
}

export interface SoundPlayer<Name extends string> {
  isSupported: () => boolean;
  getSoundElementId: (name: Name) => string;
  getSoundSourceSet: (name: Name) => { src: string; type: string }[];
  /** Queues the sound behind more urgent ones. A sound that is already queued isn't added again. */
  emit: (name: Name) => void;
}

/** Plays sounds one after another, the most urgent first. */
export function createSoundPlayer<Name extends string>(options: SoundPlayerOptions<Name>): SoundPlayer<Name> {
  const { urlBase, priorities, reportError, takeTurn, maxPlaybackTime = 10_000, gap = 500 } = options;
  const queue = new Set<Name>();
  let isPlaying = false;

  const getSoundElementId = (name: Name) => `sound-${name}`;

  const isSupported = () =>
    typeof HTMLAudioElement !== "undefined" && typeof HTMLAudioElement.prototype.canPlayType === "function";

  /** Returns whether it could be heard. */
  async function play(name: Name): Promise<boolean> {
    const id = getSoundElementId(name);
    const element = document.getElementById(id);
    if (!(element instanceof HTMLAudioElement)) {
      console.warn(`Sound element with id "${id}" is not yet loaded in DOM, skipping sound`);
      return false;
    }
    // An element whose file failed to load never tries again by itself.
    if (element.error || element.networkState === element.NETWORK_NO_SOURCE) element.load();
    const controller = new AbortController();
    const end = new Promise<void>((resolve) => {
      for (const event of ["pause", "ended"]) {
        element.addEventListener(event, () => resolve(), { signal: controller.signal });
      }
    });
    try {
      await Promise.race([element.play().then(() => end), sleep(maxPlaybackTime)]);
      return true;
    } catch (error) {
      console.warn(`Error playing sound "${name}"`, error);
      if (!(error instanceof Error) || !EXPECTED_ERRORS.includes(error.name)) reportError(error);
      return false;
    } finally {
      controller.abort();
    }
  }

  async function playQueue(): Promise<void> {
    isPlaying = true;
    while (queue.size > 0) {
      const [next] = [...queue].filter((name) => name in priorities).sort((a, b) => priorities[a] - priorities[b]);
      if (next === undefined) {
        console.warn("No sound to play, invalid sound queue state");
        reportError(new Error("No sound to play, invalid sound queue state"));
        queue.clear();
        break;
      }
      await (takeTurn ? takeTurn(next, () => play(next)) : play(next));
      queue.delete(next);
      await sleep(gap);
    }
    isPlaying = false;
  }

  return {
    isSupported,
    getSoundElementId,
    getSoundSourceSet: (name) =>
      FORMATS.map((format) => ({ src: `${urlBase}${name}.${format}`, type: `audio/${format}` })),
    emit(name) {
      if (!isSupported()) return;
      queue.add(name);
      if (!isPlaying) void playQueue();
    },
  };
}
