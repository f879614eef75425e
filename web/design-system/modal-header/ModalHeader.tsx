/*
 * Lays out a dialog's heading: an optional icon or avatar on the left, then the title with an
 * optional description below it.
 */
import type { ReactNode } from "react";
import { Avatar, type AvatarProps } from "../avatar/Avatar";
import { classNames } from "../class-names";
import { Heading } from "../heading/Heading";
import { Icon, type IconProps } from "../icon/Icon";
import { Text } from "../text/Text";
import styles from "./ModalHeader.module.css";

export interface ModalHeaderProps {
  /**
   * Can be more than text, as it is rendered inside the heading.
   */
  title: ReactNode;
  /** Names the dialog, which refers to it. */
  titleId?: string;
  /**
   * A className in here is added to the header's own one, not replaced by it.
   */
  iconProps?: IconProps;
  /**
   * Independent of iconProps. With both given, the icon comes first and the avatar second.
   */
  avatarProps?: AvatarProps;
  className?: string;
  /** The description. */
  children?: ReactNode;
}

export function ModalHeader({ title, titleId, iconProps, avatarProps, className, children }: ModalHeaderProps) {
  // Shared by icon and avatar, so that both are placed alike.
  const leftNode = styles["modal-header__heading-left-node"];
  return (
    <div className={classNames(styles["modal-header"], className)}>
      {iconProps && <Icon {...iconProps} className={classNames(leftNode, iconProps.className)} />}
      {avatarProps && <Avatar {...avatarProps} className={classNames(leftNode, avatarProps.className)} />}
      <div className={styles["modal-header__heading-body"]}>
        <Heading as="div" size="sm" id={titleId}>
          {title}
        </Heading>
        {children && (
          <Text as="div" className={styles["modal-header__heading-description"]}>
            {children}
          </Text>
        )}
      </div>
    </div>
  );
}
