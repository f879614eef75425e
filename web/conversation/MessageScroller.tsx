import { type ComponentProps, createContext, type FocusEvent, type KeyboardEvent, useContext, useState } from "react";
import { classNames } from "@/design-system/class-names";
import focusRing from "@/design-system/focus/focus-ring.module.css";
import { isClicked } from "@/design-system/focus/go-on-to-field";
import styles from "./MessageScroller.module.css";

const MessageScrollerContext = createContext(false);

/** Whether a `MessageScroller` leads the focus to the messages, which then aren't tab stops themselves. */
export const useIsInMessageScroller = () => useContext(MessageScrollerContext);

const STEPS: Partial<Record<string, 1 | -1>> = { ArrowUp: -1, ArrowDown: 1 };

const MESSAGE = 'article[tabindex="-1"]';

const getMessages = (scroller: HTMLElement) => [...scroller.querySelectorAll<HTMLElement>(MESSAGE)];

/** Shift+Tab leads to the last control of the messages, such as an image, from where the way goes on, too. */
function findMessage({ target }: KeyboardEvent): Element | null {
  const isReachedFrom = target instanceof Element && target.matches(`${MESSAGE}, button, a`);
  return isReachedFrom ? target.closest(MESSAGE) : null;
}

/** Where a conversation scrolls. Its messages are one tab stop, which the arrow keys move through. */
export function MessageScroller({ className, ...box }: ComponentProps<"div">) {
  const [hasFocusInside, setHasFocusInside] = useState(false);

  function handleFocus({ target, currentTarget }: FocusEvent<HTMLElement>): void {
    setHasFocusInside(true);
    if (target !== currentTarget || !target.matches(":focus-visible")) return;
    const { bottom } = target.getBoundingClientRect();
    const lowestInSight = getMessages(target).findLast((message) => message.getBoundingClientRect().top < bottom);
    lowestInSight?.focus();
  }

  function handleKeyDown(event: KeyboardEvent<HTMLElement>): void {
    const step = STEPS[event.key];
    // Whoever has clicked a message scrolls, and then writes on.
    if (!step || event.altKey || event.defaultPrevented || isClicked()) return;
    const messages = getMessages(event.currentTarget);
    const index = (messages as (Element | null)[]).indexOf(findMessage(event));
    const next = index === -1 ? undefined : messages[index + step];
    // Beyond the first message, the key scrolls to older ones.
    if (!next) return;
    event.preventDefault();
    next.focus();
  }

  return (
    <MessageScrollerContext value>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the callers give it a role. */}
      <div
        {...box}
        // Otherwise Shift+Tab would lead from a message back to itself.
        tabIndex={hasFocusInside ? -1 : 0}
        className={classNames(focusRing.inside, styles.scroller, className)}
        onFocus={handleFocus}
        onBlur={({ relatedTarget, currentTarget }) => setHasFocusInside(currentTarget.contains(relatedTarget))}
        onKeyDown={handleKeyDown}
      />
    </MessageScrollerContext>
  );
}
