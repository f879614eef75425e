/*
 * Draws the shell that the connect, sales and vote dialogs share, from the banner down to the
 * footer. It holds no state: the caller supplies the buttons and decides through `onClose` whether
 * the dialog can be dismissed.
 */
import type { ReactNode } from "react";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Check } from "@/icons/lib/Check";
import styles from "./Integrations.module.css";

interface IntegrationModalFrameProps {
  /**
   * Shown as the title and also read out as the dialog's accessible name.
   */
  heading: string;
  /**
   * An empty string leaves the paragraph out, as happens for slugs without texts of their own.
   */
  description: string;
  /**
   * Each text is also its React key, so no text may occur twice in one dialog. Without any, the
   * list is left out.
   */
  checkpoints?: readonly string[];
  /** On the banner. */
  logo: ReactNode;
  footer: ReactNode;
  /** Absent while a request runs, so that the dialog stays open. */
  onClose?: () => void;
}

/** The dialogs of the directory: a banner with the logo, and what the integration brings. */
export function IntegrationModalFrame({
  heading,
  description,
  checkpoints = [],
  logo,
  footer,
  onClose,
}: IntegrationModalFrameProps) {
  return (
    <ModalPortal>
      <Modal size="small" aria-label={heading} closeOnOverlayPress footer={footer} onClose={onClose}>
        <div className={styles.banner}>{logo}</div>
        <Heading as="h2" size="lg">
          {heading}
        </Heading>
        {description && (
          <Text as="div" className={styles["modal-description"]}>
            {description}
          </Text>
        )}
        {checkpoints.length > 0 && (
          <ul className={styles.checkpoints}>
            {checkpoints.map((checkpoint) => (
              <li key={checkpoint} className={styles.checkpoint}>
                <Icon source={Check} size="small" color={DesignToken.ContentBasicPositive} />
                <Text as="span">{checkpoint}</Text>
              </li>
            ))}
          </ul>
        )}
      </Modal>
    </ModalPortal>
  );
}
