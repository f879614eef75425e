/*
 * Renders the inside of one alert: an icon and a text, then up to two buttons. The kind of the
 * alert picks the icon and its colour from a fixed table, and both buttons go through one small
 * component that turns an action into button props. The result is a fragment, because the element
 * around it, with its id and role, belongs to the caller.
 */
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { Info } from "@/icons/lib/Info";
import { Warning } from "@/icons/lib/Warning";
import styles from "./GlobalAlerts.module.css";
import type { AlertAction, GlobalAlert } from "./global-alert";

/**
 * Warning and error share an icon, so only the colour tells them apart.
 */
const KINDS = {
  success: { source: CheckCircle, color: DesignToken.ContentBasicPositive },
  info: { source: Info, color: DesignToken.ContentBasicInfo },
  warning: { source: Warning, color: DesignToken.ContentBasicWarning },
  error: { source: Warning, color: DesignToken.ContentBasicNegative },
} as const;

function ActionButton({ action, kind }: { action: AlertAction; kind: "secondary" | "text" }) {
  // The rest is spread onto the button, so `page` has to come out first: it says where the action
  // leads and is no button prop.
  const { label, page: _, ...props } = action;
  return (
    <Button size="sm" kind={kind} {...props}>
      {label}
    </Button>
  );
}

/** One alert's icon, text and actions. */
export function GlobalAlertContent(alert: GlobalAlert) {
  const { kind, content, isPlain = false, hideIcon = false, primaryCta, secondaryCta } = alert;
  return (
    <>
      <div className={styles.alert__part}>
        {!hideIcon && <Icon {...KINDS[kind]} size="small" />}
        <Text as="span" size="sm" bold={!isPlain}>
          {content}
        </Text>
      </div>
      {(primaryCta || secondaryCta) && (
        <div className={styles.alert__part}>
          {primaryCta && <ActionButton action={primaryCta} kind="secondary" />}
          {secondaryCta && <ActionButton action={secondaryCta} kind="text" />}
        </div>
      )}
    </>
  );
}
