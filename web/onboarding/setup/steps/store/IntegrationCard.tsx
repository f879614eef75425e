/*
 * Draws the card for a connected store or site: its icon, its name, an optional action beside the
 * name, an optional AI switch and a footer. It keeps no state; the switch shows the values passed
 * in and reports changes through onAiToggle. The Shopify and Webflow steps use it with an entry of
 * INTEGRATION_OPTIONS.
 */
import type { ReactNode } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { Switch } from "@/design-system/switch/Switch";
import { Text } from "@/design-system/text/Text";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import type { IconComponent } from "@/icons/icon-component";
import { ShopifyColored } from "@/icons/lib/ShopifyColored";
import { Webflow } from "@/icons/lib/Webflow";
import styles from "./IntegrationCard.module.css";

interface IntegrationOption {
  Icon: IconComponent;
}

/**
 * satisfies checks each entry and still keeps the exact keys, so a misspelt platform fails to
 * compile.
 */
export const INTEGRATION_OPTIONS = {
  shopify: { Icon: ShopifyColored },
  webflow: { Icon: Webflow },
} satisfies Record<string, IntegrationOption>;

/**
 * Used both as the visible text and as the switch's aria-label, so the two can't drift apart.
 */
const TOGGLE_LABEL = "Let AI Agent accept chats right away";

interface IntegrationCardProps {
  option: IntegrationOption;
  /** The store's or site's name, or else its address. */
  sourceUrl?: string;
  isAiEnabled?: boolean;
  /**
   * Puts the switch into its loading state while a change is under way.
   */
  isAiTogglePending?: boolean;
  /**
   * Leaving it out hides the whole switch row, whatever isAiEnabled says.
   */
  onAiToggle?: (isEnabled: boolean) => void;
  footer?: ReactNode;
  inlineAction?: ReactNode;
}

/** The store or site that the workspace came from. */
export function IntegrationCard({
  option,
  sourceUrl,
  isAiEnabled = false,
  isAiTogglePending = false,
  onAiToggle,
  footer,
  inlineAction,
}: IntegrationCardProps) {
  return (
    <div className={styles.card}>
      <div className={styles.header}>
        <Icon source={option.Icon} size="xlarge" />
        {sourceUrl && (
          <Text as="div" size="sm" className={styles.source}>
            <OverflowTooltipText text={sourceUrl} />
          </Text>
        )}
        {inlineAction && <div className={styles.action}>{inlineAction}</div>}
      </div>
      {onAiToggle && (
        <div className={styles.toggle}>
          <Text>{TOGGLE_LABEL}</Text>
          <Switch
            size="compact"
            ariaLabel={TOGGLE_LABEL}
            on={isAiEnabled}
            state={isAiTogglePending ? "loading" : "regular"}
            onChange={onAiToggle}
          />
        </div>
      )}
      {footer}
    </div>
  );
}
