/*
 * Renders an audio file in a message bubble with play, seek, speed and download controls. The
 * outer component supplies the bubble and counts retries, while the inner player joins two hooks:
 * one downloads and decodes the recording, the other plays it through an audio element. Download
 * and playback errors both end up in the inbox store under the player's key. From there a single
 * error value swaps the play button for a retry button and shows the message.
 */
import { useEffect, useState } from "react";
import { MessageBubble } from "@/conversation/MessageBubble";
import { Button } from "@/design-system/button/Button";
import { Text } from "@/design-system/text/Text";
import { downloadFile } from "@/foundation/files/download";
import { FileDownload } from "@/icons/lib/FileDownload";
import { PlayerPauseFilled } from "@/icons/lib/PlayerPauseFilled";
import { PlayerPlayFilled } from "@/icons/lib/PlayerPlayFilled";
import { Refresh } from "@/icons/lib/Refresh";
import type { FileEvent } from "@/services/agent-chat/chat.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import type { EventRendererProps } from "../event-renderer";
import { useBubbleSlots } from "../messages/use-bubble-slots";
import styles from "./AudioMessage.module.css";
import { formatAudioTime } from "./audio-peaks";
import { useAudioPlayback } from "./use-audio-playback";
import { LOADING_FAILED, useRecording } from "./use-recording";
import { WaveformSlider } from "./WaveformSlider";

/** A voice message or an audio file, as a small player. */
export function AudioMessage(props: EventRendererProps<FileEvent> & { url: string }) {
  const slots = useBubbleSlots(props);
  // A retry mounts a new player, which resets its download, position, rate and error.
  const [attempt, setAttempt] = useState(0);
  // The undefined tooltip has to come after the spread, so that it overrides one that the slots
  // may bring.
  return (
    <MessageBubble {...slots} tooltipContent={undefined}>
      <AudioPlayer
        key={attempt}
        playerKey={`audio-player-${props.event.id}`}
        url={props.url}
        filename={props.event.name}
        onRetry={() => setAttempt(attempt + 1)}
      />
    </MessageBubble>
  );
}

interface AudioPlayerProps {
  /**
   * Names this player's entry in the inbox store. It is built from the event ID and stays the same
   * across retries.
   */
  playerKey: string;
  /**
   * The remote address of the file. Playback uses the object URL of the downloaded copy instead.
   */
  url: string;
  filename: string;
  /**
   * Replaces this whole component by changing its key in the parent, so nothing in here needs
   * resetting by hand.
   */
  onRetry: () => void;
}

/**
 * Until the recording arrives the play button shows as loading, and the slider and speed button
 * are disabled. The audio element is rendered from the start, without a source, so that the
 * playback hook has its ref when the recording comes.
 */
function AudioPlayer({ playerKey, url, filename, onRetry }: AudioPlayerProps) {
  const { recording, hasFailed } = useRecording(url);
  const { isPlaying, error, playbackRate, ...playback } = useAudioPlayback(playerKey, recording);
  // A failed download goes into the store, so it reaches the screen by the same path as a playback
  // error. The flag itself is read again below just to choose the kind of download button.
  useEffect(() => {
    if (hasFailed) useInboxChatsStore.getState().setAudioPlayerError(playerKey, LOADING_FAILED);
  }, [playerKey, hasFailed]);
  // Covers both a missing recording and a duration of 0. An empty file does yield a recording,
  // with duration 0, so its play button is disabled rather than loading forever.
  const isDisabled = !recording?.duration || error !== undefined;

  return (
    <>
      <div className={styles.player}>
        <audio {...playback.audioProps} />
        {error ? (
          <Button kind="float" size="sm" icon={Refresh} aria-label="Try again" onClick={onRetry} />
        ) : (
          <Button
            kind="float"
            size="sm"
            icon={isPlaying ? PlayerPauseFilled : PlayerPlayFilled}
            aria-label={isPlaying ? "Pause" : "Play"}
            loading={!recording}
            disabled={recording?.duration === 0}
            onClick={playback.handleTogglePlay}
          />
        )}
        <WaveformSlider
          peaks={recording?.peaks}
          duration={recording?.duration ?? 0}
          currentTime={playback.currentTime}
          disabled={isDisabled}
          onSeek={playback.handleSeek}
          onTogglePlay={playback.handleTogglePlay}
        />
        <Text size="xs" className={styles.time}>
          {formatAudioTime(playback.timeLeft)}
        </Text>
        <Button
          kind="plain"
          size="xs"
          className={styles.rate}
          aria-label={`Playback speed: ${playbackRate}×`}
          disabled={isDisabled}
          onClick={playback.handleChangePlaybackRate}
        >
          {`${playbackRate}×`}
        </Button>
        <Button
          kind="plain"
          size="xs"
          icon={FileDownload}
          aria-label="Download"
          tooltipContent="Download"
          tooltipProps={{ kind: "invert", placement: "top", offsetMainAxis: 10, portal: true }}
          // A recording that this browser can't decode can still be saved from its own URL.
          {...(hasFailed
            ? { href: url, download: filename, target: "_blank", rel: "noopener noreferrer" }
            : {
                disabled: !recording,
                // Saves the copy that is already in memory through its object URL, not the remote
                // address.
                onClick: () => recording && downloadFile({ filename, url: recording.audioUrl }),
              })}
        />
      </div>
      {error && (
        <Text as="div" size="xs" role="alert" className={styles.error}>
          {error}
        </Text>
      )}
    </>
  );
}
