/*
 * Draws the frame that the sales skills share: a header with name and state, and a collapsible
 * panel for the settings passed as children. It keeps no state, so opening is only requested
 * through onOpenChange and takes effect once the parent passes a new isOpen. The status decides
 * the rest: an active skill shows "On" and the footer, an inactive one the header action and an
 * alert above locked settings, and one in early access a tag.
 */
import { type ReactNode, useId } from "react";
import { Alert } from "@/design-system/alert/Alert";
import { Button } from "@/design-system/button/Button";
import type { ButtonKind } from "@/design-system/button/button.types";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Collapsible } from "@/design-system/motion/Collapsible";
import { StatusBadge } from "@/design-system/status-badge/StatusBadge";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import styles from "./SalesSkillCard.module.css";
import { type SalesSkillId, SalesSkillStatus, salesSkillTexts } from "./sales-skills";

export interface SalesSkillCardProps {
  skillId: SalesSkillId;
  status: SalesSkillStatus;
  isOpen: boolean;
  onOpenChange: (isOpen: boolean) => void;
  /**
   * Shown in the header, so edits stay noticeable while the card is closed.
   */
  hasUnsavedChanges?: boolean;
  /** Shown while the skill is off. */
  headerAction?: { label: string; onClick: () => void; kind?: ButtonKind; isLoading: boolean };
  /** Shown while the skill is on. */
  footer?: ReactNode;
  /** The settings, which can't be changed while the skill is off. */
  children: ReactNode;
}

/** A sales skill whose settings open below it. */
export function SalesSkillCard({
  skillId,
  status,
  isOpen,
  onOpenChange,
  hasUnsavedChanges = false,
  headerAction,
  footer,
  children,
}: SalesSkillCardProps) {
  const { name, description, inactiveAlert } = salesSkillTexts[skillId];
  // One generated prefix for the panel, name and description ids, so that several cards on a page
  // don't refer to each other's elements.
  const id = useId();
  const isActive = status === SalesSkillStatus.Active;
  // Not the opposite of isActive. In early access both are false: the settings stay usable, yet
  // neither the header action nor the footer appears.
  const isInactive = status === SalesSkillStatus.Inactive;
  // The toggle button has no content and takes its accessible name from the text beside it. The
  // tags lie outside that text, so the name stays the same when "Unsaved changes" appears. The
  // header action is described by the skill's name, because "Turn on" may occur in several cards.
  // While the skill is off, inert keeps focus and clicks out of the settings but leaves them
  // visible.
  return (
    <li className={classNames(styles.card, isOpen && styles["card--open"])}>
      <div className={styles.header}>
        <button
          type="button"
          aria-expanded={isOpen}
          aria-controls={`${id}-panel`}
          aria-labelledby={`${id}-name`}
          aria-describedby={`${id}-description`}
          className={styles.toggle}
          onClick={() => onOpenChange(!isOpen)}
        />
        <div className={styles.texts}>
          <div className={styles.title}>
            <Text bold id={`${id}-name`}>
              {name}
            </Text>
            {status === SalesSkillStatus.EarlyAccess && <Tag size="sm" kind="purple" value="Early access" />}
            {hasUnsavedChanges && <Tag size="sm" kind="warning" value="Unsaved changes" />}
          </div>
          <Text as="div" size="sm" id={`${id}-description`} className={styles.description}>
            {description}
          </Text>
        </div>
        {isActive && (
          <Text size="sm" className={styles.on}>
            <StatusBadge kind="accept" size="XS" aria-hidden />
            On
          </Text>
        )}
        {isInactive && headerAction && (
          <Button
            size="sm"
            kind={headerAction.kind ?? "secondary"}
            aria-describedby={`${id}-name`}
            loading={headerAction.isLoading}
            className={styles.action}
            onClick={headerAction.onClick}
          >
            {headerAction.label}
          </Button>
        )}
        <Icon source={ChevronDown} size="small" className={styles.chevron} />
      </div>
      <Collapsible id={`${id}-panel`} isOpen={isOpen}>
        <div className={styles.content}>
          {isInactive && <Alert variant="inline">{inactiveAlert}</Alert>}
          <div inert={isInactive} className={classNames(styles.settings, isInactive && styles["settings--off"])}>
            {children}
          </div>
          {isActive && footer && <div className={styles.footer}>{footer}</div>}
        </div>
      </Collapsible>
    </li>
  );
}
