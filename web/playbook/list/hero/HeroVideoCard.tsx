/*
 * Shows the banner's picture button, which opens the introduction video in a modal. One piece of
 * local state decides whether the modal is there.
 */
import { useState } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { PlayArrow } from "@/icons/lib/PlayArrow";
import { track } from "@/services/analytics/analytics.instance";
import { PlaybookIntroVideoModal } from "../../starter/PlaybookIntroVideoModal";
import { SkillStoryIllustration } from "../../starter/SkillStoryIllustration";
import { useStateProperties } from "../use-state-properties";
import styles from "./HeroBanner.module.css";

export function HeroVideoCard() {
  const [isOpen, setIsOpen] = useState(false);
  const stateProperties = useStateProperties();

  function open(): void {
    // Tracked on each opening, before anything has been watched, hence the fixed "0".
    track().playbookVideoPlayed({ ...stateProperties, entry_point: "hero_banner", percent_watched: "0" });
    setIsOpen(true);
  }

  // The modal is mounted only while open, so every opening starts it with fresh state. Closing it
  // just clears the flag and tracks nothing here.
  return (
    <>
      <button type="button" className={styles.video} onClick={open}>
        <SkillStoryIllustration />
        <span className={styles.play}>
          <Icon source={PlayArrow} />
        </span>
        <span className={styles.caption}>
          <Text size="sm" bold>
            Meet Playbook
          </Text>
          <Text size="xs">See how a skill is made</Text>
        </span>
      </button>
      {isOpen && <PlaybookIntroVideoModal onClose={() => setIsOpen(false)} />}
    </>
  );
}
