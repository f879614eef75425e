import { type ComponentPropsWithRef, memo } from "react";
import { cssVar } from "@/foundation/react/css-var";
import type { IconComponent } from "@/icons/icon-component";
import { classNames } from "../class-names";
import type { DesignToken } from "../tokens/design-tokens";
import styles from "./Icon.module.css";

const PIXELS = {
  xsmall: 12,
  small: 16,
  medium: 20,
  large: 24,
  xlarge: 32,
  xxlarge: 48,
  xxxlarge: 64,
  16: 16,
  20: 20,
  24: 24,
  32: 32,
  36: 36,
  40: 40,
  48: 48,
  64: 64,
} as const;

export type IconSize = keyof typeof PIXELS;

export interface IconProps extends Omit<ComponentPropsWithRef<"span">, "color" | "children"> {
  source: IconComponent;
  size?: IconSize;
  /** The surrounding text's colour when absent. */
  color?: DesignToken;
  /** Without a label the image is decoration, and hidden from assistive technology. */
  "aria-label"?: string;
}

/** Memoized, since most components that render again show the same icons. */
export const Icon = memo(function Icon({
  source: Source,
  size = "medium",
  color,
  "aria-label": label,
  className,
  ...others
}: IconProps) {
  const pixels = PIXELS[size];
  return (
    <span {...others} className={classNames(styles.icon, className)}>
      <Source
        width={pixels}
        height={pixels}
        {...(color && { color: cssVar(color) })}
        {...(label ? { "aria-label": label } : { "aria-hidden": true })}
      />
    </span>
  );
});
