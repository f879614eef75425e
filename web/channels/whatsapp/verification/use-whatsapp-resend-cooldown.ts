/*
 * Counts down the seconds until a new code may be requested. The end time is stored per phone
 * number id in the settings store, so components showing the same number agree, and a remount
 * doesn't restart the countdown.
 */
import { useEffect, useReducer } from "react";
import type { WhatsAppCodeMethod } from "@/services/whatsapp/whatsapp.types";
import { getResendSecondsLeft, useSettingsStore } from "@/stores/settings/use-settings-store";

const TICK = 500;

export function useWhatsAppResendCooldown(phoneNumberId: string) {
  const { resendAvailableAtByPhoneNumberId, lastMethodByPhoneNumberId } = useSettingsStore(
    (state) => state.whatsAppVerification,
  );
  const startResendCooldown = useSettingsStore((state) => state.startResendCooldown);
  // The count is never read. Raising it only forces a render, which works out `secondsLeft` anew.
  const [, tick] = useReducer((count: number) => count + 1, 0);
  const secondsLeft = getResendSecondsLeft(resendAvailableAtByPhoneNumberId[phoneNumberId]);
  const isResendAvailable = secondsLeft === 0;

  // Depends on the boolean and not on the seconds, so one interval serves the whole cooldown and
  // is cleared at 0.
  useEffect(() => {
    if (isResendAvailable) return;
    const timer = setInterval(tick, TICK);
    return () => clearInterval(timer);
  }, [isResendAvailable]);

  return {
    secondsLeft,
    isResendAvailable,
    lastMethod: lastMethodByPhoneNumberId[phoneNumberId],
    startCooldown: (method: WhatsAppCodeMethod) => startResendCooldown(phoneNumberId, method),
  };
}
