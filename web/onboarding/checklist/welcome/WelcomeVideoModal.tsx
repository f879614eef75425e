/*
 * Plays captioned pictures in turn like a video, driven by a timer instead of a media file. The
 * state is the index of the scene and whether it is playing: an effect moves the index on, and the
 * button flips the playing. They meet at the last scene, where the timer stops the playing and the
 * next press starts over.
 */
import { type ComponentType, useEffect, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { ChatIllustration } from "@/design-system/illustration/ChatIllustration";
import { ReportIllustration } from "@/design-system/illustration/ReportIllustration";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { ProgressBar } from "@/design-system/progress-bar/ProgressBar";
import { Text } from "@/design-system/text/Text";
import { MS_PER_SECOND } from "@/foundation/format/milliseconds";
import { PlayerPauseFilled } from "@/icons/lib/PlayerPauseFilled";
import { PlayerPlayFilled } from "@/icons/lib/PlayerPlayFilled";
import { AiAgentPreview, ChannelsPreview, EmailsPreview } from "../get-started/StepPreviews";
import styles from "./WelcomeVideo.module.css";

interface Scene {
  caption: string;
  Picture: ComponentType;
}

const SCENES: Scene[] = [
  { caption: "Your chats came along, and go on in Inbox.", Picture: ChatIllustration },
  { caption: "Customers' emails are tickets, right beside your chats.", Picture: EmailsPreview },
  { caption: "Messages from every channel arrive in the same place.", Picture: ChannelsPreview },
  { caption: "Your AI Agent answers from what it knows, day and night.", Picture: AiAgentPreview },
  { caption: "Reports show what your team and your AI Agent have achieved.", Picture: ReportIllustration },
];
/**
 * 5 scenes of 8 seconds make the 40 seconds that WelcomeVideoBlock promises in its text, so adding
 * a scene or changing the duration affects that text too.
 */
const SCENE_DURATION = 8 * MS_PER_SECOND;

/** Shows the new workspace scene by scene, in 40 seconds. */
export function WelcomeVideoModal({ onClose }: { onClose: () => void }) {
  const [at, setAt] = useState(0);
  const [isPlaying, setIsPlaying] = useState(true);
  const isLast = at === SCENES.length - 1;
  // The index stays within the list, as the timer doesn't go past the last scene and a replay sets
  // 0. The cast rests on that.
  const { caption, Picture } = SCENES[at] as Scene;

  useEffect(() => {
    if (!isPlaying) return;
    // Each scene gets a timeout of its own. On the last one it ends the playing instead of raising
    // the index.
    const timer = setTimeout(() => (isLast ? setIsPlaying(false) : setAt(at + 1)), SCENE_DURATION);
    // Drops the pending timeout on a pause and on closing. The time already spent isn't kept: a
    // scene paused after 5 seconds gets its full 8 on resuming.
    return () => clearTimeout(timer);
  }, [at, isLast, isPlaying]);

  function togglePlaying() {
    // Applies when the last scene has run out, and also when it was paused midway: either way,
    // play begins at the first.
    if (!isPlaying && isLast) setAt(0);
    setIsPlaying(!isPlaying);
  }

  // The index as key mounts each scene anew. The bar counts the current scene as already seen, so
  // it goes from 20 percent on the first to 100 on the last.
  return (
    <ModalPortal>
      <Modal title="Welcome to Ruxo" size="medium" closeOnOverlayPress onClose={onClose}>
        <div key={at} className={styles.scene}>
          <Picture />
          <Text as="p" size="lg" textAlign="center" aria-live="polite">
            {caption}
          </Text>
        </div>
        <div className={styles.controls}>
          <Button
            kind="plain"
            size="sm"
            icon={isPlaying ? PlayerPauseFilled : PlayerPlayFilled}
            aria-label={isPlaying ? "Pause" : "Play"}
            onClick={togglePlaying}
          />
          <ProgressBar size="small" percent={((at + 1) / SCENES.length) * 100} aria-label="Video progress" />
        </div>
      </Modal>
    </ModalPortal>
  );
}
