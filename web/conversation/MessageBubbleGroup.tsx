/*
 * Puts the bubbles of one author under a common header, beside an avatar and above a footer. What
 * the bubbles need to know of their group, such as its side and the author's name, reaches them
 * through a context, so that callers needn't repeat it on each bubble.
 */
import { createContext, type ReactNode, useContext, useMemo } from "react";
import { classNames } from "@/design-system/class-names";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import styles from "./MessageBubbleGroup.module.css";

/**
 * What `MessageBubble` reads from its group.
 */
interface BubbleGroup {
  align: "left" | "right";
  /**
   * Removes the actions from the bubbles, and with them the bubbles' own place in the keyboard
   * order.
   */
  hideActions: boolean;
  /** The author's. */
  name?: string;
}

/**
 * Applies to a bubble outside any group: on the left, with its actions, and without an author's
 * name for screen readers.
 */
const BubbleGroupContext = createContext<BubbleGroup>({ align: "left", hideActions: false });

export const useBubbleGroup = () => useContext(BubbleGroupContext);

interface MessageBubbleGroupProps {
  children: ReactNode;
  className?: string;
  /**
   * Also labels each bubble's article. Without a name the whole header is left out, including
   * `time`.
   */
  name?: string;
  /** Puts the name into what opens the author's card. */
  renderName?: (name: string) => ReactNode;
  time?: ReactNode;
  footer?: ReactNode;
  align?: "left" | "right";
  avatarNode?: ReactNode;
  /**
   * Belongs to `time`, not to the bubbles, so it appears only if both a name and a time are given.
   */
  tooltipContent?: ReactNode;
  tooltipDelay?: number;
  hideActions?: boolean;
  /** Isn't announced, as its content is still changing. */
  isProvisional?: boolean;
}

/** The bubbles of one author. */
export function MessageBubbleGroup({
  children,
  className,
  name,
  renderName,
  time,
  footer,
  align = "left",
  avatarNode,
  tooltipContent,
  tooltipDelay,
  hideActions = false,
  isProvisional = false,
}: MessageBubbleGroupProps) {
  // A new object on each render would make every bubble of the group render again, even if none of
  // the three values had changed.
  const group = useMemo(() => ({ align, hideActions, name }), [align, hideActions, name]);
  return (
    <BubbleGroupContext value={group}>
      <div
        className={classNames(styles.group, className)}
        aria-live={isProvisional ? "off" : undefined}
        data-align={align}
        data-testid="message-bubble-group"
      >
        {avatarNode && <div className={styles.avatar}>{avatarNode}</div>}
        <div className={styles.content}>
          {name && (
            <div className={styles.header}>
              <Text size="xs" bold>
                {renderName ? renderName(name) : name}
              </Text>
              {time &&
                (tooltipContent ? (
                  <Tooltip
                    kind="invert"
                    placement="top"
                    floatingStrategy="absolute"
                    hideWhenReferenceHidden
                    hoverOnDelay={tooltipDelay}
                    triggerRenderer={time}
                  >
                    {tooltipContent}
                  </Tooltip>
                ) : (
                  time
                ))}
            </div>
          )}
          {children}
          {footer && (
            <Text as="div" size="xs" className={styles.footer}>
              {footer}
            </Text>
          )}
        </div>
      </div>
    </BubbleGroupContext>
  );
}
