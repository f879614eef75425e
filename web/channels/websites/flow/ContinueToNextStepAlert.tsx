import { useEffect, useRef, useState } from "react";
import { Alert } from "@/design-system/alert/Alert";

const SHOW_DELAY = 10_000;
const SCROLL_DELAY = 1000;

interface ContinueToNextStepAlertProps {
  message: string;
  /** The user has done what the step asks for. */
  actionTrigger: boolean;
  onContinueClick: () => void;
}

/** Reminds a user who has acted elsewhere that the installation goes on here. Once shown, it stays. */
export function ContinueToNextStepAlert({ message, actionTrigger, onContinueClick }: ContinueToNextStepAlertProps) {
  const [isShown, setIsShown] = useState(false);
  const box = useRef<HTMLDivElement>(null);

  useEffect(() => {
    if (!actionTrigger) return;
    const timer = setTimeout(() => setIsShown(true), SHOW_DELAY);
    return () => clearTimeout(timer);
  }, [actionTrigger]);

  useEffect(() => {
    if (!isShown) return;
    const timer = setTimeout(() => box.current?.scrollIntoView({ behavior: "smooth", block: "start" }), SCROLL_DELAY);
    return () => clearTimeout(timer);
  }, [isShown]);

  if (!isShown) return null;
  return (
    <div ref={box}>
      <Alert kind="info" primaryButton={{ children: "Continue", onClick: () => onContinueClick() }}>
        {message}
      </Alert>
    </div>
  );
}
