/*
 * Decides when the help icon animates, what it turns into and which hint is typed. A single Play
 * object holds the running animation; it is absent at rest. Timers start an automatic play, and
 * pointer or focus starts an interactive one. The icon and hint components report back through the
 * handlers: shape shown, hint typed, ended. Those reports drive the next step, so a play stays in
 * its phase until they arrive.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { usePreferReducedMotions } from "@/design-system/motion/use-prefer-reduced-motions";
import { isModalOpen } from "@/foundation/keyboard/guard-shortcut-handler";
import { getStoreKeys } from "@/services/user-configuration/store-utils";
import { useSeenMark } from "@/services/user-configuration/use-seen-mark";
import { useListedUpdates } from "../picker/listed-updates";
import { useHelpHintSchedule } from "./use-help-hint-schedule";

export type AnimationPhase = "playing" | "ending";
export type AnimationTrigger = "auto" | "interaction";

const START_DELAY = 15_000;
/** How long a shape, or a hint that has been typed, stays. */
const HOLD_TIME = 4000;
const HOP_COUNT = 3;
const HOP_CYCLE = 900;
/**
 * Milliseconds handed to the typing text; hints under the pointer are typed faster.
 */
const TYPING_SPEEDS = { auto: 40, interaction: 15 };

const HINTS = {
  news: ["Something new is here", "Have a look at what has changed"],
  chat: ["Need a hand?", "Chat with us, day and night"],
};

/**
 * The trigger tells who ends the play: a timer for "auto", the pointer or focus leaving for
 * "interaction".
 */
interface Play {
  animation: keyof typeof HINTS;
  trigger: AnimationTrigger;
  phase: AnimationPhase;
  isHandoff: boolean;
  isShapeShown: boolean;
  hints: string[];
  hintIndex: number;
  isHintTyped: boolean;
}

const FIRST_STEP = {
  phase: "playing",
  isHandoff: false,
  isShapeShown: false,
  hintIndex: 0,
  isHintTyped: false,
} as const;

interface HelpAnimationOptions {
  /** The onboarding tooltip may still come, so nothing starts by itself. */
  isSuppressed: boolean;
  /** The onboarding tooltip speaks instead. */
  isOnboardingShown: boolean;
}

/**
 * Lets the help entry draw attention to itself until help has been opened: now and then by itself, and while the pointer
 * or the keyboard's focus is on it.
 */
export function useHelpAnimation({ isSuppressed, isOnboardingShown }: HelpAnimationOptions) {
  const promotion = useSeenMark(getStoreKeys().APP_CORE.HELP.CHAT_PROMOTION_SEEN);
  const schedule = useHelpHintSchedule(!isSuppressed);
  const { hasUnread } = useListedUpdates();
  const prefersReducedMotion = usePreferReducedMotions();
  const [hasOpenedHelp, setHasOpenedHelp] = useState(false);
  const [play, setPlay] = useState<Play>();
  /** Once for each start of the page, also when it can't be stored that it was seen. */
  const [hasPlayedByItself, setHasPlayedByItself] = useState(false);
  // Leaves an absent play absent, so a late report can't revive one that has ended.
  const change = (values: Partial<Play>) => setPlay((current) => current && { ...current, ...values });

  const canPlay = !isOnboardingShown && !hasOpenedHelp && !prefersReducedMotion;
  // When playing is no longer allowed, a running play is shown as ending at once, whatever its
  // stored phase.
  const phase = play && (canPlay ? play.phase : "ending");
  const isPromotionDue = promotion.isLoaded && !promotion.isSeen;
  // The promotion alone is enough for an automatic start, even if no reminder is due.
  const isDue = canPlay && !isSuppressed && !hasPlayedByItself && !play && (isPromotionDue || schedule.isDue);

  function playByItself(animation: Play["animation"], isHandoff: boolean, hasHints: boolean): void {
    setPlay({ ...FIRST_STEP, animation, trigger: "auto", isHandoff, hints: hasHints ? HINTS[animation] : [] });
    // Marked at the start of an automatic chat animation; news alone leaves the promotion due, and
    // hovering never uses it up.
    if (animation === "chat" && isPromotionDue) promotion.markSeen();
  }
  const start = useEffectEvent(() => {
    playByItself(hasUnread ? "news" : "chat", false, schedule.hasHints);
    // Does nothing when the promotion was the only reason, as no step is due then.
    schedule.markPlayed();
    setHasPlayedByItself(true);
  });
  useEffect(() => {
    if (!isDue) return;
    // An interval rather than a timeout: if a modal is open after 15 seconds, it tries again 15
    // seconds later. A start makes isDue false, which clears it.
    const timer = setInterval(() => isModalOpen() || start(), START_DELAY);
    return () => clearInterval(timer);
  }, [isDue]);

  // The holding time begins when the last thing to appear is there: the typed hint, or the shape
  // if there are no hints.
  const isResting =
    phase === "playing" && play?.trigger === "auto" && (play.hints.length > 0 ? play.isHintTyped : play.isShapeShown);
  // With two news hints, index 0 leads to index 1, and after that to the chat if its promotion is
  // due, otherwise to the ending.
  const goOn = useEffectEvent(({ animation, hints, hintIndex }: Play) => {
    if (hintIndex + 1 < hints.length) change({ hintIndex: hintIndex + 1, isHintTyped: false });
    else if (animation === "news" && isPromotionDue) playByItself("chat", true, hints.length > 0);
    else change({ phase: "ending" });
  });
  useEffect(() => {
    if (!isResting) return;
    const timer = setTimeout(() => goOn(play), HOLD_TIME);
    return () => clearTimeout(timer);
  }, [isResting, play]);

  function startInteraction(): void {
    // An automatic play runs its course, undisturbed by the pointer.
    if (!canPlay || play?.trigger === "auto") return;
    const animation = hasUnread ? "news" : "chat";
    // Coming back during the ending resumes the same play instead of starting over.
    if (play) change({ phase: "playing" });
    else
      setPlay({
        ...FIRST_STEP,
        animation,
        trigger: "interaction",
        isHandoff: false,
        hints: HINTS[animation].slice(0, 1),
      });
  }
  const endInteraction = () => {
    if (play?.trigger === "interaction") change({ phase: "ending" });
  };

  return {
    iconPhase: phase,
    animation: play?.animation,
    trigger: play?.trigger ?? "auto",
    hopCount: HOP_COUNT,
    hopCycleMs: HOP_CYCLE,
    isHandoff: play?.isHandoff ?? false,
    hint: play?.hints[play.hintIndex],
    hintIndex: play?.hintIndex ?? 0,
    isHintVisible: phase === "playing" && play?.isShapeShown === true,
    isHintTyped: play?.isHintTyped ?? false,
    typingSpeedMs: TYPING_SPEEDS[play?.trigger ?? "auto"],
    handleShapeShown: () => change({ isShapeShown: true }),
    // Only this clears the play, and until then no automatic start is possible.
    handleEnded: () => setPlay(undefined),
    handleHintTyped: () => change({ isHintTyped: true }),
    handleHelpOpened: () => setHasOpenedHelp(true),
    handleFocusStart: startInteraction,
    handleFocusEnd: endInteraction,
    handleHoverStart: startInteraction,
    handleHoverEnd: endInteraction,
  };
}
