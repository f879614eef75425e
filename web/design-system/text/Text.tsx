/*
 * Renders text in an element of the caller's choice, a `span` by default, and turns the
 * typographic props into class names. Colour and alignment take another way: `getTextStyle` merges
 * them into the caller's inline style. The remaining props, children included, are spread onto the
 * element first, so the `className` and `style` computed here have the last word.
 */
import type { ElementType, ReactNode } from "react";
import { classNames } from "../class-names";
import type { PolymorphicProps } from "../polymorphic";
import styles from "./Typography.module.css";
import { getTextStyle, type TextStyleProps } from "./text-style";

export type TextSize = "lg" | "md" | "sm" | "xs";

interface OwnProps extends TextStyleProps {
  size?: TextSize;
  /** Weight 600. Together with `semiBold` neither counts. */
  bold?: boolean;
  /** Weight 500. */
  semiBold?: boolean;
  underline?: boolean;
  strike?: boolean;
  uppercase?: boolean;
  className?: string;
  children?: ReactNode;
}

export type TextProps<Element extends ElementType = "span"> = PolymorphicProps<OwnProps, Element>;

export function Text<Element extends ElementType = "span">({
  as,
  size = "md",
  bold = false,
  semiBold = false,
  underline = false,
  strike = false,
  uppercase = false,
  className,
  customColor,
  textAlign,
  textWrap = "pretty",
  ...others
}: TextProps<Element>) {
  // The class for the default element is chosen by comparing this tag, so an explicit `as="span"`
  // gets it as well as a missing `as`.
  const Tag: ElementType = as ?? "span";
  return (
    <Tag
      {...others}
      className={classNames(
        styles[`text-${size}`],
        semiBold && !bold && styles["text--semi-bold"],
        bold && !semiBold && styles["text--bold"],
        underline && styles["text--underline"],
        strike && styles["text--strike"],
        underline && strike && styles["text--underline-strike"],
        uppercase && styles["text--uppercase"],
        Tag === "span" && styles["text--default-element"],
        styles[`wrap-${textWrap}`],
        className,
      )}
      style={getTextStyle({ customColor, textAlign }, others.style)}
    />
  );
}
