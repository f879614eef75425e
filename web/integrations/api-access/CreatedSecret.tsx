/*
 * Lays out the result screen of a creation form: a success heading, the caller's content, a
 * warning and a Close button. It holds no state, so the caller supplies the secret as children and
 * decides in onClose where to go.
 */
import type { ReactNode } from "react";
import { Alert } from "@/design-system/alert/Alert";
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import styles from "./ApiAccess.module.css";

interface CreatedSecretProps {
  title: string;
  /**
   * The text under it is fixed and says "it", so this title should name the secret.
   */
  warningTitle: string;
  onClose: () => void;
  children: ReactNode;
}

/** The last step of a creation: what was made, with the secret that nobody will see again. */
export function CreatedSecret({ title, warningTitle, onClose, children }: CreatedSecretProps) {
  // The status role lets screen readers announce the success without moving the focus.
  return (
    <div className={styles.form}>
      <div className={styles.created__heading} role="status">
        <Icon source={CheckCircle} size="xxlarge" color={DesignToken.ContentBasicPositive} />
        <Heading as="h2">{title}</Heading>
      </div>
      {children}
      <Alert kind="warning" title={warningTitle}>
        You won't be able to see it again after closing this window.
      </Alert>
      <div>
        <Button onClick={onClose}>Close</Button>
      </div>
    </div>
  );
}
