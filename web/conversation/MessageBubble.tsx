/*
 * Renders one message as a focusable article with its content, an optional tooltip and a toolbar
 * of actions. Alignment, the author's name and whether actions are allowed come from the
 * surrounding group, while the scroller decides how the article is reached by keyboard. The
 * actions are mounted once the pointer or the focus first gets there and stay mounted from then
 * on.
 */
import { type ReactNode, useId, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import styles from "./MessageBubble.module.css";
import { useBubbleGroup } from "./MessageBubbleGroup";
import { useIsInMessageScroller } from "./MessageScroller";

/**
 * Only passed on as `data-kind`, for the styles to tell the kinds apart.
 */
export type MessageBubbleKind = "user" | "agent" | "bot" | "internal" | "isEdit";

export interface MessageBubbleProps {
  children: ReactNode;
  className?: string;
  kind?: MessageBubbleKind;
  /**
   * Also decides whether the article can take the focus: without actions it gets no tab index, and
   * so `MessageScroller` passes over it with the arrow keys.
   */
  actions?: ReactNode;
  /** By default the actions show on hover or focus. */
  showActions?: boolean;
  /** Pass `false` for a tooltip that may come later, so that its arrival doesn't remount the content. */
  tooltipContent?: ReactNode;
  tooltipDelay?: number;
  tooltipVisible?: boolean;
  /**
   * Only sets `data-hover` for the styles; the actions are mounted on hover all the same.
   */
  disableHover?: boolean;
  fullWidth?: boolean;
  /** Sits under the bubble. */
  emoji?: ReactNode;
  footer?: ReactNode;
}

export function MessageBubble({
  children,
  className,
  kind = "user",
  actions,
  showActions,
  tooltipContent,
  tooltipDelay,
  tooltipVisible,
  disableHover = false,
  fullWidth = false,
  emoji,
  footer,
}: MessageBubbleProps) {
  const { align, hideActions, name } = useBubbleGroup();
  // Links the article to its content, so that a screen reader reads the message as the description
  // after the author's name.
  const contentId = useId();
  // Inside a scroller the arrow keys lead to the messages, which must then not be tab stops;
  // elsewhere each bubble with actions is one.
  const tabIndex = useIsInMessageScroller() ? -1 : 0;
  // Mount the actions lazily: a feed has hundreds of bubbles, and few are ever hovered.
  const [hasBeenNear, setHasBeenNear] = useState(showActions === true);
  // React's focus event bubbles, so a control inside the content counts as well. Focusing the
  // article by keyboard mounts the actions, which lets the next Tab reach them.
  const approach = () => setHasBeenNear(true);
  // Built once for both branches below. Going from undefined to a tooltip puts a `Tooltip` around
  // it, which makes React mount the content anew.
  const core = (
    <div
      id={contentId}
      className={classNames(styles.core, className)}
      data-kind={kind}
      data-hover={!disableHover}
      data-testid="bubble-core"
    >
      <Text as="div" className={styles.text} textWrap="wrap">
        {children}
      </Text>
      {footer && (
        <Text as="div" size="xs" className={styles.footer}>
          {footer}
        </Text>
      )}
    </div>
  );
  return (
    <div className={styles.bubble} data-align={align} data-full-width={fullWidth}>
      <article
        // Screen readers say nothing else of an article that gets the focus.
        aria-label={name}
        aria-describedby={contentId}
        className={styles.row}
        tabIndex={actions && !hideActions ? tabIndex : undefined}
        onPointerOver={approach}
        onFocus={approach}
      >
        {tooltipContent !== undefined ? (
          <Tooltip
            kind="invert"
            placement="top"
            floatingStrategy="absolute"
            hideWhenReferenceHidden
            hoverOnDelay={tooltipDelay}
            isVisible={tooltipVisible}
            triggerRenderer={core}
            triggerClassName={styles.trigger}
          >
            {tooltipContent}
          </Tooltip>
        ) : (
          core
        )}
        {actions && !hideActions && hasBeenNear && (
          <div
            className={styles.actions}
            role="toolbar"
            aria-label="Message actions"
            aria-live="off"
            data-shown={showActions}
            data-testid="message-bubble-actions"
          >
            {actions}
          </div>
        )}
      </article>
      {emoji && <span className={styles.emoji}>{emoji}</span>}
    </div>
  );
}
