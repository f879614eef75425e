import { useEffect, useEffectEvent, useState } from "react";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { logError } from "@/foundation/observability/log-error";
import { useTimerSlot } from "@/foundation/react/use-timer-slot";

/**
 * Records what has been reached, once for each `key`; null while there is nothing to record. After a failure the next
 * attempt waits a minute, or every window would ask a refusing service again without a pause.
 */
export function useRecording(key: string | null, record: () => Promise<void>): void {
  const recordNow = useEffectEvent(record);
  const retry = useTimerSlot();
  const [isBusy, setIsBusy] = useState(false);
  const [recordedKey, setRecordedKey] = useState<string>();

  useEffect(() => {
    if (key === null || key === recordedKey || isBusy) return;
    setIsBusy(true);
    recordNow().then(
      () => {
        setRecordedKey(key);
        setIsBusy(false);
      },
      (error) => {
        logError("Couldn't record the onboarding progress", error);
        retry.set(() => setIsBusy(false), MS_PER_MINUTE);
      },
    );
  }, [key, recordedKey, isBusy, retry]);
}
