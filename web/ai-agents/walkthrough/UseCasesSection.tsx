/*
 * Plays a sample conversation for the selected use case and shows the cards that belong to it. The
 * section reads a permission, builds the use cases from it and hands them to the player, which
 * joins two hooks: one owns the selected index and the pause state, the other turns the buttons
 * into a tab list. The player passes "running" or "paused" down as a style property, and the
 * animation events of the conversation layers come back as the signal that a story has ended or
 * repeats. A narrow player has no pause control.
 */
import { type CSSProperties, useId, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { PlayerPauseFilled } from "@/icons/lib/PlayerPauseFilled";
import { PlayerPlayFilled } from "@/icons/lib/PlayerPlayFilled";
import { Sparkles } from "@/icons/lib/Sparkles";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { ConversationIllustration } from "./ConversationIllustration";
import { UseCaseCardItem } from "./UseCaseCardItem";
import styles from "./UseCases.module.css";
import { getUseCases, type WalkthroughUseCase } from "./use-cases";
import { useUseCasePlayer } from "./use-use-case-player";
import { useWalkthroughTabsKeyboard } from "./use-walkthrough-tabs-keyboard";
import { Eyebrow, useWalkthroughMobile, WalkthroughSection } from "./WalkthroughSection";
import { WalkthroughSectionId } from "./walkthrough-navigation";

/** A ring that fills while the story runs. It is animated by the same clock as the story. */
const PlaybackIndicator = ({ isPaused }: { isPaused: boolean }) => (
  <span aria-hidden className={styles.indicator}>
    <svg viewBox="0 0 20 20" aria-hidden="true">
      <circle cx={10} cy={10} r={9} className={styles.indicator__track} />
      <circle cx={10} cy={10} r={9} pathLength={1} className={styles.indicator__progress} />
    </svg>
    <Icon source={isPaused ? PlayerPlayFilled : PlayerPauseFilled} size="xsmall" />
  </span>
);

function UseCasePlayer({ useCases }: { useCases: WalkthroughUseCase[] }) {
  const isMobile = useWalkthroughMobile();
  // Links the selected tab to the hidden text that says "Paused" or "Playing". The ring is hidden
  // from assistive technology, so this description is how the state is announced.
  const stateId = useId();
  // A narrow player repeats its story, and never moves on by itself.
  const [round, setRound] = useState(0);
  // The hook needs only the number of use cases, because it wraps by index: with three, the one
  // after index 2 is (2 + 1) % 3 = 0. Its rootRef has to stay on the player's outer element, whose
  // visibility decides whether a story runs.
  const { rootRef, selectedIndex, isPaused, isPlaying, select, togglePause, holdAdvance, handleEnded } =
    useUseCasePlayer(useCases.length);
  const { getTabProps, getPanelProps } = useWalkthroughTabsKeyboard({
    count: useCases.length,
    selectedIndex,
    onSelect(index) {
      // select() ignores the index that is already selected, so a second click on the same tab is
      // free to mean pause or resume.
      if (index !== selectedIndex) select(index);
      else if (!isMobile) togglePause();
    },
  });
  // Undefined for an empty list, which is why the panel props and the cards below are guarded.
  const selected = useCases[selectedIndex];
  // The cast is needed because CSSProperties has no custom properties. isPlaying is also false
  // while the player is out of sight, whereas the icon and the hidden text follow isPaused alone.
  const playState = { "--play-state": isPlaying ? "running" : "paused" } as CSSProperties;
  return (
    <div ref={rootRef} className={classNames(styles.player, isMobile && styles["player--mobile"])} style={playState}>
      <div role="tablist" className={styles.tabs}>
        {useCases.map(({ id, icon, label }, index) => {
          const isSelected = index === selectedIndex;
          return (
            <button
              key={id}
              {...getTabProps(id, index)}
              aria-describedby={isSelected ? stateId : undefined}
              className={styles.tab}
            >
              <Icon source={icon} />
              <Text as="span" bold={isSelected}>
                {label}
              </Text>
              {isSelected && !isMobile && <PlaybackIndicator isPaused={isPaused} />}
            </button>
          );
        })}
      </div>
      <span id={stateId} hidden>
        {isPaused ? "Paused" : "Playing"}
      </span>
      <div {...(selected && getPanelProps(selected.id))} className={styles.panel}>
        <div className={styles.media}>
          {useCases.map(({ id, label, story }, index) => {
            // The layers of all stories stay mounted, and just the selected one is animated and
            // exposed to assistive technology. The round counter is the key of the illustrations,
            // so raising it remounts them and the messages start over.
            const isSelected = index === selectedIndex;
            return (
              <div
                key={id}
                aria-hidden={!isSelected}
                className={classNames(styles.layer, isSelected && styles["layer--selected"])}
                // The messages have animations of their own.
                onAnimationEnd={({ target, currentTarget }) => target === currentTarget && handleEnded()}
                onAnimationIteration={() => setRound(round + 1)}
              >
                <ConversationIllustration
                  key={round}
                  {...story}
                  isAnimated={isSelected}
                  label={`${label} sample conversation`}
                />
              </div>
            );
          })}
        </div>
        <ul
          key={selected?.id}
          className={styles.cards}
          onMouseEnter={() => holdAdvance(true)}
          onMouseLeave={() => holdAdvance(false)}
        >
          {selected?.cards.map((card) => (
            <UseCaseCardItem key={card.type} card={card} />
          ))}
        </ul>
      </div>
    </div>
  );
}

export function UseCasesSection() {
  // Changes only the tab that one card leads to. The number and order of the use cases stay the
  // same, so the player's selected index remains valid if the permission changes.
  const hasAccessToZideVazOnly = usePermission(Permission.AccessToZideVazOnly);
  return (
    <WalkthroughSection
      id={WalkthroughSectionId.UseCases}
      headingLevel="h1"
      title="Team up with your AI Agent"
      description={
        <>
          Explore how AI Agents grow sales, qualify leads, and support
          <br />
          customers using your business knowledge and skills.
        </>
      }
      eyebrow={<Eyebrow icon={Sparkles}>Walkthrough</Eyebrow>}
    >
      <UseCasePlayer useCases={getUseCases(hasAccessToZideVazOnly)} />
    </WalkthroughSection>
  );
}
