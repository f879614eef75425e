/*
 * Lays out a header row from an optional left node, a title and an optional right node. The kind
 * of title decides its markup: a string is wrapped in `ContentHeaderTitle`, an element goes in
 * unchanged, and other values such as numbers or arrays render nothing.
 */
import { type CSSProperties, isValidElement, type ReactNode } from "react";
import { classNames } from "../class-names";
import styles from "./ContentHeader.module.css";
import { ContentHeaderTitle } from "./ContentHeaderTitle";

interface ContentHeaderProps {
  title?: ReactNode;
  /** Space is reserved for it even when it is null. */
  leftNode?: ReactNode;
  /**
   * Null still renders the wrapper; only undefined leaves it out.
   */
  rightNode?: ReactNode;
  leftNodeClassName?: string;
  rightNodeClassName?: string;
  id?: string;
  className?: string;
  style?: CSSProperties;
}

export function ContentHeader({
  title,
  leftNode,
  rightNode,
  leftNodeClassName,
  rightNodeClassName,
  className,
  ...others
}: ContentHeaderProps) {
  // `others` carries `id` and `style` to the root element.
  return (
    <div {...others} className={classNames(styles["content-header"], className)}>
      {leftNode !== undefined && (
        <div className={classNames(styles["content-header__left-node"], leftNodeClassName)}>{leftNode}</div>
      )}
      {typeof title === "string" && <ContentHeaderTitle>{title}</ContentHeaderTitle>}
      {isValidElement(title) && title}
      {rightNode !== undefined && (
        <div className={classNames(styles["content-header__right-node"], rightNodeClassName)}>{rightNode}</div>
      )}
    </div>
  );
}
