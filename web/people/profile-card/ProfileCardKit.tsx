/*
 * Supplies the building blocks of a profile hover card: a frame, a header, rows, a link for the
 * end of a row and a footer with its buttons. The pieces share no state and only lay out what
 * they're given, apart from the row link, which navigates through the router and so has to be
 * rendered inside one. A card nests the other pieces in the frame.
 */
import type { ReactNode } from "react";
import { useNavigate } from "react-router";
import { Button, type ButtonProps } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import type { IconComponent } from "@/icons/icon-component";
import { ChevronRight } from "@/icons/lib/ChevronRight";
import styles from "./ProfileCardKit.module.css";

/** The frame of a hover card about a person or an AI agent: a header, rows, then buttons. */
export function ProfileCard({ children }: { children: ReactNode }) {
  return <div className={styles.card}>{children}</div>;
}

interface ProfileCardHeaderProps {
  avatar: ReactNode;
  name: ReactNode;
  /** Follows the name. */
  adornment?: ReactNode;
  /**
   * An empty string or `undefined` skips the line below the name. The number 0 would be printed
   * bare, because React renders it.
   */
  status?: ReactNode;
}

export function ProfileCardHeader({ avatar, name, adornment, status }: ProfileCardHeaderProps) {
  return (
    <div className={styles.header}>
      {avatar}
      <div className={styles.identity}>
        <div className={styles.name}>
          <Text bold>{name}</Text>
          {adornment}
        </div>
        {status && (
          <Text as="div" size="sm" className={styles.status}>
            {status}
          </Text>
        )}
      </div>
    </div>
  );
}

interface ProfileCardRowProps {
  icon: IconComponent;
  children: ReactNode;
  /** A button at the end of the row. */
  action?: ReactNode;
}

export function ProfileCardRow({ icon, children, action }: ProfileCardRowProps) {
  return (
    <div className={styles.row}>
      <Icon source={icon} size="small" color={DesignToken.ContentBasicSecondary} />
      <Text as="div" size="sm" className={styles.value}>
        {children}
      </Text>
      {action}
    </div>
  );
}

/** The action of a row that leads to another page. */
export function ProfileCardRowLink({ label, to }: { label: string; to: string }) {
  const navigate = useNavigate();
  // The button shows nothing but an icon, so `label` reaches the user as its tooltip.
  return <Button kind="plain" size="xs" icon={ChevronRight} tooltipContent={label} onClick={() => navigate(to)} />;
}

export function ProfileCardFooter({ children }: { children: ReactNode }) {
  return <div className={styles.footer}>{children}</div>;
}

/**
 * The props are spread last, so a caller can override the small size and the full width.
 */
export const ProfileCardButton = (props: ButtonProps) => <Button size="sm" fullWidth {...props} />;
