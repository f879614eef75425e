/*
 * Draws a reduced details panel: a toolbar, the customer's avatar, name and status line, and below
 * them whatever cards the caller passes as children. It holds no state and works only from its
 * props. The row component fills such a card with the label of a field that has no value yet.
 */
import type { ComponentProps, ReactNode } from "react";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Circle } from "@/icons/lib/Circle";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { Person } from "@/icons/lib/Person";
import { ViewSidebar } from "@/icons/lib/ViewSidebar";
import { getAvatarType } from "@/people/customer-avatar";
import { DetailsRow } from "../../panel/DetailsRow";
import styles from "./FieldForm.module.css";

/**
 * Exported so that a preview without a real customer can show the same sample name.
 */
export const SAMPLE_CUSTOMER_NAME = "Maya Collins";

/**
 * Accepts the props of a plain `div`, which lets a caller make the whole miniature inert, hide it
 * from assistive technology or give it a role and label.
 */
interface DetailsMiniatureProps extends ComponentProps<"div"> {
  /**
   * Already prepared for display: `statusLine` is shown as it is, and `isOnline` only controls the
   * status on the avatar.
   */
  customer: { name: string; statusLine: string; avatar?: string; isOnline: boolean };
  /** In the middle of the toolbar. */
  tag?: ReactNode;
}

/** A small copy of the details panel. Its children are the cards. */
export function DetailsMiniature({
  customer: { name, statusLine, avatar, isOnline },
  tag,
  children,
  ...box
}: DetailsMiniatureProps) {
  // `className` comes after the spread, so the miniature's own class replaces one passed by the
  // caller. The avatar is hidden from assistive technology, as the name is written out beside it.
  return (
    <div {...box} className={styles.miniature}>
      <div className={styles.toolbar}>
        <Icon source={Person} size="small" />
        {tag}
        <Icon source={ViewSidebar} size="small" />
      </div>
      <div className={styles.customer}>
        <Avatar
          type={getAvatarType(avatar, name)}
          src={avatar}
          text={name}
          size="sm"
          status={isOnline ? "available" : undefined}
          aria-hidden
        />
        <div className={styles.customer__text}>
          <Text as="div" bold className={styles.customer__name}>
            {name}
          </Text>
          <Text as="div" size="xs" className={styles.secondary}>
            {statusLine}
          </Text>
        </div>
        <Icon source={MoreHoriz} size="small" color={DesignToken.ContentBasicSecondary} />
      </div>
      {children}
    </div>
  );
}

/** A field without a value. */
export function MiniatureRow({ fieldName, isQualification }: { fieldName: string; isQualification: boolean }) {
  // A name that is empty or only spaces falls back to "Field example", so the row has a label
  // before the user has typed one. "  Budget " is shown as "Budget". The circle marks rows of the
  // qualification card only.
  return (
    <DetailsRow label={fieldName.trim() || "Field example"} isCustomLabel>
      <span className={styles.empty}>+ Add</span>
      {isQualification && <Icon source={Circle} size="small" color={DesignToken.SurfaceModerateDefault} />}
    </DetailsRow>
  );
}
