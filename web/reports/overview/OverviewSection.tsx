/*
 * Draws one section of the overview: a drag handle, a title that folds it, and its content below.
 * While it is dragged only the header shows, whatever the fold state is, and the copy under the
 * pointer has no content at all. The fold state belongs to the parent, which is told the id on a
 * click.
 */
import { type ReactNode, useId } from "react";
import { classNames } from "@/design-system/class-names";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { ChevronRight } from "@/icons/lib/ChevronRight";
import styles from "./Overview.module.css";
import type { OverviewSectionId } from "./overview-sections";

interface OverviewSectionProps {
  id: OverviewSectionId;
  title: string;
  isCollapsed: boolean;
  onToggleCollapse: (id: OverviewSectionId) => void;
  /** The drag handle. */
  leftNode?: ReactNode;
  isDragging?: boolean;
  /** This is the copy that follows the pointer. */
  isOverlay?: boolean;
  children: ReactNode;
}

export function OverviewSection(props: OverviewSectionProps) {
  const { id, title, isCollapsed, onToggleCollapse, leftNode, isDragging, isOverlay, children } = props;
  // The dragged section and its overlay copy get different ids, so each button's aria-controls
  // points at its own content.
  const contentId = useId();
  const isMoving = isDragging || isOverlay;
  // Moving hides the content without touching isCollapsed, so an open section opens again when
  // dropped. Outside the overlay the children stay mounted while hidden, and so keep their state.
  const isOpen = !isCollapsed && !isMoving;
  return (
    <section aria-label={title} inert={isOverlay} className={classNames(!isOverlay && styles.section)}>
      <div className={styles.section__header}>
        {leftNode && (
          <div className={classNames(styles.handle, isMoving && styles["handle--dragging"])}>{leftNode}</div>
        )}
        <Heading as="h2" size="xs">
          <button
            type="button"
            aria-controls={contentId}
            aria-expanded={isOpen}
            className={styles.toggle}
            onClick={() => onToggleCollapse(id)}
          >
            {title}
            <Icon source={ChevronRight} size="small" className={styles.toggle__chevron} />
          </button>
        </Heading>
      </div>
      <div id={contentId} hidden={!isOpen} className={styles.section__content}>
        {!isOverlay && children}
      </div>
    </section>
  );
}
