/*
 * Reveals a text by showing a growing slice of it. An effect waits for the delay, then an interval
 * adds a character per tick and reports the end on the tick after the last one. Keying the inner
 * component by the text resets its state and refs.
 */
import { type CSSProperties, useEffect, useEffectEvent, useRef, useState } from "react";

interface TypingTextProps {
  text: string;
  typingAnimation?: boolean;
  /** Milliseconds before the first character. */
  typingDelay?: number;
  /** Milliseconds for each character. */
  typingSpeed?: number;
  onTypingEnd?: () => void;
  id?: string;
  className?: string;
  style?: CSSProperties;
}

/** Shows a text as if somebody were typing it. A new text starts over. */
export function TypingText(props: TypingTextProps) {
  return <TypedText key={props.text} {...props} />;
}

function TypedText({
  text,
  typingAnimation = true,
  typingDelay = 600,
  typingSpeed = 10,
  onTypingEnd,
  ...others
}: TypingTextProps) {
  const [typedLength, setTypedLength] = useState(0);
  // Outlives a rerun of the effect, so a changed speed goes on from the same character, after
  // another wait for the delay.
  const position = useRef(0);
  // Keeps a rerun from reporting the end twice.
  const hasEnded = useRef(false);
  // Calls the latest callback without being a dependency, so a new function at a render doesn't
  // restart the wait.
  const notifyEnd = useEffectEvent(() => onTypingEnd?.());

  useEffect(() => {
    if (!text || hasEnded.current) return;
    const end = () => {
      hasEnded.current = true;
      notifyEnd();
    };
    if (!typingAnimation) return end();
    let typing: ReturnType<typeof setInterval> | undefined;
    const type = () => {
      if (position.current < text.length) return setTypedLength(++position.current);
      clearInterval(typing);
      end();
    };
    const waiting = setTimeout(() => {
      typing = setInterval(type, typingSpeed);
    }, typingDelay);
    return () => {
      clearTimeout(waiting);
      clearInterval(typing);
    };
  }, [text, typingAnimation, typingDelay, typingSpeed]);

  return <div {...others}>{typingAnimation ? text.slice(0, typedLength) : text}</div>;
}
