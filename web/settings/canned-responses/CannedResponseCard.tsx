/*
 * Draws one canned response as a card with its shortcuts, text, origin, badges and a toolbar of
 * actions. The card holds no state: the parent passes the content in, hears through onAction which
 * button was pressed, and marks the card active while one of its dialogs is open. CardBadge is the
 * matching piece for the badges slot.
 */
import type { ComponentPropsWithRef, ReactNode } from "react";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import type { IconComponent } from "@/icons/icon-component";
import { CannedResponse } from "@/icons/lib/CannedResponse";
import { ContentCopy } from "@/icons/lib/ContentCopy";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import styles from "./CannedResponses.module.css";

/**
 * `as const` keeps the types as literals, and onAction derives its parameter from them. A new
 * entry therefore adds a button and widens what callers must handle.
 */
const ACTIONS = [
  { type: "edit", label: "Edit", icon: Edit },
  { type: "copy", label: "Copy", icon: ContentCopy },
  { type: "delete", label: "Delete", icon: Delete },
] as const;

export const formatDay = (time: string): string => formatDate(time, DateFormat.DateOnlyMedium);

interface CannedResponseCardProps {
  id: string | number;
  /**
   * The first one names the card, so their order matters. They also serve as React keys and have
   * to be unique within a response.
   */
  shortcuts: string[];
  /** One of its dialogs is open. */
  isActive: boolean;
  onAction: (type: (typeof ACTIONS)[number]["type"]) => void;
  /** Who wrote it, and when. */
  origin: ReactNode;
  badges: ReactNode;
  children: ReactNode;
}

export function CannedResponseCard({
  id,
  shortcuts,
  isActive,
  onAction,
  origin,
  badges,
  children,
}: CannedResponseCardProps) {
  // A response with id 7 and no shortcuts is called "canned response 7". The name labels both the
  // article and its toolbar, which tells apart the equal Edit, Copy and Delete buttons of
  // different cards.
  const name = shortcuts[0] ?? `canned response ${id}`;
  return (
    <article
      aria-label={name}
      data-highlighted={isActive}
      className={classNames(styles.card, isActive && styles["card--active"])}
    >
      <div className={classNames(styles.row, styles.shortcuts)}>
        {shortcuts.map((shortcut) => (
          <Tag key={shortcut} size="sm" leftNode={<Icon source={CannedResponse} size="xsmall" />} value={shortcut} />
        ))}
      </div>
      <Text as="div" className={styles.body}>
        {children}
      </Text>
      <Text as="div" size="sm" className={styles.footer}>
        <div className={styles.row}>{origin}</div>
        {badges}
      </Text>
      <div role="toolbar" aria-label={`Actions for ${name}`} className={styles.actions}>
        {ACTIONS.map(({ type, label, icon }) => (
          <Button
            key={type}
            kind="plain"
            size="sm"
            icon={icon}
            aria-label={label}
            tooltipContent={label}
            onClick={() => onAction(type)}
          />
        ))}
      </div>
    </article>
  );
}

/**
 * Accepts whatever a span does, so a caller can pass a title or event handlers along with the
 * icon.
 */
interface CardBadgeProps extends ComponentPropsWithRef<"span"> {
  icon: IconComponent;
}

/**
 * The class name comes after the spread, so one passed by a caller is replaced and not merged.
 */
export function CardBadge({ icon, children, ...others }: CardBadgeProps) {
  return (
    <span {...others} className={styles.badge}>
      <Icon source={icon} size="small" />
      {children}
    </span>
  );
}
