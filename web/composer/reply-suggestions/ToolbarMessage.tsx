/*
 * Renders the cards for a reply suggestion that is ready, loading or failed, and a notice about
 * the knowledge behind it. The cards hold no suggestion themselves: content and callbacks come in
 * as props, and what the user does goes out through `onUse`, `onAction` and `onClose`. `asButton`
 * makes the ready card, and an error card with an action, clickable as a whole. `CloseButton` sits
 * inside that area, so the handlers of `asButton` must tell its events from the card's own.
 */
import type { KeyboardEvent, MouseEvent, ReactNode } from "react";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { LinkButton } from "@/design-system/link/LinkButton";
import { useScrollFade } from "@/design-system/measurement/use-scroll-fade";
import { TextShimmer } from "@/design-system/text-shimmer/TextShimmer";
import { Close } from "@/icons/lib/Close";
import { ReplySuggestionIcon } from "@/icons/lib/ReplySuggestionIcon";
import styles from "./ToolbarMessage.module.css";

/** Makes a whole card act as a button. Keys and clicks on the controls inside it stay those controls' own. */
function asButton(label: string, action: () => void) {
  return {
    role: "button",
    tabIndex: 0,
    "aria-label": label,
    // React bubbles events along the component tree, so a click in a portal, such as a popover
    // opened from the card, arrives here too. The `contains` test drops it. `closest` then looks
    // upwards from the exact target, so a click on the icon within a button still counts as the
    // button's.
    onClick({ target, currentTarget }: MouseEvent) {
      const isOwn = target instanceof Element && currentTarget.contains(target);
      if (isOwn && !target.closest("a, button, [data-inert]")) action();
    },
    onKeyDown(event: KeyboardEvent) {
      // Enter on the focused close button bubbles up with the button as its target. Without the
      // comparison it would both close the suggestion and use it.
      if (event.target !== event.currentTarget || (event.key !== "Enter" && event.key !== " ")) return;
      // Space would otherwise scroll the page.
      event.preventDefault();
      action();
    },
  };
}

function CloseButton({ onClose }: { onClose: () => void }) {
  return (
    <Button
      kind="plain"
      size="sm"
      icon={Close}
      aria-label="Close suggestion"
      className={styles.close}
      onClick={onClose}
    />
  );
}

interface ToolbarMessageProps {
  onUse: () => void;
  onClose: () => void;
  onMouseEnter?: () => void;
  shortcutKeys?: readonly string[];
  /**
   * Shown in the `data-inert` part of the footer, where a click doesn't use the response, even
   * beside a link.
   */
  knowledgeStatus?: ReactNode;
  hasCompactUseLabel?: boolean;
  /** Of the text, in pixels. */
  maxHeight?: number;
  children: ReactNode;
}

export function ToolbarMessage(props: ToolbarMessageProps) {
  // The keys also serve as React keys of the `kbd` elements, so a shortcut must not name the same
  // key twice.
  const { onUse, onClose, onMouseEnter, shortcutKeys = [], knowledgeStatus, hasCompactUseLabel, maxHeight } = props;
  const { ref, isBottomFade, onScroll } = useScrollFade();
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: `asButton` gives the role.
    <div className={styles.card} onMouseEnter={onMouseEnter} {...asButton("Use response", onUse)}>
      <CloseButton onClose={onClose} />
      <div ref={ref} className={styles.text} style={{ maxHeight }} aria-live="polite" onScroll={onScroll}>
        {props.children}
      </div>
      <div className={styles.footer} data-shadow={isBottomFade}>
        <span className={styles.action}>
          <Icon source={ReplySuggestionIcon} size="small" />
          <span>
            Add<span className={classNames(hasCompactUseLabel && styles.optional)}> to message</span>
          </span>
          {shortcutKeys.map((key) => (
            <kbd key={key} className={styles.key}>
              {key}
            </kbd>
          ))}
        </span>
        <div className={styles.status} data-inert>
          {knowledgeStatus}
        </div>
      </div>
    </div>
  );
}

export function KnowledgeNotice({ text, onAddWebsite }: { text: string; onAddWebsite?: () => void }) {
  return (
    <div className={styles.knowledge}>
      <span className={styles.knowledge__text}>{text}</span>
      {onAddWebsite && <LinkButton onClick={onAddWebsite}>Add website</LinkButton>}
    </div>
  );
}

export function ToolbarLoadingMessage({ onClose }: { onClose: () => void }) {
  return (
    <div className={classNames(styles.card, styles.notice)} role="status">
      <Icon source={ReplySuggestionIcon} size="small" />
      <TextShimmer>Copilot is writing a reply…</TextShimmer>
      <CloseButton onClose={onClose} />
    </div>
  );
}

interface ToolbarErrorMessageProps {
  isRetryable: boolean;
  /** Retries, or else adds a website. Without it the card only explains. */
  onAction?: () => void;
  onClose: () => void;
}

/**
 * Without `onAction` the spread adds nothing, so the card gets no role, tab stop or handlers. With
 * it, `label` is both the accessible name and the visible text, which keeps the two the same.
 */
export function ToolbarErrorMessage({ isRetryable, onAction, onClose }: ToolbarErrorMessageProps) {
  const label = isRetryable ? "Retry" : "Add website";
  return (
    <div className={classNames(styles.card, styles.notice)} {...(onAction && asButton(label, onAction))}>
      <span role="alert">
        {isRetryable ? "Copilot couldn't generate an answer." : "Copilot couldn't find answer in your sources."}
      </span>
      {onAction && <span className={styles.action}>{label}</span>}
      <CloseButton onClose={onClose} />
    </div>
  );
}
