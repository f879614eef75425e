/*
 * Renders its children twice: once as normal text and once in a copy hidden from assistive
 * technology, which the stylesheet can use for the moving light. The width of the light follows
 * from the number of characters, and it reaches the styles with the duration as CSS variables on
 * the outer element.
 */
import { Children, type CSSProperties, type ElementType, isValidElement, type ReactNode } from "react";
import { classNames } from "../class-names";
import type { PolymorphicProps } from "../polymorphic";
import styles from "./TextShimmer.module.css";

interface OwnProps {
  /** Seconds for one sweep. */
  duration?: number;
  /** Width of the moving light, in pixels for each character. */
  spread?: number;
  className?: string;
  style?: CSSProperties;
  children?: ReactNode;
}

/** Text with a shimmer animation, for work in progress. */
export function TextShimmer<Element extends ElementType = "div">({
  as,
  duration = 2,
  spread = 2,
  className,
  style,
  children,
  ...others
}: PolymorphicProps<OwnProps, Element>) {
  // JSX takes a lowercase name for a literal HTML tag, so the chosen element needs a capitalized
  // variable.
  const Tag: ElementType = as ?? "div";
  // These are spread after the caller's style, so a `--spread` or `--duration` given there is
  // overridden.
  const variables = { "--spread": `${countCharacters(children) * spread}px`, "--duration": `${duration}s` };
  return (
    <Tag {...others} className={classNames(styles["text-shimmer"], className)} style={{ ...style, ...variables }}>
      {children}
      <span aria-hidden="true" className={styles["text-shimmer__window"]}>
        <span className={styles["text-shimmer__copy"]}>{children}</span>
      </span>
    </Tag>
  );
}

/**
 * Walks the children as they were passed in and adds up the length of their texts. Nothing is
 * rendered for it, so text that a component produces itself, and not through its `children`,
 * counts as zero.
 */
function countCharacters(node: ReactNode): number {
  // A number counts by its digits, so 12 is two characters.
  if (typeof node === "string" || typeof node === "number") return String(node).length;
  // Children.toArray flattens nested arrays and drops null, undefined and booleans.
  if (Array.isArray(node))
    return Children.toArray(node).reduce<number>((total, child) => total + countCharacters(child), 0);
  // An element counts by what is inside it; null, undefined and booleans count as zero.
  return isValidElement<{ children?: ReactNode }>(node) ? countCharacters(node.props.children) : 0;
}
