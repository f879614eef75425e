/*
 * Draws one item of the menu as a button with a tinted icon, its name, an optional application
 * name and an optional description behind an info icon. The row holds no state: its parent says
 * whether it is active and hears of hovering and clicks. Browsing and searching share it.
 */
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { cssVar } from "@/foundation/react/css-var";
import type { IconComponent } from "@/icons/icon-component";
import { Info } from "@/icons/lib/Info";
import type { WorkflowApp } from "@/services/workflows/workflows-api.types";
import { getWorkflowAppLook } from "../../apps/workflow-app-looks";
import type { CommandMenuItem } from "./command-items";
import styles from "./command-menu.module.css";

/** An item's icon in the colours of its application. */
export function IconTile({ icon, provider }: { icon: IconComponent; provider: string }) {
  // The provider arrives as a plain string, so the cast proves nothing. Without a look the style
  // is left undefined and the tile gets no background from here.
  const look = getWorkflowAppLook(provider as WorkflowApp);
  return (
    <span className={styles.tile} style={look && { background: cssVar(look.background) }}>
      <Icon source={icon} size="small" />
    </span>
  );
}

interface ItemRowProps {
  item: CommandMenuItem;
  /** Shown below the item's name. */
  appName?: string;
  /**
   * The parent compares keys or items to set this, so that pointer and keyboard move one shared
   * highlight.
   */
  isActive: boolean;
  /**
   * Called on a mouse move, and not while the row is active already, so moving within a row causes
   * no further updates.
   */
  onHover: () => void;
  onSelect: () => void;
}

/** The keyboard moves through the rows while the focus stays in the text. */
export function ItemRow({ item, appName, isActive, onHover, onSelect }: ItemRowProps) {
  const { displayName, description, icon, provider } = item;
  // A negative tabIndex keeps the row out of the tab order. The description is given to assistive
  // technology on the button itself, while the tooltip shows it to the eye. The tooltip's trigger
  // is a span because a button can't contain another button.
  return (
    <button
      type="button"
      role="menuitem"
      tabIndex={-1}
      aria-description={description}
      data-active={isActive}
      className={styles.row}
      onMouseMove={isActive ? undefined : onHover}
      onClick={onSelect}
    >
      <IconTile icon={icon} provider={provider} />
      <span className={styles.row__text}>
        <Text as="span" size="sm" semiBold>
          {displayName}
        </Text>
        {appName && (
          <Text as="span" size="xs" customColor={cssVar(DesignToken.ContentBasicSecondary)}>
            {appName}
          </Text>
        )}
      </span>
      {description && (
        <Tooltip
          kind="invert"
          placement="right"
          portal
          triggerAs="span"
          triggerClassName={styles.row__info}
          triggerRenderer={<Icon source={Info} size="small" color={DesignToken.ContentBasicSecondary} />}
        >
          {description}
        </Tooltip>
      )}
    </button>
  );
}
