/*
 * Fetches an audio file, decodes it into peaks and a duration, and offers the same bytes as an
 * object URL for playback. The recording appears once all of this has succeeded, so a file that
 * can't be decoded counts as failed. Cleanup aborts the request and releases the object URL.
 */
import { useEffect, useState } from "react";
import { logError } from "@/foundation/observability/log-error";
import { computeAudioPeaks } from "./audio-peaks";

export const LOADING_FAILED = "Failed to load audio file.";

export interface Recording {
  /** An object URL, valid while the hook is mounted. */
  audioUrl: string;
  /**
   * Values from 0 to 1, or an empty array for an empty file.
   */
  peaks: number[];
  /**
   * In seconds, and 0 for an empty file.
   */
  duration: number;
}

/** Downloads a recording once, for both its waveform and its playback. */
export function useRecording(url: string): { recording?: Recording; hasFailed: boolean } {
  const [recording, setRecording] = useState<Recording>();
  const [hasFailed, setHasFailed] = useState(false);

  useEffect(() => {
    const request = new AbortController();
    let audioUrl: string | undefined;
    async function load(): Promise<void> {
      const response = await fetch(url, { signal: request.signal });
      // Fetch resolves on HTTP errors such as 404, so these have to be thrown by hand.
      if (!response.ok) throw new Error(LOADING_FAILED);
      const blob = await response.blob();
      const waveform = await computeAudioPeaks(blob);
      // Decoding doesn't listen to the signal. Without this check, an unmount during it would
      // create an object URL after cleanup has run, and nothing would revoke it.
      if (request.signal.aborted) return;
      audioUrl = URL.createObjectURL(blob);
      setRecording({ audioUrl, ...waveform });
    }
    load().catch((error) => {
      if (request.signal.aborted) return;
      logError("Error fetching audio:", error);
      setHasFailed(true);
    });
    return () => {
      request.abort();
      if (audioUrl) URL.revokeObjectURL(audioUrl);
    };
  }, [url]);

  return { recording, hasFailed };
}
