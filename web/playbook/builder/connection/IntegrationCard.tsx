/*
 * Lays out the logo of a provider, an optional status badge, a title row and whatever content and
 * actions the caller passes. The look of the app supplies icon, label and background, each with a
 * neutral fallback, so the card also works for an unknown or missing provider. It holds no state
 * and decides nothing about the connection.
 */
import type { CSSProperties, ReactNode } from "react";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { cssVar } from "@/foundation/react/css-var";
import type { IconComponent } from "@/icons/icon-component";
import { Apps } from "@/icons/lib/Apps";
import { CheckCircleFilled } from "@/icons/lib/CheckCircleFilled";
import { ReportFilled } from "@/icons/lib/ReportFilled";
import type { WorkflowApp } from "@/services/workflows/workflows-api.types";
import { getWorkflowAppLook } from "../../apps/workflow-app-looks";
import styles from "./connection.module.css";

/**
 * The suffix completes the accessible name of the badge: an app labelled "Mail" with the error
 * badge is read as "Mail not connected". The satisfies clause checks the entries yet keeps their
 * keys, from which the badge prop takes its type.
 */
const BADGES = {
  connected: { icon: CheckCircleFilled, color: DesignToken.ContentBasicPositive, suffix: "connected" },
  error: { icon: ReportFilled, color: DesignToken.ContentBasicNegative, suffix: "not connected" },
} satisfies Record<string, { icon: IconComponent; color: DesignToken; suffix: string }>;

interface IntegrationCardProps {
  provider: WorkflowApp | undefined;
  /**
   * Left out, the logo stands without a mark, as it does while the outcome is still open.
   */
  badge?: keyof typeof BADGES;
  title: string;
  description?: ReactNode;
  /** At the end of the title's row. */
  trailing?: ReactNode;
  /**
   * The row for the actions is rendered only if there are some, so a caller may pass undefined to
   * leave it out.
   */
  actions?: ReactNode;
  /** One line, for a card that needs no answer any more. */
  compact?: boolean;
  children?: ReactNode;
}

/** The frame of a card about one provider. */
export function IntegrationCard({
  provider,
  badge,
  title,
  description,
  trailing,
  actions,
  compact = false,
  children,
}: IntegrationCardProps) {
  const look = provider && getWorkflowAppLook(provider);
  // Used for the accessible names alone; the visible title comes from the caller.
  const label = look?.label ?? provider ?? "Integration";
  // Handed to the stylesheet as a custom property, so that the stylesheet decides where the colour
  // goes.
  const background = cssVar(look?.background ?? DesignToken.SurfaceTertiaryDefault);
  const mark = badge && BADGES[badge];
  return (
    <div className={classNames(styles.card, compact && styles["card--compact"])}>
      <div
        className={styles.provider}
        style={{ "--integration-card-provider-background": background } as CSSProperties}
      >
        <Icon source={look?.icon ?? Apps} size="large" aria-label={`${label} logo`} />
        {mark && (
          <Icon
            source={mark.icon}
            size="small"
            color={mark.color}
            aria-label={`${label} ${mark.suffix}`}
            className={styles.provider__badge}
          />
        )}
      </div>
      <div className={styles.card__content}>
        <div className={styles.card__heading}>
          <div>
            <Text as="div" semiBold>
              {title}
            </Text>
            {description && (
              <Text as="div" size="sm" customColor={cssVar(DesignToken.ContentBasicSecondary)}>
                {description}
              </Text>
            )}
          </div>
          {trailing}
        </div>
        {children}
        {actions && <div className={styles.card__actions}>{actions}</div>}
      </div>
    </div>
  );
}
