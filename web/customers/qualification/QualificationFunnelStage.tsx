/*
 * Renders one list item of the funnel: a header with icon, title and trailing text, and below it
 * an optional foldable region. The component keeps no open state. The toggle button calls
 * `onToggle`, and the parent answers with a new `isExpanded`.
 */
import { type ReactNode, useId } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import type { IconComponent } from "@/icons/icon-component";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ChevronUp } from "@/icons/lib/ChevronUp";
import styles from "./Qualification.module.css";

interface QualificationFunnelStageProps {
  icon: IconComponent;
  name: string;
  description: string;
  /**
   * Changes only the colour of the icon and doesn't affect whether the stage can be opened.
   */
  isActive?: boolean;
  metadata?: ReactNode;
  trailing?: ReactNode;
  /** Makes the stage expandable. */
  onToggle?: () => void;
  /**
   * Has no effect without `onToggle`, and neither do `children`: the region is rendered for
   * expandable stages only.
   */
  isExpanded?: boolean;
  children?: ReactNode;
}

export function QualificationFunnelStage({
  icon,
  name,
  description,
  isActive = false,
  metadata,
  trailing,
  onToggle,
  isExpanded = false,
  children,
}: QualificationFunnelStageProps) {
  // Links the button to its region through `aria-controls`, and has to be unique because several
  // stages share a page. A folded region is hidden but stays mounted, so the id keeps its target
  // and the children keep their state.
  const regionId = useId();
  return (
    <li className={styles.stage}>
      {/* biome-ignore lint/a11y/useSemanticElements: a fieldset is for parts of a form. */}
      <div role="group" aria-label={name}>
        <div className={styles.stage__header}>
          {onToggle && (
            <button
              type="button"
              className={styles.stage__toggle}
              aria-label={name}
              aria-expanded={isExpanded}
              aria-controls={regionId}
              onClick={onToggle}
            />
          )}
          <Icon
            source={icon}
            size="small"
            color={isActive ? DesignToken.ActionPositiveDefault : DesignToken.ContentBasicDisabled}
          />
          <div className={styles.stage__title}>
            <Text bold>{name}</Text>
            <Text size="sm" className={styles.secondary}>
              {description}
            </Text>
            {metadata}
          </div>
          <Text as="div" size="sm" className={styles.stage__trailing}>
            {trailing}
          </Text>
          {onToggle && <Icon source={isExpanded ? ChevronUp : ChevronDown} size="small" />}
        </div>
        {onToggle && (
          <div id={regionId} hidden={!isExpanded} className={styles.stage__content}>
            {children}
          </div>
        )}
      </div>
    </li>
  );
}
