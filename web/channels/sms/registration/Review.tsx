/*
 * Holds the shared parts of the last registration steps: titled lists of the answers, the footer
 * with the submit buttons, and the result screen. The components take what they show as props and
 * store no answers. SubmissionFooter and RegistrationSuccess each keep a ref to their outer
 * element, one to scroll to a failure and the other to move the focus.
 */
import { Fragment, type ReactNode, useEffect, useId, useRef } from "react";
import { Alert } from "@/design-system/alert/Alert";
import { RouteButton } from "@/design-system/button/RouteButton";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import smsStyles from "../Sms.module.css";
import { BACK_TO_SMS_SETTINGS } from "../SmsSubPage";
import styles from "./Registration.module.css";
import type { SubmissionStatus } from "./use-registration-submission";

interface ReviewSectionProps {
  title: string;
  /** Values by label. Empty ones are left out. */
  facts: Record<string, string | undefined | false>;
  action?: ReactNode;
  children?: ReactNode;
}

/**
 * Facts appear in the order in which the caller wrote them. Undefined, false and empty values drop
 * the label along with the value, so callers can write `condition && text` without a separate
 * check.
 */
export function ReviewSection({ title, facts, action, children }: ReviewSectionProps) {
  // Links the section to its heading for assistive technology, and stays unique when several
  // sections are on the page.
  const id = useId();
  return (
    <section aria-labelledby={id} className={styles.section}>
      <div className={styles.section__header}>
        <Text as="h3" id={id} size="sm" bold className={styles.muted}>
          {title}
        </Text>
        {action}
      </div>
      <Text as="dl" className={styles.facts}>
        {Object.entries(facts).map(
          ([label, value]) =>
            value && (
              <Fragment key={label}>
                <dt>{label}</dt>
                <dd>{value}</dd>
              </Fragment>
            ),
        )}
      </Text>
      {children}
    </section>
  );
}

interface SubmissionFooterProps {
  subject: "business profile" | "messaging program";
  status: SubmissionStatus;
  /** The service's explanation. */
  reason?: string;
  /** The buttons. */
  children: ReactNode;
}

/** The buttons that submit, below an alert once that has failed. Both scroll into view then. */
export function SubmissionFooter({ subject, status, reason, children }: SubmissionFooterProps) {
  const ref = useRef<HTMLDivElement>(null);
  const hasFailed = status === "create-failed" || status === "register-failed";
  // Runs after the alert is in the DOM, so the scroll takes its height into account. It depends on
  // `hasFailed` and not on `status`: a retry that goes from failed to submitting and fails again
  // scrolls again, while a change from one failure straight to the other does not.
  useEffect(() => {
    if (hasFailed) ref.current?.scrollIntoView({ block: "nearest" });
  }, [hasFailed]);
  // Only shown while `hasFailed` is true, so the second text stands for "register-failed" and not
  // for the other statuses.
  const title =
    status === "create-failed" ? `We couldn’t create the ${subject}` : `The ${subject} is saved, but not yet submitted`;
  return (
    <div ref={ref} className={smsStyles.stack}>
      {hasFailed && (
        <Alert kind="error" title={title}>
          {reason && <div>{reason}</div>}
          Your answers are still here. Submit again to retry.
        </Alert>
      )}
      <div className={smsStyles.buttons}>{children}</div>
    </div>
  );
}

interface RegistrationSuccessProps {
  title: string;
  /**
   * Each line is also its React key, so the texts must differ from one another.
   */
  lines: string[];
  children?: ReactNode;
}

/** The button that submitted the registration is gone, so its result takes the focus. */
export function RegistrationSuccess({ title, lines, children }: RegistrationSuccessProps) {
  const ref = useRef<HTMLDivElement>(null);
  // The element needs its `tabIndex` of -1 to accept focus from code; without it this call would
  // do nothing. Tab still skips it.
  useMountEffect(() => ref.current?.focus({ preventScroll: true }));
  return (
    <div ref={ref} tabIndex={-1} role="status" className={smsStyles.centered}>
      <Icon source={CheckCircle} size={40} color={DesignToken.ActionPositiveDefault} />
      <Heading as="h2" size="sm">
        {title}
      </Heading>
      <Text as="div" className={styles.muted}>
        {lines.map((line) => (
          <div key={line}>{line}</div>
        ))}
      </Text>
      {children && <div className={styles.card}>{children}</div>}
      <RouteButton to={BACK_TO_SMS_SETTINGS.to}>{BACK_TO_SMS_SETTINGS.label}</RouteButton>
    </div>
  );
}
