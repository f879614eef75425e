/*
 * Polls one purchase through `useSmsPurchaseStatus`, hands the first outcome to the parent, and
 * swaps the children for a loader and a way back to the settings once the wait passes eight
 * seconds. The polled status drives both the report and the cleanup. A purchase that is still
 * undecided when the view unmounts goes on to the background watcher.
 */
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from "react";
import { RouteButton } from "@/design-system/button/RouteButton";
import { Loader } from "@/design-system/loader/Loader";
import styles from "../Sms.module.css";
import { BACK_TO_SMS_SETTINGS, StepIntro } from "../SmsSubPage";
import { type SmsPurchaseStatus, useSmsPurchaseStatus, watchSmsPurchaseInBackground } from "./sms-purchase-status";

/** A purchase usually ends sooner. */
const USUAL_DURATION = 8_000;

interface SmsPurchasePendingProps {
  resourceId: string;
  /** Called once, with the first status other than `pending`. */
  onOutcome: (status: SmsPurchaseStatus) => void;
  /** Shown for as long as a purchase usually takes. */
  children: ReactNode;
}

/** Waits for a purchase. One that hasn't ended when the view goes away is followed in the background. */
export function SmsPurchasePending({ resourceId, onOutcome, children }: SmsPurchasePendingProps) {
  const status = useSmsPurchaseStatus(resourceId);
  const [isSlow, setIsSlow] = useState(false);

  const hasOutcome = status.kind !== "pending";
  // A ref outlives reruns of the effect and causes no render, so the parent can't navigate or show
  // a toast twice for one purchase.
  const isReported = useRef(false);
  const report = useEffectEvent(() => onOutcome(status));
  useEffect(() => {
    if (!hasOutcome || isReported.current) return;
    isReported.current = true;
    report();
  }, [hasOutcome]);

  const followOn = useEffectEvent((id: string) => {
    // `timed-out` ends the waiting but not the purchase, so it is followed on as well. A completed
    // or rejected purchase has nothing left to poll.
    if (status.kind === "pending" || status.kind === "timed-out") void watchSmsPurchaseInBackground(id);
  });
  // Depends on the id alone. With `status` as a dependency, each change would restart the timer
  // and run the cleanup, which starts the background watcher too early.
  useEffect(() => {
    const timer = setTimeout(() => setIsSlow(true), USUAL_DURATION);
    return () => {
      clearTimeout(timer);
      followOn(resourceId);
    };
  }, [resourceId]);

  return (
    <>
      {!isSlow && children}
      <div role="status" aria-live="polite" className={isSlow ? styles.centered : undefined}>
        {isSlow && (
          <>
            <Loader size="lg" aria-hidden />
            <StepIntro title="Your purchase is still processing">
              This is taking longer than usual. You can leave and check the status in SMS settings.
            </StepIntro>
            <RouteButton size="sm" to={BACK_TO_SMS_SETTINGS.to}>
              {BACK_TO_SMS_SETTINGS.label}
            </RouteButton>
          </>
        )}
      </div>
    </>
  );
}
