import { type RefObject, useEffect, useState } from "react";

/** With `tabindex="0"` also the sortable header of a column, or an editable value. */
const CONTROLS = "a, button, [role=option], [role=tab], [role^=menuitem], [tabindex='0']";

interface KeyboardReader {
  /** The control that the text belongs to has the keyboard's focus, or else the text itself. */
  isReading: boolean;
  /** The text belongs to no control, so it has to take the focus itself. */
  isStop: boolean;
}

/** Tells when somebody who uses the keyboard wants to read a text that is cut off. */
export function useKeyboardReader(ref: RefObject<HTMLElement | null>, isCutOff: boolean): KeyboardReader {
  const [isReading, setIsReading] = useState(false);
  const [isStop, setIsStop] = useState(false);
  useEffect(() => {
    const text = ref.current;
    if (!isCutOff || !text) return;
    const control = text.querySelector<HTMLElement>(CONTROLS) ?? text.parentElement?.closest<HTMLElement>(CONTROLS);
    const target = control ?? text;
    const read = () => setIsReading(target.matches(":focus-visible"));
    setIsStop(!control);
    read();
    target.addEventListener("focus", read);
    target.addEventListener("blur", read);
    return () => {
      target.removeEventListener("focus", read);
      target.removeEventListener("blur", read);
      setIsReading(false);
      setIsStop(false);
    };
  }, [ref, isCutOff]);
  return { isReading, isStop };
}
