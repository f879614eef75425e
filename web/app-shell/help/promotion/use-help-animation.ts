import { useEffect, useState } from "react";
import { usePreferReducedMotions } from "@/design-system/motion/use-prefer-reduced-motions";
import { useIsModalOpen } from "@/foundation/keyboard/use-is-modal-open";
import { getStoreKeys } from "@/services/user-configuration/store-utils";
import { useSeenMark } from "@/services/user-configuration/use-seen-mark";
import { useHelpHintSchedule } from "./use-help-hint-schedule";

export type AnimationPhase = "playing" | "ending";

const START_DELAY = 15_000;
/** How long the shape stays before it turns back into the question mark. */
const HOLD_TIME = 6000;
const HINTS = ["Need a hand?", "Chat with us, day and night"];

interface HelpAnimationOptions {
  /** The onboarding tooltip speaks instead, or is about to. */
  isSuppressed: boolean;
  hasUnreadUpdates: boolean;
}

/** Lets the help entry draw attention to itself: by itself now and then, and under the pointer. */
export function useHelpAnimation({ isSuppressed, hasUnreadUpdates }: HelpAnimationOptions) {
  const { isUnseen: isPromotionDue, markSeen } = useSeenMark(getStoreKeys().APP_CORE.HELP.CHAT_PROMOTION_SEEN);
  const schedule = useHelpHintSchedule(!isSuppressed);
  const prefersReducedMotion = usePreferReducedMotions();
  const [phase, setPhase] = useState<AnimationPhase>();
  const [trigger, setTrigger] = useState<"auto" | "interaction">("auto");
  const [hint, setHint] = useState<string>();
  const [hasOpened, setHasOpened] = useState(false);
  const isDue = (isPromotionDue || schedule.isDue) && !isSuppressed && !hasOpened && !prefersReducedMotion;
  const isModalOpen = useIsModalOpen(isDue && phase === undefined);
  const shouldStart = isDue && !isModalOpen && phase === undefined;

  // biome-ignore lint/correctness/useExhaustiveDependencies: the start is planned once.
  useEffect(() => {
    if (!shouldStart) return;
    const timer = setTimeout(() => {
      setTrigger("auto");
      setPhase("playing");
      setHint(schedule.hasHints ? HINTS[Math.floor(Math.random() * HINTS.length)] : undefined);
      if (isPromotionDue) markSeen();
      schedule.markPlayed();
    }, START_DELAY);
    return () => clearTimeout(timer);
  }, [shouldStart]);

  const [isShapeShown, setIsShapeShown] = useState(false);
  useEffect(() => {
    if (!isShapeShown || trigger !== "auto") return;
    const timer = setTimeout(() => setPhase("ending"), HOLD_TIME);
    return () => clearTimeout(timer);
  }, [isShapeShown, trigger]);

  function end(): void {
    setPhase(undefined);
    setIsShapeShown(false);
    setHint(undefined);
  }

  function startInteraction(): void {
    if (phase !== undefined || prefersReducedMotion) return;
    setTrigger("interaction");
    setPhase("playing");
  }

  const endInteraction = () => {
    if (trigger === "interaction") setPhase((current) => current && "ending");
  };

  return {
    iconPhase: phase,
    animation: hasUnreadUpdates ? ("news" as const) : ("chat" as const),
    trigger,
    hint: isShapeShown ? hint : undefined,
    handleShapeShown: () => setIsShapeShown(true),
    handleEnded: end,
    handleHelpOpened() {
      setHasOpened(true);
      if (phase) setPhase("ending");
    },
    handleFocusStart: startInteraction,
    handleFocusEnd: endInteraction,
    handleHoverStart: startInteraction,
    handleHoverEnd: endInteraction,
  };
}
