/*
 * Renders a table cell with a title above an address, where the title is a button that calls
 * onTitleClick.
 */
import type { ReactNode } from "react";
import { Text } from "@/design-system/text/Text";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import styles from "./cells.module.css";

interface EmailAddressCellProps {
  /**
   * An undefined or empty title shows "Not set" as plain text, so onTitleClick can't be triggered
   * from such a cell.
   */
  title?: string;
  onTitleClick: () => void;
  address: string;
  /** Small buttons beside the address. */
  addressActions?: ReactNode;
  addressBadge?: ReactNode;
}

export function EmailAddressCell({
  title,
  onTitleClick,
  address,
  addressActions,
  addressBadge,
}: EmailAddressCellProps) {
  // The tooltip trigger is a span because HTML doesn't allow a button inside a button.
  return (
    <>
      {title ? (
        <Text as="button" type="button" semiBold className={styles.title} onClick={onTitleClick}>
          <OverflowTooltipText text={title} tooltip={{ triggerAs: "span" }} />
        </Text>
      ) : (
        <Text as="div" className={styles.secondary}>
          Not set
        </Text>
      )}
      <Text as="div" size="sm" className={styles.address}>
        <OverflowTooltipText text={address} />
        {addressActions}
        {addressBadge}
      </Text>
    </>
  );
}
