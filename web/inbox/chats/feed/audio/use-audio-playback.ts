/*
 * Plays a recording through an audio element that follows the store. Buttons change the store
 * entry, and an effect then plays or pauses the element to match. Events from the element flow the
 * other way, so pauses from outside and the end of the recording reach the store too. Position and
 * speed are local state.
 */
import { useEffect, useRef, useState } from "react";
import { logError } from "@/foundation/observability/log-error";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import type { Recording } from "./use-recording";

const RATE_STEP = 0.5;
const MAX_RATE = 2;

const getStore = useInboxChatsStore.getState;

/**
 * Pauses the entry as well as setting the error, so the store doesn't go on reporting a player
 * that has stopped.
 */
function fail(key: string, message: string, cause: unknown): void {
  logError(message, cause);
  getStore().pauseAudioPlayer(key);
  getStore().setAudioPlayerError(key, "Couldn't play this recording.");
}

/** Drives an audio element by its entry in the store, which lets one recording play at a time. */
export function useAudioPlayback(key: string, recording: Recording | undefined) {
  const audioRef = useRef<HTMLAudioElement>(null);
  // Before the effect below has registered the key there may be no entry, which reads as not
  // playing and without an error.
  const { isPlaying = false, error } = useInboxChatsStore((state) => state.getAudioPlayer(key)) ?? {};
  const [currentTime, setCurrentTime] = useState(0);
  const [playbackRate, setPlaybackRate] = useState(1);

  useEffect(() => {
    getStore().registerAudioPlayer(key);
    return () => getStore().unregisterAudioPlayer(key);
  }, [key]);

  // Depends on the recording too, so an entry that is already playing starts once its recording
  // arrives.
  useEffect(() => {
    const audio = audioRef.current;
    if (!audio || !recording) return;
    if (!isPlaying) return audio.pause();
    audio.play().catch((cause: Error) => {
      // Pausing before playback has started rejects too.
      if (cause.name !== "AbortError") fail(key, "Error playing audio", cause);
    });
  }, [key, isPlaying, recording]);

  function moveTo(time: number): void {
    if (audioRef.current) audioRef.current.currentTime = time;
    setCurrentTime(time);
  }

  // The time left is rounded up, so a remainder of 0.4 s still counts as 1, and it can't fall
  // below 0.
  return {
    isPlaying,
    error,
    currentTime,
    playbackRate,
    timeLeft: Math.max(0, Math.ceil((recording?.duration ?? 0) - currentTime)),
    handleTogglePlay: () => (isPlaying ? getStore().pauseAudioPlayer(key) : getStore().playAudioPlayer(key)),
    handleSeek(time: number, autoplay = true): void {
      try {
        moveTo(time);
        if (autoplay) getStore().playAudioPlayer(key);
      } catch (cause) {
        fail(key, "Error seeking audio", cause);
      }
    },
    handleChangePlaybackRate(): void {
      // Starting from 1, the speed steps through 1.5, 2, 0.5 and back to 1. Steps of 0.5 are exact
      // in floating point, so the comparison with the maximum is reliable.
      const rate = playbackRate === MAX_RATE ? RATE_STEP : playbackRate + RATE_STEP;
      if (audioRef.current) audioRef.current.playbackRate = rate;
      setPlaybackRate(rate);
    },
    audioProps: {
      ref: audioRef,
      src: recording?.audioUrl,
      onTimeUpdate: () => setCurrentTime(audioRef.current?.currentTime ?? 0),
      // The system's media keys pause the element directly.
      onPause: () => audioRef.current?.paused && getStore().pauseAudioPlayer(key),
      // Rewinds, so that the next play starts from the beginning.
      onEnded(): void {
        getStore().pauseAudioPlayer(key);
        moveTo(0);
      },
    },
  };
}
