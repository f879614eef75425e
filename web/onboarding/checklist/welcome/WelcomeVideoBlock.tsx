/*
 * Shows the welcome texts and controls which of two modals is open. A single state holds "video",
 * "faq" or nothing, so both can't be open at once. The handlers here report the opening and
 * closing; the modals only receive a callback to close.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { ChatIllustration } from "@/design-system/illustration/ChatIllustration";
import { Text } from "@/design-system/text/Text";
import { PlayArrow } from "@/icons/lib/PlayArrow";
import { PlayCircleFilled } from "@/icons/lib/PlayCircleFilled";
import { track } from "@/services/analytics/analytics.instance";
import { MigrationFaqModal } from "./MigrationFaqModal";
import styles from "./WelcomeVideo.module.css";
import { WelcomeVideoModal } from "./WelcomeVideoModal";

/** Welcomes a migrated team with a short video and the answers to its first questions. */
export function WelcomeVideoBlock() {
  const [openModal, setOpenModal] = useState<"video" | "faq">();

  // Shared by the thumbnail and the "Watch video" button, which therefore count as the same event.
  function openVideo() {
    track().migrationVideoDisplayed();
    setOpenModal("video");
  }
  function openFaq() {
    track().migrationFaqModalDisplayed();
    setOpenModal("faq");
  }
  function close() {
    // One handler closes both modals, and the state tells which one it was. The else branch can
    // only mean the FAQ, since close is handed to nothing but the open modal.
    if (openModal === "video") track().migrationVideoDismissed();
    else track().migrationFaqModalDismissed();
    // Unmounts the modal along with its state, so the next opening starts at the first scene or
    // the first question again.
    setOpenModal(undefined);
  }

  return (
    <section className={styles.block}>
      <button type="button" aria-label="Watch welcome video" className={styles.thumbnail} onClick={openVideo}>
        <ChatIllustration />
        <Icon source={PlayCircleFilled} size={64} className={styles.thumbnail__icon} />
      </button>
      <div className={styles.texts}>
        <Heading as="h2" size="lg">
          Welcome to Ruxo
        </Heading>
        <Text as="p">Get to know your new workspace in 40 seconds.</Text>
        <div className={styles.buttons}>
          <Button kind="highlight" size="sm" icon={PlayArrow} onClick={openVideo}>
            Watch video
          </Button>
          <Button kind="text" size="sm" onClick={openFaq}>
            Read more
          </Button>
        </div>
      </div>
      {openModal === "video" && <WelcomeVideoModal onClose={close} />}
      {openModal === "faq" && <MigrationFaqModal onClose={close} />}
    </section>
  );
}
