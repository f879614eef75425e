/*
 * Keeps the reminder schedule in localStorage and tells whether a step is due on this page load.
 * The schedule starts once the onboarding tooltip has been seen; playing a step stores its number,
 * which rules out that step and the earlier ones.
 */
import { useCallback, useEffect, useMemo, useState } from "react";
import { MS_PER_DAY } from "@/foundation/format/milliseconds";
import { parseJsonSafe, StorageKeys } from "@/foundation/storage/json";
import { getStoreKeys } from "@/services/user-configuration/store-utils";
import { useSeenMark } from "@/services/user-configuration/use-seen-mark";

interface HintSchedule {
  startedAt: number;
  playedStep: number;
}

const { HELP_HINTS } = StorageKeys;

/** When each step falls due after the schedule's start. The animation plays at every one, and with hints at the even ones. */
const STEP_DELAYS = [1, 2, 4, 7].map((days) => days * MS_PER_DAY);

/**
 * Steps count from 1. After 4.5 days three delays have passed, so step 3 is due if step 1 was the
 * last played; step 2 is skipped, not made up for.
 */
export function getDueStep({ startedAt, playedStep }: HintSchedule, now: number): number | undefined {
  const step = STEP_DELAYS.filter((delay) => now >= startedAt + delay).length;
  return step > playedStep ? step : undefined;
}

function readSchedule(): HintSchedule | null {
  // Stored data of another shape counts as no schedule.
  const stored = parseJsonSafe<HintSchedule>(localStorage.getItem(HELP_HINTS));
  return typeof stored?.startedAt === "number" && typeof stored.playedStep === "number" ? stored : null;
}

const save = (schedule: HintSchedule) => localStorage.setItem(HELP_HINTS, JSON.stringify(schedule));

/** A few reminders of the help menu during the week after its introduction. */
export function useHelpHintSchedule(enabled: boolean) {
  const { isSeen } = useSeenMark(getStoreKeys().APP_CORE.HELP.ONBOARDING_TOOLTIP_SEEN);
  // Fixed at mounting, so no step falls due while the page stays open.
  const [mountedAt] = useState(Date.now);
  const [schedule, setSchedule] = useState(readSchedule);
  const isActive = enabled && isSeen;
  useEffect(() => {
    // An existing schedule is never restarted.
    if (!isActive || schedule) return;
    const started = { startedAt: Date.now(), playedStep: 0 };
    save(started);
    setSchedule(started);
  }, [isActive, schedule]);

  const dueStep = useMemo(
    () => (isActive && schedule ? getDueStep(schedule, mountedAt) : undefined),
    [isActive, schedule, mountedAt],
  );
  const markPlayed = useCallback(() => {
    // Without a due step there is nothing to record.
    if (!schedule || dueStep === undefined) return;
    const played = { ...schedule, playedStep: dueStep };
    save(played);
    setSchedule(played);
  }, [schedule, dueStep]);
  return { isDue: dueStep !== undefined, hasHints: dueStep !== undefined && dueStep % 2 === 0, markPlayed };
}
