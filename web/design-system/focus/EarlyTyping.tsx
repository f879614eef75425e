import { useEffectEvent, useLayoutEffect } from "react";
import { holdKeys } from "./hold-keys";
import { LAYERS } from "./layers";

interface EarlyTypingProps {
  onEscape?: () => void;
  /** Selects what the field will be in, if that isn't a dialog or menu. */
  within?: string;
}

/**
 * Belongs in the place of a dialog or panel that is still loading. What is typed meanwhile lands in the text field that
 * gets the focus, and no key acts on the page behind.
 */
export function EarlyTyping({ onEscape, within = LAYERS }: EarlyTypingProps) {
  const handleEscape = useEffectEvent(() => onEscape?.());
  useLayoutEffect(() => holdKeys(within, () => handleEscape()), [within]);
  return null;
}
