import { useEffectEvent, useLayoutEffect } from "react";
import { waitForField } from "./waiting-field";

interface WaitingFieldProps {
  onEscape?: () => void;
  /** Called when somebody goes on elsewhere instead. */
  onLeave?: () => void;
  /** Selects what the field will be in, if that isn't a dialog or menu. */
  within?: string;
}

/**
 * Belongs in the place of a dialog or panel that is still loading. What is typed meanwhile lands in the text field that
 * gets the focus, and no key acts on the page behind.
 */
export function WaitingField({ onEscape, onLeave, within }: WaitingFieldProps) {
  const handleEscape = useEffectEvent(() => onEscape?.());
  const handleLeave = useEffectEvent(() => onLeave?.());
  useLayoutEffect(
    () => waitForField({ within, onEscape: () => handleEscape(), onLeave: () => handleLeave() }),
    [within],
  );
  return null;
}
