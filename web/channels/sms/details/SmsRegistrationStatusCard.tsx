/*
 * Draws a registration card whose content has already been decided. The variant picks the icon and
 * its class, and the status lines, footer and button appear only when the state carries them. The
 * component keeps nothing itself: a click passes the button's action to the caller, which has to
 * carry it out.
 */
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Pill, type PillKind } from "@/design-system/pill/Pill";
import { Text } from "@/design-system/text/Text";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { Time } from "@/icons/lib/Time";
import { Warning } from "@/icons/lib/Warning";
import type { SmsStatusAction } from "../numbers/sms-number-status";
import styles from "./PhoneNumberDetails.module.css";
import type { RegistrationPartStatus, SmsRegistrationCard } from "./sms-registration-state";

const ICONS = { info: Time, warning: Warning, error: AlertCircle };

/**
 * The status is both the key here and the text on the pill. Typing the table as a Record makes a
 * new RegistrationPartStatus without a kind a compile error. "Submitted" isn't one of those
 * statuses, so no card state can hold it, but RegistrationStatusLine accepts it.
 */
const PILL_KINDS: Record<RegistrationPartStatus | "Submitted", PillKind> = {
  "Not started": "default",
  Created: "success",
  Submitted: "success",
  "In review": "on-hold",
  "Changes needed": "warning",
  Rejected: "error",
};

export function RegistrationStatusLine({ label, status }: { label: string; status: keyof typeof PILL_KINDS }) {
  return (
    <div className={styles.card__line}>
      <Text>{label}</Text>
      <Pill size="sm" kind={PILL_KINDS[status]} value={status} />
    </div>
  );
}

interface SmsRegistrationStatusCardProps {
  state: SmsRegistrationCard;
  onAction: (action: SmsStatusAction) => void;
}

export function SmsRegistrationStatusCard({ state, onAction }: SmsRegistrationStatusCardProps) {
  // An in-review card, for example, has status lines and a footer but no button, while a
  // support-required one has a button but neither lines nor footer.
  const { variant, title, description, resourceStatuses, footer, cta } = state;
  // The icon's class name is put together from the variant, "warning" giving card__icon--warning,
  // so a new variant needs a class in the stylesheet as well as an entry in ICONS.
  return (
    <section aria-label="Registration status" className={styles.card}>
      <div className={styles.card__heading}>
        <span className={classNames(styles.card__icon, styles[`card__icon--${variant}`])}>
          <Icon source={ICONS[variant]} size="medium" />
        </span>
        <div>
          <Text as="h2" size="lg" bold className={styles.card__title}>
            {title}
          </Text>
          <Text as="div" className={styles.muted}>
            {description}
          </Text>
        </div>
      </div>
      {resourceStatuses && (
        <>
          <RegistrationStatusLine label="Business profile" status={resourceStatuses.businessProfile} />
          <RegistrationStatusLine label="Messaging program" status={resourceStatuses.messagingProgram} />
        </>
      )}
      {footer && (
        <Text size="sm" className={styles.muted}>
          {footer}
        </Text>
      )}
      {cta && (
        <Button kind="primary" fullWidth onClick={() => onAction(cta.action)}>
          {cta.label}
        </Button>
      )}
    </section>
  );
}
